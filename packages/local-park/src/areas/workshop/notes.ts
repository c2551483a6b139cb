/*
 * Keeps a park's notes on units in one shared list and works out how each looks to a member of
 * staff. Adding, changing and removing edit the list or its objects in place, and then tell the
 * staff which unit to reload. Reading filters that same list, so callers get the live notes and
 * not copies.
 */
import { randomUUID } from 'node:crypto';
import type { UnitNote } from '@tavo/contract/schemas/workshop';
import { isOpenNote, noteRights } from '@tavo/domain/unit-notes';
import { ownRecords } from '../../area';
import type { Park } from '../../park';
import type { Staff } from '../../records/accounts';
import { addNewestFirst } from '../../records/newest-first';
import { roleOf } from '../../records/sessions';
import { type Unit, unitById } from '../../records/units';
import { toStaff } from '../../telling/events';

/** Something to do on a unit, or noticed on it. Its timer reminds the author. */
export interface Note extends Required<Omit<UnitNote, 'mine' | 'rights'>> {
  authorPhone: string;
}

/** Newest first. */
export const unitNotes = ownRecords<Note[]>(() => []);

export const notesOf = (park: Park, { id }: Unit) =>
  unitNotes(park).filter(({ unitId }) => unitId === id);

export const openNotesOf = (park: Park, unit: Unit) =>
  notesOf(park, unit).filter(({ status }) => isOpenNote(status));

/** Sends its event; the audit is the caller's. */
export function addNote(
  park: Park,
  { phone, staff }: Staff,
  unit: Unit,
  content: Pick<Note, 'text'> & Partial<Note>,
): Note {
  // The content is spread last so that it can override any default: a seed backdates createdAt
  // this way, and addNewestFirst then files the note by that date.
  const note: Note = {
    id: randomUUID(),
    unitId: unit.id,
    inspectionId: null,
    point: null,
    status: 'todo',
    charge: false,
    amountKopecks: 0,
    remindAt: null,
    remindedAt: null,
    authorPhone: phone,
    authorRole: staff.role,
    authorTitle: staff.title,
    createdAt: park.clock.now(),
    updatedAt: null,
    doneText: null,
    doneAt: null,
    ...content,
  };
  addNewestFirst(unitNotes(park), note, ({ createdAt }) => createdAt);
  tellOfNote(park, note);
  return note;
}

export function changeNote(park: Park, note: Note, change: Partial<Note>) {
  // The clock's time comes after the change, so an updatedAt inside the change is overridden.
  Object.assign(note, change, { updatedAt: park.clock.now() });
  tellOfNote(park, note);
}

export function removeNote(park: Park, note: Note) {
  // indexOf compares by identity, so the note has to be the stored object itself.
  unitNotes(park).splice(unitNotes(park).indexOf(note), 1);
  tellOfNote(park, note);
}

const tellOfNote = ({ events }: Park, { unitId }: Note) =>
  events.send(toStaff, 'workshop.updated', { id: unitId });

export function rightsTo(park: Park, account: Staff, note: Note) {
  // The stage is null both for a unit that is gone and for one outside the workshop.
  const stage = unitById(park, note.unitId)?.workshop?.stage ?? null;
  return noteRights({ role: roleOf({ account }), phone: account.phone }, note, stage);
}

export function noteSeenBy(park: Park, member: Staff, note: Note): UnitNote {
  const { authorPhone, ...shown } = note;
  return { ...shown, mine: authorPhone === member.phone, rights: rightsTo(park, member, note) };
}
