/*
 * Pins down the rules of the hours views: how a time steps and where it stops, which weekdays
 * count as changed, what the hint says, and when a special day may be replaced.
 */
import { expect, it } from 'vitest';
import { changedWeek, checkDay, dayHint, stepHours, weekDraft } from './hours-views';

// The first row aims for 1020 but stops at 1005, 15 minutes before closing; the second steps from
// there back onto the half hour. The others meet the earliest opening, the latest closing and the
// shortest span.
it.each([
  [990, 1020, 'open', 1, 1005, 1020],
  [1005, 1020, 'open', -1, 990, 1020],
  [300, 1020, 'open', 1, 360, 1020],
  [540, 1380, 'close', 1, 540, 1380],
  [540, 570, 'close', -1, 540, 555],
] as const)('%i to %i, %s by %i', (openMin, closeMin, which, direction, ...expected) => {
  expect(Object.values(stepHours({ openMin, closeMin }, which, direction))).toEqual(expected);
});

it('takes a missing weekday as riders are offered it, so that it can be closed', () => {
  const hours = { week: [], exceptions: [], durationMin: 15 };
  const week = weekDraft(hours).map((row) => {
    if (row.weekday === 1) return { ...row, isOpen: false };
    return row.weekday === 7 ? { ...row, openMin: 600 } : row;
  });
  // Weekday 7 is closed by default, so its new opening time is no change.
  expect(changedWeek(week, hours).map(({ weekday }) => weekday)).toEqual([1]);
});

// With visits of 50 minutes, a start at 16:15 would end at 17:05, so 16:00 is the last.
it.each([
  [1020, 45, 'последняя запись — 16:15'],
  [1020, 50, 'последняя запись — 16:00'],
  [570, 45, 'слишком короткий день — запись не поместится'],
])('a day until minute %i with visits of %i minutes', (closeMin, durationMin, hint) => {
  expect(dayHint({ weekday: 1, isOpen: true, openMin: 540, closeMin }, durationMin)).toBe(hint);
});

const [closed, open] = [false, true].map((isOpen) => ({
  ...{ day: '2026-03-13', isOpen, openMin: 540, closeMin: 1020, note: null },
}));

it.each([
  ['one that nobody has set', open, undefined, undefined, true],
  ['one that is as it was seen', open, closed, closed, true],
  ['one that was closed meanwhile', open, undefined, closed, false],
  ['one whose save has lost its answer', open, undefined, open, true],
  ['one that was removed meanwhile', open, closed, undefined, true],
])('replaces %s: %#', (_name, wanted, seen, latest, isFree) => {
  const hours = (row?: typeof open) => ({
    week: [],
    exceptions: row ? [row] : [],
    durationMin: 15,
  });
  // The columns seen and latest are the day's row before and after; undefined means that it had
  // none.
  const check = () => checkDay(wanted!, hours(seen), hours(latest));
  if (isFree) expect(check).not.toThrow();
  else expect(check).toThrow('day_taken');
});
