/*
 * Checks who may add, change and finish notes on a unit, and when a note's reminder falls due. The
 * rights are tables of role, author and workshop stage; the timer cases share one clock value of
 * 100.
 */
import { expect, test } from 'vitest';
import { canAddNote, isNoteTimerOverdue, noteReminderDue, noteRights } from './unit-notes';

const ALL = { progress: true, text: true, remove: true, done: true };
const NOTE = { authorPhone: '9130000001' };

// Authors get every right here whatever the stage. A technician who is not the author may report
// progress in repair but not in the cosmetic stage, while finishing work stays allowed in both.
test.each([
  ['owner', '9130000009', null, ALL],
  ['technician', '9130000001', null, ALL],
  ['manager', '9130000001', 'repair', ALL],
  ['technician', '9130000002', 'repair', { ...ALL, text: false, remove: false }],
  [
    'technician',
    '9130000002',
    'cosmetic',
    { progress: false, text: false, remove: false, done: true },
  ],
  ['technician', '9130000002', null, { progress: false, text: false, remove: false, done: true }],
] as const)('%s %s on a unit in %s', (role, phone, stage, rights) => {
  expect(noteRights({ role, phone }, NOTE, stage)).toEqual(rights);
});

// A unit in no stage is judged like one in repair, so the manager is refused in both cases.
test.each([
  ['owner', null, true],
  ['technician', null, true],
  ['manager', null, false],
  ['manager', 'cosmetic', true],
  ['manager', 'repair', false],
  ['rider', 'repair', false],
] as const)('%s adds a note in stage %s: %s', (role, stage, allowed) => {
  expect(canAddNote(role, stage)).toBe(allowed);
});

// A timer set for exactly 100 has run out at 100. One already reminded of is still overdue but no
// longer due, so the reminder goes out once.
test.each([
  ['todo', 100, null, true, true],
  ['partial', 99, 99, false, true],
  ['todo', 101, null, false, false],
  ['done', 99, null, false, false],
  ['todo', null, null, false, false],
] as const)(
  'a %s note for %s, reminded at %s: due %s, overdue %s',
  (status, remindAt, remindedAt, due, overdue) => {
    const note = { status, remindAt, remindedAt };
    expect(noteReminderDue(note, 100)).toBe(due);
    expect(isNoteTimerOverdue(note, 100)).toBe(overdue);
  },
);
