/*
 * Covers the schedule rules from raw rows to a verdict on one visit: which hours are valid, how
 * delivered rows are cleaned, which row decides a day, and where a visit fits. Most cases lean on
 * the default week, open 540 to 1020 from Monday to Friday, with Thursday 5 March 2026 as the
 * working day and Saturday the 7th as the closed one. The last tests cover the issues reported for
 * edited rows and the tidying of notes and exceptions.
 */
import { describe, expect, test } from 'vitest';
import {
  cleanNote,
  DEFAULT_SCHEDULE,
  DEFAULT_WEEK,
  exceptionIssue,
  isValidHours,
  isWithinWorkingHours,
  normalizeExceptions,
  normalizeWeek,
  resolveDay,
  slotProblem,
  upcomingExceptions,
  weekRowIssue,
  workingStarts,
} from './workshop-hours';

const park = (text: string) => Date.parse(`${text}+07:00`);

function exception(day: string, openMin = 600, closeMin = 840, note: string | null = null) {
  return { day, isOpen: true, openMin, closeMin, note };
}

// Both ends must be whole multiples of 15 within 0 to 1440, so a full day passes while 550 and
// 1455 fail. Equal or reversed ends fail as well, which rules out hours that run past midnight.
test.each([
  [540, 1020, true],
  [0, 1440, true],
  [550, 1020, false],
  [540, 540, false],
  [1020, 540, false],
  [-15, 540, false],
  [540, 1455, false],
  [540.5, 1020, false],
  [NaN, 1020, false],
])('hours from %d to %d are valid: %s', (open, close, valid) => {
  expect(isValidHours(open, close)).toBe(valid);
});

describe('a delivered schedule is cleaned', () => {
  test('weekdays that are missing or broken get their default row', () => {
    const saturday = { weekday: 6, isOpen: true, openMin: 600, closeMin: 840 };
    expect(normalizeWeek([])).toEqual(DEFAULT_WEEK);
    // Rows 1 and 2 are marked closed but have broken hours, so they come back as open default
    // days. Weekday 9 matches no default row and drops out, and of the two valid Saturdays the
    // first wins.
    expect(
      normalizeWeek([
        { weekday: 1, isOpen: false, openMin: 550, closeMin: 1020 },
        { weekday: 2, isOpen: false, openMin: null as never, closeMin: 1020 },
        { weekday: 9, isOpen: true, openMin: 0, closeMin: 15 },
        saturday,
        { ...saturday, openMin: 0 },
      ]),
    ).toEqual(DEFAULT_WEEK.map((row) => (row.weekday === 6 ? saturday : row)));
  });

  test('impossible exceptions go, the others come by day', () => {
    const rows = [
      exception('2026-03-08', 600, 840, ' Праздник '),
      exception('2026-02-30'),
      exception('2026-03-07', 1020, 540),
      exception('2026-03-01', 600, 840, '   '),
    ];
    expect(normalizeExceptions(rows)).toEqual([
      exception('2026-03-01'),
      exception('2026-03-08', 600, 840, 'Праздник'),
    ]);
  });
});

test('an exception decides its day, else the week does', () => {
  const schedule = {
    week: DEFAULT_WEEK,
    exceptions: [exception('2026-03-07', 600, 840, 'Субботник')],
  };
  const saturday = { day: '2026-03-07', weekday: 6 };
  expect(resolveDay(schedule, '2026-03-07')).toEqual({
    ...saturday,
    ...{ isOpen: true, openMin: 600, closeMin: 840, exception: true, note: 'Субботник' },
  });
  expect(resolveDay(DEFAULT_SCHEDULE, '2026-03-07')).toEqual({
    ...saturday,
    ...{ isOpen: false, openMin: 540, closeMin: 1020, exception: false, note: null },
  });
});

// The last start is closing time less the duration: 1020 - 60 = 960, and (960 - 540) / 15 + 1 = 29
// starts. A visit of 480 minutes fills the day exactly, and 495 can't fit.
test.each([
  [15, 32, 1005],
  [60, 29, 960],
  [480, 1, 540],
  [495, 0, undefined],
])('a visit of %i minutes has %i starts, the last at %s', (duration, count, last) => {
  const starts = workingStarts(resolveDay(DEFAULT_SCHEDULE, '2026-03-05'), duration);
  expect([starts.length, starts.at(-1)]).toEqual([count, last]);
  expect(workingStarts(resolveDay(DEFAULT_SCHEDULE, '2026-03-07'), duration)).toEqual([]);
});

// A start needn't lie on the 15-minute step here: 16:07 is minute 967, and 967 + 53 = 1020 just
// fits. One minute later the visit would end after closing.
test.each([
  ['2026-03-05T09:00', 15, true],
  ['2026-03-05T08:59', 15, false],
  ['2026-03-05T16:07', 53, true],
  ['2026-03-05T16:08', 53, false],
  ['2026-03-07T12:00', 15, false],
  ['2026-03-05T12:00', 0, false],
  ['2026-03-05T12:00', 1.5, false],
])('a visit at %s for %d minutes fits: %s', (at, duration, fits) => {
  expect(isWithinWorkingHours(DEFAULT_SCHEDULE, park(at), duration)).toBe(fits);
});

// A slot exactly at the lead passes, one minute less is past. With no lead, a slot at the current
// moment is still past.
test.each([
  ['2026-03-05T12:29', 30, 'past'],
  ['2026-03-05T12:30', 30, null],
  ['2026-03-05T12:00', 0, 'past'],
  ['2026-03-05T17:00', 30, 'closed'],
] as const)('at noon the slot %s with a lead of %i is %s', (slot, lead, problem) => {
  const now = park('2026-03-05T12:00');
  expect(slotProblem(DEFAULT_SCHEDULE, park(slot), now, 15, lead)).toBe(problem);
});

// Rows with two faults pin the order of the checks: weekday or day first, then hours, then note.
test('staff learn what is wrong with a row', () => {
  const today = '2026-03-05';
  const row = { weekday: 1, isOpen: true, openMin: 540, closeMin: 1020 };
  expect(weekRowIssue(row)).toBeNull();
  expect(weekRowIssue({ ...row, weekday: 8, openMin: 1 })).toBe('weekday');
  expect(weekRowIssue({ ...row, isOpen: false, openMin: 1 })).toBe('hours');
  expect(exceptionIssue(exception(today), today)).toBeNull();
  // The limit of 366 days is inclusive: 5 March 2026 plus 366 days is 6 March 2027.
  expect(exceptionIssue(exception('2027-03-06'), today)).toBeNull();
  expect(exceptionIssue(exception('2027-03-07'), today)).toBe('day');
  expect(exceptionIssue(exception('2026-03-04', 1), today)).toBe('day');
  expect(exceptionIssue(exception(today, 840, 600, 'x'.repeat(101)), today)).toBe('hours');
  // Each bicycle takes two UTF-16 units, so a plain string length would be 200 and wrongly exceed
  // the limit.
  expect(exceptionIssue(exception(today, 600, 840, '🚲'.repeat(100)), today)).toBeNull();
  expect(exceptionIssue(exception(today, 600, 840, 'x'.repeat(101)), today)).toBe('note');
});

test('notes lose stray blanks, past exceptions fall away', () => {
  expect(cleanNote(' Короткий \t  день ')).toBe('Короткий день');
  expect([cleanNote(' \n'), cleanNote(null)]).toEqual([null, null]);
  const rows = [exception('2026-03-09'), exception('2026-03-04'), exception('2026-03-05')];
  expect(upcomingExceptions(rows, '2026-03-05').map((row) => row.day)).toEqual([
    '2026-03-05',
    '2026-03-09',
  ]);
});
