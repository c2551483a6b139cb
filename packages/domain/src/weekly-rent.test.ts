/*
 * Checks how a rent is recognised as weekly, what plan of paid, overdue and coming weeks follows
 * from it, when the bike counts as paid off, and how the rider's debt is corrected for it. Most
 * cases start from one contract of 26 weeks with two weeks paid and change a field or two. Days
 * are counted from 2 March 2026.
 */
import { describe, expect, it } from 'vitest';
import { addDaysKey, nskMoment } from './park-time';
import {
  buyoutPaymentDays,
  type ContractRent,
  debtWithBuyout,
  isPaidOff,
  paymentCadence,
  weeklyRentPlan,
} from './weekly-rent';
import { weekPriceRub } from './uncalled/weekly-rent';

/**
 * Day 0 is 2 March and minute 720 is noon, so moments match when both day and minute do.
 */
const at = (day: number, minute = 720) => nskMoment(addDaysKey('2026-03-02', day), minute);
const paidOn = (...days: number[]) => days.map((day) => ({ at: at(day) }));

const PRICE = 2500;
/**
 * 182 days are 26 weeks, so the sum is 65,000 and the paid part 5,000, which covers the time up to
 * day 14.
 */
const contract: ContractRent = {
  startsAt: at(0),
  endsAt: at(182),
  sumRub: 26 * PRICE,
  paidRub: 2 * PRICE,
  payments: paidOn(0, 7),
};

// Order and payments on the same day do not disturb the result. Gaps of 7 and 13 days still pass
// as weekly, 7 and 14 do not; two payments on one day tell nothing.
it.each([
  [[0, 7, 14, 21], 'week'],
  [[14, 0, 7, 7, 40], 'week'],
  [[0, 7, 20], 'week'],
  [[0, 7, 21], 'unknown'],
  [[0, 30, 61], 'month'],
  [[0, 15, 30], 'unknown'],
  [[0, 0], 'unknown'],
  [[], 'unknown'],
])('payments on the days %j are made by %s', (days, cadence) => {
  expect(paymentCadence(paidOn(...days))).toBe(cadence);
});

// 183 days are just over 26 weeks, and both 27 and 26 weekly payments are accepted for them. A
// price of 2510 is turned down although it divides the sum evenly.
it.each([
  [26 * PRICE, 182, PRICE],
  [27 * PRICE, 183, PRICE],
  [26 * 2550, 183, 2550],
  [26 * 2510, 182, null],
  [26 * PRICE + 1, 182, null],
  [0, 182, null],
  [null, 182, null],
  [PRICE, 0, null],
])('a contract of %j ₽ for %d days costs %j ₽ a week', (sum, days, price) => {
  expect(weekPriceRub(sum, days)).toBe(price);
});

// The limits lie between 31 and 32 days for a rent paid by the week, and between 179 and 180 for
// one without payments. Monthly payments rule out even half a year.
describe('which rents are weekly', () => {
  it.each([
    ['a month', { endsAt: at(31) }, false],
    ['a little more, paid by the week', { endsAt: at(32) }, true],
    ['two months, paid by the month', { endsAt: at(60), payments: paidOn(0, 30) }, false],
    ['half a year without payments', { endsAt: at(180), payments: [] }, true],
    ['less than that without payments', { endsAt: at(179), payments: [] }, false],
    ['half a year, paid by the month', { payments: paidOn(0, 30) }, false],
    ['one without an end', { endsAt: null }, false],
  ])('%s', (_, change, isWeekly) => {
    expect(weeklyRentPlan({ ...contract, ...change }, at(1)) !== null).toBe(isWeekly);
  });

  // The contract ends at noon of day 182, but the plan lasts through the final minute of that day.
  it('none that is over', () => {
    expect(weeklyRentPlan(contract, at(182, 1439))).not.toBeNull();
    expect(weeklyRentPlan(contract, at(183, 0))).toBeNull();
  });
});

describe('the plan of a weekly contract', () => {
  const plan = (day: number, change: Partial<ContractRent> = {}) =>
    weeklyRentPlan({ ...contract, ...change }, at(day));

  // Two weeks are paid, up to day 14. On day 21 the week from day 14 is overdue, while the payment
  // of day 21 itself is the next one and not yet late.
  it('shows a rider behind with payments the next week to pay', () => {
    expect(plan(21)).toEqual({
      paidUntil: at(14),
      weekRub: PRICE,
      buyoutEndsAt: at(182),
      overdueRub: PRICE,
      contractStartsAt: at(0),
      contractEndsAt: at(182),
      nextPaymentAt: at(21),
      paidWeeks: 2,
      totalWeeks: 26,
    });
  });

  // A payment becomes overdue the day after it was due: on day 7 just that of day 0 is late, on
  // day 8 that of day 7 as well.
  it.each([
    [0, 0, 0, 0],
    [1, 0, PRICE, 7],
    [7, 0, PRICE, 7],
    [8, 0, 2 * PRICE, 14],
    [8, 3, 0, 21],
  ])('on day %d with %d weeks paid', (day, weeks, overdueRub, nextPayment) => {
    expect(plan(day, { paidRub: weeks * PRICE })).toMatchObject({
      overdueRub,
      nextPaymentAt: at(nextPayment),
    });
  });

  // Half a week rounds up, a rouble less rounds down, and an overpayment is capped at the 26 weeks
  // of the contract.
  it.each([
    [2.5 * PRICE - 1, 2],
    [2.5 * PRICE, 3],
    [30 * PRICE, 26],
  ])('counts %d ₽ as %d weeks', (paidRub, weeks) => {
    expect(plan(21, { paidRub })?.paidWeeks).toBe(weeks);
  });

  // With 21 weeks paid five are left and it is still a buyout; with 22 paid the four that remain
  // no longer make one.
  it('is no buyout any more once little is left, and asks for nothing once paid', () => {
    expect(plan(21, { paidRub: 21 * PRICE })?.buyoutEndsAt).toBe(at(182));
    expect(plan(21, { paidRub: 22 * PRICE })?.buyoutEndsAt).toBeNull();
    expect(plan(21, { paidRub: 26 * PRICE })).toMatchObject({
      paidUntil: at(182),
      nextPaymentAt: null,
      buyoutEndsAt: null,
    });
  });

  // Day 15 lies in the week from 14 to 21, so that week is taken as paid and nothing is overdue.
  // An unknown paid sum still leaves the weekly price known.
  it('takes the current week for paid when the sums tell nothing', () => {
    const unknown = { weekRub: null, paidWeeks: null, overdueRub: 0, totalWeeks: 26 };
    expect(plan(15, { sumRub: 1 })).toMatchObject({ ...unknown, paidUntil: at(21) });
    expect(plan(0, { sumRub: null })).toMatchObject({ ...unknown, paidUntil: at(7) });
    expect(plan(15, { paidRub: null })).toMatchObject({ weekRub: PRICE, paidUntil: at(21) });
  });
});

// Being paid in full is not enough: the rent also has to be a weekly one of sufficient length. The
// sum need not divide into weeks, as the comparison is with the whole sum.
it.each([
  ['half a year, to the last rouble', {}, true],
  ['half a year but for a rouble', { paidRub: 26 * PRICE - 1 }, false],
  ['a sum that no week divides', { sumRub: 65_001, paidRub: 65_001 }, true],
  ['what costs nothing', { sumRub: 0 }, false],
  ['an unknown sum', { sumRub: null }, false],
  ['a rent in its fifth week', { endsAt: at(35), payments: paidOn(0, 7, 14, 21, 28) }, false],
  ['half a year, paid by the month', { payments: paidOn(0, 30, 61) }, false],
])("makes the bike the rider's own, %s: %#", (_, change, isOwn) => {
  expect(isPaidOff({ ...contract, paidRub: 26 * PRICE, ...change })).toBe(isOwn);
});

it('lists the payment days of a contract, two years at most', () => {
  expect(buyoutPaymentDays(at(0), 2)).toEqual([at(0), at(7)]);
  // Two hundred weeks are cut to 106 payment days, the first of them at the start.
  expect(buyoutPaymentDays(at(0), 200)).toHaveLength(106);
  expect(buyoutPaymentDays(at(0), 0)).toEqual([]);
  expect(buyoutPaymentDays(null, 5)).toEqual([]);
});

describe('the debt of a rider with a weekly contract', () => {
  const rent = { ...contract, state: 'IN_PROGRESS' };
  // 26 weeks less the two paid make 60,000, which the recorded debt includes although most of it
  // is not due yet.
  const unpaid = 24 * PRICE;

  // On day 21 one week is overdue: 60,300 less the unpaid 60,000 plus 2,500 gives 2,800. In the
  // second case 55,000 - 60,000 + 2,500 is negative and becomes 0.
  it.each([
    ['counts only what is overdue', unpaid + 300, [rent], 300 + PRICE],
    ['is never below zero', unpaid - 2 * PRICE, [rent], 0],
    ['stays as it is for a closed rent', 5000, [{ ...rent, state: 'CLOSED' }], 5000],
    ['stays as it is when the paid sum is unknown', 5000, [{ ...rent, paidRub: null }], 5000],
    ['is unknown when the records lack it', null, [rent], null],
  ])('%s', (_, debt, rents, owed) => {
    expect(debtWithBuyout(debt, rents, at(21))).toBe(owed);
  });
});
