/*
 * Deals with the timers on unit notes in two ways. One lists a member's own overdue timers on
 * request and changes nothing; the other is a sweep that stamps each due note and then announces
 * it by events, the staff feed and a push to its author.
 */
import type { WorkshopReminder } from '@tavo/contract/schemas/workshop';
import { isNoteTimerOverdue, noteReminderDue } from '@tavo/domain/unit-notes';
import type { Park } from '../../park';
import type { Staff } from '../../records/accounts';
import { unitById } from '../../records/units';
import { toStaff } from '../../telling/events';
import { pushTo } from '../../telling/pushes';
import { addFeedItem } from '../../telling/staff-feed';
import { unitNotes } from './notes';

/** The member's own timers that have run out. */
export function timerReminders(park: Park, { phone }: Staff): WorkshopReminder[] {
  return unitNotes(park).flatMap((note) => {
    const { id, unitId, text, remindAt, authorPhone } = note;
    // An empty array drops the note from the flatMap, while a plain object counts as one entry.
    if (authorPhone !== phone || remindAt === null) return [];
    if (!isNoteTimerOverdue(note, park.clock.now())) return [];
    const unitTitle = unitById(park, unitId)?.title ?? null;
    return { kind: 'note', noteId: id, unitId, unitTitle, text, remindAt };
  });
}

export function remindOfTimers(park: Park) {
  const now = park.clock.now();
  for (const note of unitNotes(park).filter((one) => noteReminderDue(one, now))) {
    // Stamped before anything is sent, so whoever reacts to the events finds the note already
    // marked.
    note.remindedAt = now;
    const { unitId: id, text } = note;
    const title = 'Таймер по пометке';
    park.events.send(toStaff, 'workshop.reminder', { id: note.id });
    // The units' counts of overdue timers have changed too.
    park.events.send(toStaff, 'workshop.updated', { id });
    addFeedItem(park, { kind: 'note_timer', title, text, ref: { kind: 'unit', id } });
    const author = park.accounts.byPhone(note.authorPhone);
    // Without an account for the author only the push is left out.
    if (author) pushTo(park, [author], { title, text, route: 'staff-workshop', id });
  }
}
