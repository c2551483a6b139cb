/*
 * Keeps staff notes on riders in a map that belongs to each park. Adding, editing and deleting
 * each change the records first and then call `tellOfNote`, which writes the audit and tells the
 * staff. `seedNotes` takes the same path, so seeded notes leave audit entries too.
 */
import { randomUUID } from 'node:crypto';
import type { RiderNote } from '@tavo/contract/schemas/staff-riders';
import { ownRecords } from '../../area';
import { daysAgo } from '../../cast/histories';
import { MANAGER, OWNER } from '../../cast/staff';
import type { Park } from '../../park';
import type { Staff } from '../../records/accounts';
import { writeAudit } from '../../telling/audit';
import { tellStaffOfRider } from '../../telling/events';

/** What staff have noted about each rider, newest first. */
export const notesByRider = ownRecords(() => new Map<string, RiderNote[]>());

export const notesOf = (park: Park, riderId: string) => notesByRider(park).get(riderId) ?? [];

export function addNote(park: Park, member: Staff, riderId: string, text: string): RiderNote {
  const note: RiderNote = {
    id: randomUUID(),
    riderId,
    text,
    author: member.phone,
    authorRole: member.staff.role,
    authorTitle: member.staff.title,
    createdAt: park.clock.now(),
    updatedAt: null,
  };
  // Puts the new note in front to keep the newest first; a later edit doesn't move it.
  notesByRider(park).set(riderId, [note, ...notesOf(park, riderId)]);
  tellOfNote(park, member, 'note.create', note);
  return note;
}

export function editNote(park: Park, member: Staff, note: RiderNote, text: string) {
  Object.assign(note, { text, updatedAt: park.clock.now() });
  tellOfNote(park, member, 'note.update', note);
}

export function deleteNote(park: Park, member: Staff, note: RiderNote) {
  // Compared by identity, so `note` must be the object taken from `notesOf`; a copy with the same
  // id would delete nothing.
  const others = notesOf(park, note.riderId).filter((one) => one !== note);
  notesByRider(park).set(note.riderId, others);
  tellOfNote(park, member, 'note.delete', note);
}

function tellOfNote(park: Park, member: Staff, action: string, { id, riderId }: RiderNote) {
  writeAudit(park, member, action, { riderId, details: { noteId: id } });
  tellStaffOfRider(park, riderId);
}

export function seedNotes(park: Park) {
  const { id } = park.accounts.rider('9130000002');
  // Oldest first, since `addNote` puts each in front: the note of 8 days ago ends up above that of
  // 30.
  for (const [author, days, text] of [
    [OWNER, 30, 'Остался должен за прошлую аренду, обещал внести при продлении'],
    [MANAGER, 8, 'Работает курьером, звонить лучше после 18:00'],
  ] as const) {
    // `addNote` reads the clock itself, so the past date has to come from running it under `asOf`.
    park.clock.asOf(daysAgo(park, days), () =>
      addNote(park, park.accounts.staff(author), id, text),
    );
  }
}
