/*
 * Checks when a rented bike is due, when a mark is refused, which bike comes first and how a mark
 * is worded. Days are written as offsets from the day of issue, so the rows read as plain
 * arithmetic over steps of fourteen days.
 */
import { describe, expect, it } from 'vitest';
import {
  bikeMaintenanceAt,
  bikeMaintenanceRefusal,
  earliestBikeMaintenance,
  maintenanceMarkText,
} from './maintenance-marks';
import { isMaintenanceMissed } from './uncalled/maintenance-marks';
import { addDaysKey, nskMoment } from './park-time';

/**
 * Minute 720 is noon, so by default moments lie well away from the change of day.
 */
const at = (day: number, minute = 720) => nskMoment(addDaysKey('2026-03-02', day), minute);
const dayStart = (day: number) => at(day, 0);

describe('the maintenance of a rented bike', () => {
  // A missed date stays put until the next step: on day 27 one whole step has passed, so day 14 is
  // 13 days late, and on day 28 the second step makes the bike due that day. A mark on day 12
  // moves the due day to 26.
  it.each([
    ['on the day of issue', 0, null, 14, 14, false],
    ['the day before it is due', 13, null, 14, 1, false],
    ['on its day', 14, null, 14, 0, false],
    ['a day later', 15, null, 14, -1, true],
    ['while it stays missed', 27, null, 14, -13, true],
    ['on the next step', 28, null, 28, 0, false],
    ['after an early mark', 20, 12, 26, 6, false],
    ['after a mark of an earlier rent', 13, -1, 14, 1, false],
  ])('%s', (_, today, markedOn, dueOn, inDays, isMissed) => {
    const lastDoneAt = markedOn === null ? null : at(markedOn);
    const date = bikeMaintenanceAt({ issuedAt: at(0), lastDoneAt }, at(today));
    expect(date).toEqual({
      dueAt: dayStart(dueOn),
      inDays,
      overdueSince: isMissed ? dayStart(dueOn) : null,
      lastDoneAt: markedOn !== null && markedOn >= 0 ? lastDoneAt : null,
    });
    expect(date && isMaintenanceMissed(date)).toBe(isMissed);
  });

  it('is counted in park days', () => {
    // Ten minutes after midnight and half an hour before the next one belong to the same park day,
    // so both give the same dates.
    const early = bikeMaintenanceAt({ issuedAt: at(0, 10), lastDoneAt: null }, at(3));
    const late = bikeMaintenanceAt({ issuedAt: at(0, 1410), lastDoneAt: null }, at(3));
    expect(early).toEqual(late);
  });
});

// Marking opens three days ahead: day 10 is four days short of 14, day 11 is three. After a mark
// on day 12, the same border lies between days 22 and 23.
it.each([
  [10, null, 'not_due'],
  [11, null, null],
  [20, null, null],
  [22, 12, 'already_done'],
  [23, 12, null],
])('on day %d with a mark on day %j answers %j', (today, markedOn, refusal) => {
  const bike = { issuedAt: at(0), lastDoneAt: markedOn === null ? null : at(markedOn) };
  expect(bikeMaintenanceRefusal(bike, at(today))).toBe(refusal);
});

it('knows no maintenance without a rental', () => {
  expect(bikeMaintenanceRefusal({ issuedAt: null, lastDoneAt: null }, at(0))).toBe('no_rental');
});

it('puts the first of the earliest first', () => {
  const items = [5, 3, 3].map((dueAt, index) => ({ at: { dueAt }, index }));
  // Two items are due at 3, and the earlier one in the list must win.
  expect(earliestBikeMaintenance(items)).toBe(items[1]);
  expect(earliestBikeMaintenance([])).toBeNull();
});

it.each([
  [null, 'ТО пройдено.'],
  ['  ', 'ТО пройдено.'],
  [' колодки ', 'ТО пройдено. К следующему ТО: колодки'],
])('writes the mark for %j', (next, text) => {
  expect(maintenanceMarkText(next)).toBe(text);
});
