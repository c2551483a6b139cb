/*
 * Pins which days and time windows are open for pickup. The cases build instants in park time and
 * feed them to the functions as now, so the results do not depend on the real clock.
 */
import { describe, expect, it } from 'vitest';
import { nskMoment } from './park-time';
import {
  isPickupDayOpen,
  isPickupSlotId,
  isPickupSlotOpen,
  isWorkingDay,
  nearestWorkingDays,
  pickupSlotsFor,
} from './pickup-slots';

const FRIDAY = '2026-03-06';
const MONDAY = '2026-03-09';
/**
 * Turns a clock time of a park day into an instant: '16:59' becomes minute 16 * 60 + 59 = 1019 of
 * that day.
 */
const at = (clock: string, day = FRIDAY) => {
  const [hours = 0, minutes = 0] = clock.split(':').map(Number);
  return nskMoment(day, hours * 60 + minutes);
};

it('works Monday to Friday, on real days only', () => {
  // After Friday come a weekend, a month 13, a 29 February in a common year and a key without zero
  // padding.
  const keys = [FRIDAY, '2026-03-07', '2026-03-08', MONDAY, '2026-13-01', '2026-02-29', '2026-3-9'];
  expect(keys.filter(isWorkingDay)).toEqual([FRIDAY, MONDAY]);
  expect(nearestWorkingDays(keys, 5)).toEqual([FRIDAY, MONDAY]);
  expect(nearestWorkingDays(keys, 1)).toEqual([FRIDAY]);
  // Without the clamp to zero, slice(0, -1) would return all but the last day.
  expect(nearestWorkingDays(keys, -1)).toEqual([]);
});

describe('the windows of a day', () => {
  // A window closes at the very minute it ends, so 12:00 already shuts the first one.
  it.each([
    ['00:00', [true, true, true]],
    ['11:59', [true, true, true]],
    ['12:00', [false, true, true]],
    ['16:59', [false, false, true]],
    ['17:00', [false, false, false]],
    ['23:59', [false, false, false]],
  ])('today at %s', (clock, open) => {
    const slots = pickupSlotsFor(FRIDAY, at(clock));
    expect(slots.map((slot) => slot.open)).toEqual(open);
    expect(isPickupDayOpen(FRIDAY, at(clock))).toBe(open.includes(true));
  });

  it('are open on every later working day and closed on past ones', () => {
    expect(isPickupDayOpen(MONDAY, at('23:59'))).toBe(true);
    expect(isPickupDayOpen('2027-03-08', at('23:59'))).toBe(true);
    expect(isPickupDayOpen('2026-03-07', at('09:00'))).toBe(false);
    expect(isPickupDayOpen('2026-03-05', at('00:00'))).toBe(false);
    expect(isPickupDayOpen(MONDAY, NaN)).toBe(false);
  });
});

it('keeps the id of a window apart from its label', () => {
  const [first] = pickupSlotsFor(MONDAY, at('09:00'));
  expect(first).toEqual({ id: '09:00-12:00', label: '09:00–12:00', open: true });
  // The label has an en dash where the id has a hyphen, so a label is not accepted as an id.
  expect(isPickupSlotId('09:00–12:00')).toBe(false);
  expect(isPickupSlotOpen(MONDAY, '09:00–12:00', at('09:00'))).toBe(false);
});
