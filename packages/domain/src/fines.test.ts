/*
 * Checks when an unpaid fine turns overdue, when its rider is due a reminder, and how charged
 * items add up against the limit. Days and hours are those of the park, not of the machine that
 * runs the tests.
 */
import { expect, test } from 'vitest';
import {
  FINE_AMOUNT_MAX_KOPECKS,
  fineBucket,
  fineOverdueDays,
  fineReminderDue,
  fineTotal,
  fineWithinLimit,
  hasChargeableItems,
} from './fines';

/**
 * Reads a wall-clock time at a fixed offset of seven hours.
 */
const park = (text: string) => Date.parse(`${text}+07:00`);
const PROMISED = { status: 'unpaid', promisedAt: park('2026-03-05T12:00') } as const;

// The day changes at park midnight: one minute after 23:59 the fine is a full day overdue, though
// only half a day has passed since noon.
test.each([
  ['2026-03-05T23:59', 'unpaid', 0],
  ['2026-03-06T00:00', 'overdue', 1],
  ['2026-03-08T10:00', 'overdue', 3],
])('a fine promised for 5 March at %s: %s by %i days', (now, bucket, days) => {
  expect(fineBucket(PROMISED, park(now))).toBe(bucket);
  expect(fineOverdueDays(PROMISED, park(now))).toBe(days);
  // The other statuses are kept however late it is.
  for (const status of ['pending', 'paid'] as const) {
    expect(fineBucket({ ...PROMISED, status }, park(now))).toBe(status);
  }
});

// A reminder needs a later day than the last one and an hour of nine or after, so 08:59 on the
// next day is still too early.
test.each([
  ['2026-03-05T10:00', null, false],
  ['2026-03-06T08:59', null, false],
  ['2026-03-06T09:00', null, true],
  ['2026-03-06T18:00', '2026-03-06T09:05', false],
  ['2026-03-07T08:59', '2026-03-06T09:05', false],
  ['2026-03-07T09:00', '2026-03-06T09:05', true],
])('at %s, reminded %s: due %s', (now, reminded, due) => {
  const lastRemindedAt = reminded === null ? null : park(reminded);
  expect(fineReminderDue({ ...PROMISED, lastRemindedAt }, park(now))).toBe(due);
});

// 1500.7 is cut to 1500, and the negative amount counts as zero instead of lowering the sum.
test('only charged items count, in whole kopecks', () => {
  const items = [
    { charge: true, amountKopecks: 1500.7 },
    { charge: true, amountKopecks: -500 },
    { charge: false, amountKopecks: 9000 },
  ];
  expect(fineTotal(items)).toBe(1500);
  expect(hasChargeableItems(items.slice(1))).toBe(false);
});

// The second row is one kopeck over the limit. In the third each item fits but their sum does not,
// and in the last the large item is not charged.
test.each([
  [[1], [], true],
  [[1 + 1e-8], [], false],
  [[0.6, 0.6], [], false],
  [[0.5], [2], true],
])('charging %j and not %j of the limit is allowed: %s', (charged, spared, allowed) => {
  const item = (charge: boolean) => (share: number) => ({
    charge,
    amountKopecks: Math.round(share * FINE_AMOUNT_MAX_KOPECKS),
  });
  expect(fineWithinLimit([...charged.map(item(true)), ...spared.map(item(false))])).toBe(allowed);
});
