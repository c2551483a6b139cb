/*
 * Lets staff read, add, change and delete the notes on a unit. `logRepairs` opens each route, and
 * finer rights then depend on the member's role, the unit's stage and the note itself. Handlers
 * find the unit or note, check the right, change the record, and only then write the audit, so a
 * refused request leaves no entry. Notes are answered through `noteSeenBy`, shaped for the member
 * who asks.
 */
import {
  CrmIdParams,
  IdParams,
  NewUnitNoteRequest,
  UnitNote,
  UnitNoteList,
  UnitOpenNoteList,
  UnitOpenNoteQuery,
  UpdateUnitNoteRequest,
} from '@tavo/contract/schemas/workshop';
import { OPEN_UNIT_NOTES_PAGE, WORKSHOP_PATHS } from '@tavo/contract/workshop';
import { canAddNote } from '@tavo/domain/unit-notes';
import { Type } from 'typebox';
import type { Routes } from '../../area';
import type { Park } from '../../park';
import type { Staff } from '../../records/accounts';
import { roleOf } from '../../records/sessions';
import { logRepair, type Unit, unitById } from '../../records/units';
import { staffOf } from '../../server/guard';
import { pageByTime } from '../../server/paging';
import { fieldRefusal, found, Refusal } from '../../server/refusal';
import { writeAudit } from '../../telling/audit';
import {
  addNote,
  changeNote,
  type Note,
  noteSeenBy,
  notesOf,
  openNotesOf,
  removeNote,
  rightsTo,
  unitNotes,
} from './notes';

export const noteRoutes: Routes = (app, park) => {
  const unitOf = ({ crmId }: CrmIdParams) => found(unitById(park, crmId));
  // Searches the notes of the whole park, because these paths carry no unit.
  const noteOf = ({ id }: IdParams) => found(unitNotes(park).find((note) => note.id === id));

  const audit = (member: Staff, step: string, { id, unitId }: Note) =>
    writeAudit(park, member, `workshop.note.${step}`, { details: { unitId, noteId: id } });

  // Both lists share this shape. `canAdd` uses the same rule that the `POST` route enforces, so
  // the two can't disagree.
  const listOf = (member: Staff, unit: Unit, notes: Note[]): UnitNoteList => ({
    unitId: unit.id,
    unitTitle: unit.title,
    stage: unit.workshop?.stage ?? null,
    canAdd: mayAdd(member, unit),
    items: notes.map((note) => noteSeenBy(park, member, note)),
  });

  app.get(
    WORKSHOP_PATHS.unitNotes(':crmId'),
    { schema: { params: CrmIdParams, response: { 200: UnitNoteList } } },
    async (request) => {
      const member = staffOf(park, request, 'logRepairs');
      const unit = unitOf(request.params);
      return listOf(member, unit, notesOf(park, unit));
    },
  );

  app.get(
    WORKSHOP_PATHS.unitOpenNotes(':crmId'),
    {
      schema: {
        params: CrmIdParams,
        querystring: UnitOpenNoteQuery,
        response: { 200: UnitOpenNoteList },
      },
    },
    async (request) => {
      const member = staffOf(park, request, 'logRepairs');
      const unit = unitOf(request.params);
      // `limit` comes after the spread, so the page size is fixed whatever the request holds.
      const query = { ...request.query, limit: String(OPEN_UNIT_NOTES_PAGE) };
      const page = pageByTime(openNotesOf(park, unit), ({ createdAt }) => createdAt, query, ':');
      return { ...listOf(member, unit, page.items), nextCursor: page.nextCursor };
    },
  );

  app.post(
    WORKSHOP_PATHS.unitNotes(':crmId'),
    { schema: { params: CrmIdParams, body: NewUnitNoteRequest, response: { 200: UnitNote } } },
    async (request) => {
      const member = staffOf(park, request, 'logRepairs');
      const unit = unitOf(request.params);
      // The right is checked before the text, so a member who may not add a note gets 403 even for
      // a blank one.
      allowIf(mayAdd(member, unit));
      // A reminder that is left out becomes null, meaning no timer.
      const { point, text, remindAt = null } = request.body;
      const note = addNote(park, member, unit, { point, text: written('text', text), remindAt });
      audit(member, 'create', note);
      return noteSeenBy(park, member, note);
    },
  );

  app.patch(
    WORKSHOP_PATHS.note(':id'),
    { schema: { params: IdParams, body: UpdateUnitNoteRequest, response: { 200: UnitNote } } },
    async (request) => {
      const member = staffOf(park, request, 'logRepairs');
      const note = noteOf(request.params);
      // Checks its own rights field by field, which is why no `allowIf` stands here.
      updateNote(park, member, note, request.body);
      audit(member, 'update', note);
      return noteSeenBy(park, member, note);
    },
  );

  app.delete(
    WORKSHOP_PATHS.note(':id'),
    { schema: { params: IdParams, response: { 204: Type.Undefined() } } },
    async (request, reply) => {
      const member = staffOf(park, request, 'logRepairs');
      const note = noteOf(request.params);
      allowIf(rightsTo(park, member, note).remove);
      removeNote(park, note);
      // `note` is still held here after its removal, so the audit can name its id and unit.
      audit(member, 'delete', note);
      return reply.status(204).send();
    },
  );
};

/**
 * A unit outside the workshop passes a null stage, and `canAddNote` decides on that too.
 */
const mayAdd = (account: Staff, { workshop }: Unit) =>
  canAddNote(roleOf({ account }), workshop?.stage ?? null);

function allowIf(isAllowed: boolean) {
  if (!isAllowed) throw new Refusal(403, 'forbidden');
}

function written(field: string, text: string): string {
  // Blank text is refused under the field's name; otherwise the trimmed text is stored, so "
  // chain " becomes "chain".
  if (!text.trim()) throw fieldRefusal(field, 'required');
  return text.trim();
}

function updateNote(park: Park, member: Staff, note: Note, body: UpdateUnitNoteRequest) {
  const { text, status, remindAt, doneText } = body;
  const rights = rightsTo(park, member, note);
  // Changes are gathered first and applied together at the end. If the text is allowed but the
  // status is not, the 403 leaves the text unchanged as well. An omitted field is undefined and
  // needs no right.
  const change: Partial<Note> = {};
  if (text !== undefined) {
    allowIf(rights.text);
    change.text = written('text', text);
  }
  if (status !== undefined) {
    allowIf(rights.progress);
    change.status = status;
  }
  if (remindAt !== undefined) {
    allowIf(rights.progress);
    change.remindAt = remindAt;
    // The mark belonged to the previous time, so a new one starts without it.
    change.remindedAt = null;
  }
  if (doneText !== undefined) {
    allowIf(rights.done);
    // Null passes through without the blank check and takes back the completion: text and time are
    // both cleared.
    change.doneText = doneText && written('doneText', doneText);
    change.doneAt = doneText === null ? null : park.clock.now();
  }

  // Must run before `changeNote`, while the note still has its old text. Sending the same
  // `doneText` again, or with extra blanks around it, logs no second repair; a changed text logs
  // another one.
  if (change.doneText && change.doneText !== note.doneText) {
    logRepair(park, member, found(unitById(park, note.unitId)), change.doneText);
  }
  changeNote(park, note, change);
}
