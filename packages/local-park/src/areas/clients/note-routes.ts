/*
 * Lets staff add, edit and delete notes on a rider. Every route asks for `writeNote` first;
 * editing and deleting then go through `changeableNote`, which settles whether this member may
 * touch this note. The changes themselves, with their audit and events, are left to the notes
 * module.
 */
import { EmptyRecord } from '@tavo/contract/schemas/common';
import { IdParams, NoteParams, NoteRequest, RiderNote } from '@tavo/contract/schemas/staff-riders';
import { ADMIN_PATHS } from '@tavo/contract/staff';
import type { Routes } from '../../area';
import type { Staff } from '../../records/accounts';
import { roleOf } from '../../records/sessions';
import { riderById, staffOf } from '../../server/guard';
import { pattern } from '../../server/pattern';
import { fieldRefusal, found, Refusal } from '../../server/refusal';
import { addNote, deleteNote, editNote, notesOf } from './notes';

export const noteRoutes: Routes = (app, park) => {
  const notePath = pattern(ADMIN_PATHS.riderNote(':id', ':noteId'));

  function changeableNote(member: Staff, { id, noteId }: NoteParams): RiderNote {
    // Searched only among this rider's notes, so a note id under another rider's path isn't found.
    // The result is the stored object itself, which `editNote` changes and `deleteNote` compares
    // by identity.
    const note = found(notesOf(park, id).find((one) => one.id === noteId));
    // `roleOf` and not `staff.role`: an owner who views the park as a manager may change only his
    // own notes.
    const mayChange = note.author === member.phone || roleOf({ account: member }) === 'owner';
    if (!mayChange) throw new Refusal(403, 'forbidden');
    return note;
  }

  app.post(
    pattern(ADMIN_PATHS.riderNotes(':id')),
    { schema: { params: IdParams, body: NoteRequest, response: { 200: RiderNote } } },
    async (request) => {
      const member = staffOf(park, request, 'writeNote');
      return addNote(park, member, riderById(park, request.params.id).id, textOf(request.body));
    },
  );

  app.patch(
    notePath,
    { schema: { params: NoteParams, body: NoteRequest, response: { 200: RiderNote } } },
    async (request) => {
      const member = staffOf(park, request, 'writeNote');
      const note = changeableNote(member, request.params);
      // Changes the stored note in place, so `note` already carries the new text and `updatedAt`
      // when it is returned.
      editNote(park, member, note, textOf(request.body));
      return note;
    },
  );

  app.delete(
    notePath,
    { schema: { params: NoteParams, response: { 200: EmptyRecord } } },
    async (request) => {
      const member = staffOf(park, request, 'writeNote');
      deleteNote(park, member, changeableNote(member, request.params));
      return {};
    },
  );
};

function textOf({ text }: NoteRequest): string {
  if (!text.trim()) throw fieldRefusal('text', 'required');
  return text.trim();
}
