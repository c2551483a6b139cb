/*
 * Checks how credits change once a quote is paid, when the settlement is refused, and how a
 * referral reward is made. The id generator is passed in as a function, so each case can choose
 * the id it returns.
 */
import { expect, it } from 'vitest';
import { referralRewardCredit, settleCredits } from './credits';
import type { StoredCredit } from '../payment-request';

const earnedAt = new Date(0);
const paidAt = new Date(1000);
const stored = (id: string, remainingKopecks: number): StoredCredit => ({
  id,
  kind: 'referralReward',
  amountKopecks: 100_000,
  remainingKopecks,
  earnedAt,
});
const used = (creditId: string, usedKopecks: number) => ({
  creditId,
  usedKopecks,
  remainingKopecks: 0,
});
const leftover = { kind: 'firstRent', amountKopecks: 50_000, remainingKopecks: 20_000 } as const;

it('takes what was used and stores what was left over', () => {
  const credits = [stored('a', 100_000), stored('b', 60_000), stored('c', 70_000)];
  // Credit a is used up and goes away, b drops from 60_000 to 50_000, c stays, and the leftover
  // becomes a credit under the new id.
  const quote = { creditUses: [used('a', 100_000), used('b', 10_000)], leftovers: [leftover] };
  expect(settleCredits(credits, quote, paidAt, () => 'new')).toEqual({
    ok: true,
    credits: [
      stored('b', 50_000),
      stored('c', 70_000),
      { id: 'new', ...leftover, earnedAt: paidAt },
    ],
  });
  // The caller's credits must stay as they were; settling works on copies.
  expect(credits[1]?.remainingKopecks).toBe(60_000);
});

it.each([
  ['badPaidAt', new Date(NaN), [], () => 'new'],
  ['staleQuote', paidAt, [used('a', 5), used('b', 5)], () => 'new'],
  ['staleQuote', paidAt, [used('a', 100_001)], () => 'new'],
  ['badNewId', paidAt, [], () => 'a'],
  ['badNewId', paidAt, [], () => ''],
  ['badNewId', paidAt, [], () => 'new'],
])('refuses with %s (%#)', (error, at, creditUses, newId) => {
  // Two leftovers make the constant id 'new' fail on the second one. In the first stale case, b
  // isn't among the credits and counts as having nothing left.
  const quote = { creditUses, leftovers: [leftover, leftover] };
  expect(settleCredits([stored('a', 100_000)], quote, at, newId)).toMatchObject({
    ok: false,
    error,
  });
});

it('rewards an invitation once it is known when', () => {
  expect(referralRewardCredit('r', earnedAt)).toEqual(stored('r', 100_000));
  expect(referralRewardCredit('', earnedAt)).toBeNull();
  expect(referralRewardCredit('r', new Date(NaN))).toBeNull();
});
