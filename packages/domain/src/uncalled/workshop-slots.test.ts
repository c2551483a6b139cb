/*
 * Checks which start times are offered for a given clock and options, and how long a picked one
 * stays valid. Dates are built in local time, so the first group runs in three time zones by
 * setting TZ before each test, and the hook puts the old zone back afterwards.
 */
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import {
  buildSlots,
  findSlot,
  GRID_DAY_MINUTES,
  isSlotStillValid,
  type SlotOptions,
  workingHours,
} from './workshop-slots';

const deviceZone = process.env.TZ;

afterEach(() => {
  // Assigning undefined to an environment variable would store the text "undefined", so a zone
  // that was not set has to be deleted.
  if (deviceZone === undefined) delete process.env.TZ;
  else process.env.TZ = deviceZone;
});

const ids = (now: Date, options?: SlotOptions) => buildSlots(now, options).map((slot) => slot.id);

describe.each(['Asia/Novosibirsk', 'Europe/Berlin', 'America/New_York'])('in %s', (zone) => {
  beforeEach(() => {
    process.env.TZ = zone;
  });

  // 13:00 plus two hours is 15:00 sharp, and a slot has to start later than that. The weekend has
  // no hours, and the default cap of eight slots cuts off Wednesday at 15:00.
  test('a Friday afternoon offers the next week, not the slot two hours ahead', () => {
    const slots = buildSlots(new Date(2026, 2, 6, 13));
    expect(slots.map((slot) => slot.id)).toEqual([
      ...['2026-03-09T09:00', '2026-03-09T12:00', '2026-03-09T15:00'],
      ...['2026-03-10T09:00', '2026-03-10T12:00', '2026-03-10T15:00'],
      ...['2026-03-11T09:00', '2026-03-11T12:00'],
    ]);
    expect(slots[0]).toMatchObject({ at: new Date(2026, 2, 9, 9), label: 'Пн, 9 мар · 09:00' });
    expect(ids(new Date(2026, 2, 6, 12, 59))[0]).toBe('2026-03-06T15:00');
  });

  // In 2026 the clocks change on 8 March in New York and on 29 March in Berlin; 27 days from 2
  // March reach the latter.
  test('slots keep their hour on the day the clocks change', () => {
    const sundays = {
      sundayOpen: true,
      sundayHours: [9],
      weekdayHours: [],
      initialHorizonDays: 27,
    };
    expect(ids(new Date(2026, 2, 2), { ...sundays, minSlots: 0 })).toEqual([
      '2026-03-08T09:00',
      '2026-03-15T09:00',
      '2026-03-22T09:00',
      '2026-03-29T09:00',
    ]);
  });
});

test('the horizon grows by weeks until there are enough slots', () => {
  // From Monday the 2nd the horizon goes from 2 to 9 to 16 days, which takes in the Saturdays at
  // offsets 5 and 12. With a maximum of 13 it stops there, still with two slots.
  const saturdays = { weekdayHours: [], saturdayHours: [10], initialHorizonDays: 2 };
  const monday = new Date(2026, 2, 2, 12);
  expect(ids(monday, { ...saturdays, minSlots: 2 })).toEqual([
    '2026-03-07T10:00',
    '2026-03-14T10:00',
  ]);
  expect(ids(monday, { ...saturdays, minSlots: 9, maxHorizonDays: 13 })).toHaveLength(2);
  expect(ids(monday, { ...saturdays, minSlots: 0 })).toEqual([]);
});

test('unusable options fall back to the defaults', () => {
  const monday = new Date(2026, 2, 2);
  // Leaves 9 and 15: the second 9 is a duplicate, 25 is no hour and 9.5 is not whole.
  const hours = [15, 9, 9, 25, 9.5];
  expect(workingHours(monday, { weekdayHours: hours })).toEqual([9, 15]);
  expect(workingHours(new Date(2026, 2, 8), { sundayHours: [9] })).toEqual([]);
  // Zero is a whole number and is raised to the minimum of 1, while 2.5 is not and gives the
  // default of 8.
  expect(ids(monday, { maxSlots: 0 })).toHaveLength(1);
  expect(ids(monday, { maxSlots: 2.5 })).toHaveLength(8);
  // 1440 lies past the last minute of a day and is dropped; 615 is 10:15. The negative lead counts
  // as 0.
  expect(ids(monday, { weekdayMinutes: [1440, 615], leadTimeMinutes: -5 })[0]).toBe(
    '2026-03-02T10:15',
  );
  expect(ids(new Date(NaN))).toEqual([]);
  expect([GRID_DAY_MINUTES.length, GRID_DAY_MINUTES[1], GRID_DAY_MINUTES.at(-1)]).toEqual([
    33, 555, 1020,
  ]);
});

test('a picked slot is found again and expires two hours ahead', () => {
  const slots = buildSlots(new Date(2026, 2, 2));
  const slot = findSlot(slots, '2026-03-02T12:00');
  // 9:59 plus two hours is 11:59, just before the slot; at 10:00 the two are equal, which is too
  // late.
  expect(isSlotStillValid(slot, new Date(2026, 2, 2, 9, 59))).toBe(true);
  expect(isSlotStillValid(slot, new Date(2026, 2, 2, 10))).toBe(false);
  expect(findSlot(slots, '')).toBeNull();
  expect(isSlotStillValid(null, new Date(2026, 2, 2))).toBe(false);
});
