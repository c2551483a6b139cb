/*
 * Checks how a rent payment is priced: its lines and totals, the discount for rents in a row, the
 * spending of stored credits, and the refusals with their messages. Each test changes a few fields
 * of one valid request from a new rider, and a helper unwraps the quote or throws the refusal
 * message. Times are counted in days from one fixed start, so periods can be placed next to each
 * other or apart. Prices come from a table shared by the whole module, which some tests override
 * and a hook resets.
 */
import { afterEach, describe, expect, it } from 'vitest';
import { DAY_MS } from './park-time';
import { DEFAULT_PRICING_RULES, quotePayment } from './payment-quote';
import type { PaidPeriod, PaymentContext, PaymentRequest, StoredCredit } from './payment-request';
import { applyPriceOverrides } from './tariffs';

// Overrides outlive the call that sets them, so without this reset a changed rent would leak into
// the following tests.
afterEach(() => applyPriceOverrides({}));

/**
 * Months count from 0, so this is 2 March 2026, 05:00 UTC, which is noon in the park.
 */
const START = Date.UTC(2026, 2, 2, 5);
const day = (n: number) => new Date(START + n * DAY_MS);

const request: PaymentRequest = {
  modelId: 'u5-45',
  term: 'week',
  periodStart: day(0),
  extraBatteries: [],
  depositHeldKopecks: 0,
};
const newcomer: PaymentContext = { invitedByFriend: false, history: [], credits: [] };

/**
 * A paid week ends at the very instant the next one may start: week(0) and week(7) leave no gap.
 */
const week = (start: number, change: Partial<PaidPeriod> = {}): PaidPeriod => ({
  modelId: 'u5-45',
  term: 'week',
  periodStart: day(start),
  periodEnd: day(start + 7),
  ...change,
});
/**
 * Equal amount and remainder mean an untouched credit; a smaller remainder marks one that was
 * partly spent.
 */
const credit = (id: string, kopecks: number, change: Partial<StoredCredit> = {}): StoredCredit => ({
  id,
  kind: 'referralReward',
  amountKopecks: kopecks,
  remainingKopecks: kopecks,
  earnedAt: day(-10),
  ...change,
});

/**
 * Merges each change over the valid defaults. A refusal is thrown with its message, so a test that
 * expected a price fails with the cause in view.
 */
function quote(
  change: Partial<PaymentRequest> = {},
  context: Partial<PaymentContext> = {},
  rules = {},
) {
  const result = quotePayment(
    { ...request, ...change },
    { ...newcomer, ...context },
    { ...DEFAULT_PRICING_RULES, ...rules },
  );
  if (!result.ok) throw new Error(result.message);
  return result.quote;
}
const linesOf = ({ lines }: ReturnType<typeof quote>) =>
  lines.map((line) => [line.label, line.amountKopecks]);

describe('the first payment', () => {
  it('itemises rent, discount, batteries and deposit', () => {
    const first = quote({ extraBatteries: [45, 30, 45] }, { invitedByFriend: true });
    // The two 45 Ah batteries share one line, and the 30 Ah one comes first although it was asked
    // for in between. The total is 480,000 - 50,000 + 120,000 + 320,000 + 200,000 = 1,070,000.
    expect(linesOf(first)).toEqual([
      ['Аренда ZEVOVO U5 45ah, неделя', 480_000],
      ['Первая аренда', -50_000],
      ['Доп. аккумулятор 30 А·ч, неделя', 120_000],
      ['Доп. аккумулятор 45 А·ч, неделя × 2', 320_000],
      ['Залог', 200_000],
    ]);
    expect(first).toMatchObject({
      rentListKopecks: 480_000,
      rentKopecks: 430_000,
      batteriesKopecks: 440_000,
      depositKopecks: 200_000,
      discountKopecks: 50_000,
      totalKopecks: 1_070_000,
      seriesPosition: 1,
      seriesDiscountApplied: false,
      nextSeriesDiscountIn: 3,
      isFirstPayment: true,
      referralRewardDue: true,
      creditUses: [],
      leftovers: [],
    });
  });

  it('keeps what the rent was too small for', () => {
    // The rent of 30,000 takes only part of the 50,000 first-rent discount and leaves 20,000.
    // Nothing remains for the stored credit, so it is not reported as used, and the total is the
    // deposit alone.
    applyPriceOverrides({ 'rent:u5-45:week': 30_000 });
    const first = quote({}, { credits: [credit('a', 10_000)] });
    expect(first).toMatchObject({ rentKopecks: 0, totalKopecks: 200_000, creditUses: [] });
    expect(first.leftovers).toEqual([
      { kind: 'firstRent', amountKopecks: 50_000, remainingKopecks: 20_000 },
    ]);
  });

  it.each([
    [150_000, 'Залог — доплата до залога этой модели', 50_000],
    [200_000, undefined, 0],
    [300_000, undefined, 0],
  ])('with a deposit of %d held', (depositHeldKopecks, label, topUp) => {
    const first = quote({ depositHeldKopecks });
    // An undefined label means there is no deposit line at all. Holding 300,000 against a deposit
    // of 200,000 pays nothing back.
    expect(first.lines.find((line) => line.kind === 'deposit')?.label).toBe(label);
    expect(first.depositKopecks).toBe(topUp);
  });
});

describe('the series', () => {
  // Out of order on purpose: the position must not depend on how the history is sorted.
  const threeWeeks = [week(14), week(0), week(7)];

  it('halves every fourth rent in a row', () => {
    // An odd price shows the rounding: half of 480,001 is cut to 240,000, and the rider pays
    // 240,001.
    applyPriceOverrides({ 'rent:u5-45:week': 480_001 });
    const fourth = quote({ periodStart: day(21) }, { history: threeWeeks });
    expect(linesOf(fourth)[1]).toEqual(['4-я неделя подряд — скидка 50%', -240_000]);
    expect(fourth).toMatchObject({
      seriesPosition: 4,
      nextSeriesDiscountIn: 4,
      rentKopecks: 240_001,
    });
    // The count goes on past the discount instead of starting again at 1, and three more rents are
    // needed to reach the eighth.
    const fifth = quote({ periodStart: day(28) }, { history: [...threeWeeks, week(21)] });
    expect(fifth).toMatchObject({ seriesPosition: 5, nextSeriesDiscountIn: 3, discountKopecks: 0 });
  });

  it.each([
    ['a break of 13 days', { periodStart: day(34) }, {}, 4],
    ['a break of 14 days', { periodStart: day(35) }, {}, 1],
    [
      'any break where none ends a series',
      { periodStart: day(900) },
      { seriesBreakDays: Number.MAX_VALUE },
      4,
    ],
    ['a start before the last period ended', { periodStart: day(15) }, {}, 4],
    ['another model', { periodStart: day(21), modelId: 'u2-45' }, {}, 1],
    ['another term', { periodStart: day(21), term: 'month' as const }, {}, 1],
    [
      'another term where that is no matter',
      { periodStart: day(21), term: 'month' as const },
      { termChangeResetsSeries: false },
      4,
    ],
  ])('counts on after %s as by the rules', (_, change, rules, position) => {
    // The last paid week ends on day 21, so day 34 is a gap of 13 and day 35 a gap of 14, where
    // the series ends. A start on day 15 gives a negative gap, which also continues it.
    expect(quote(change, { history: threeWeeks }, rules).seriesPosition).toBe(position);
  });

  it('counts the break in days of the given offset', () => {
    // Ended on 2 March, 23:30 park time; in UTC still the same afternoon.
    const history = [week(-7, { periodEnd: new Date(Date.UTC(2026, 2, 2, 16, 30)) })];
    // This is 16 March, 00:30 in the park but still 15 March in UTC. The gap is therefore 14 days
    // by the park's calendar, which ends the series, and 13 days by UTC, which does not.
    const periodStart = new Date(Date.UTC(2026, 2, 15, 17, 30));
    expect(quote({ periodStart }, { history }).seriesPosition).toBe(1);
    expect(quote({ periodStart }, { history }, { utcOffsetMinutes: 0 }).seriesPosition).toBe(2);
  });

  it('gives no discount on a term without one', () => {
    const rules = { seriesDiscountTerms: ['month'] };
    const fourth = quote({ periodStart: day(21) }, { history: threeWeeks }, rules);
    // The position is still counted on a term without a discount; only the discount and its
    // countdown are absent.
    expect(fourth).toMatchObject({
      seriesPosition: 4,
      seriesDiscountApplied: false,
      nextSeriesDiscountIn: null,
    });
  });

  it('covers the batteries when the rules say so', () => {
    const fourth = quote(
      { periodStart: day(21), extraBatteries: [30], depositHeldKopecks: 200_000 },
      { history: threeWeeks },
      { seriesDiscountOnBatteries: true },
    );
    expect(linesOf(fourth).at(-1)).toEqual([
      'Доп. аккумулятор: 4-я неделя подряд — скидка 50%',
      -60_000,
    ]);
    // Batteries cost 120,000 - 60,000 and the rent 480,000 - 240,000; the full deposit is already
    // held, so the total is 300,000.
    expect(fourth).toMatchObject({ batteriesKopecks: 60_000, totalKopecks: 300_000 });
  });
});

it('spends stored credits on the rent, the oldest first, then by id', () => {
  // "a" and "b" were earned at the same instant, so the id decides between them. The rent of
  // 480,000 takes 100,000 from "a", the last 60,000 of "b" and 320,000 of "c"; "d" is not touched.
  const credits = [
    credit('c', 400_000, { earnedAt: day(-1) }),
    credit('b', 100_000, { remainingKopecks: 60_000 }),
    credit('a', 100_000, { kind: 'invitedByFriend' }),
    credit('d', 5000, { earnedAt: day(0) }),
  ];
  const next = quote({ periodStart: day(30) }, { history: [week(0)], credits });
  // The slice drops the rent line in front and the deposit line at the end, leaving the credits.
  expect(next.lines.slice(1, -1)).toMatchObject([
    { label: 'Приведи друга — вы пришли по приглашению', amountKopecks: -100_000, creditId: 'a' },
    {
      label: 'Приведи друга — за приглашённого друга (остаток скидки с прошлой оплаты)',
      amountKopecks: -60_000,
    },
    { label: 'Приведи друга — за приглашённого друга', amountKopecks: -320_000, creditId: 'c' },
  ]);
  expect(next).toMatchObject({ rentKopecks: 0, totalKopecks: 200_000, isFirstPayment: false });
  expect(next.creditUses.at(-1)).toEqual({
    creditId: 'c',
    usedKopecks: 320_000,
    remainingKopecks: 80_000,
  });
});

describe('a payment that can’t be priced', () => {
  // The casts let malformed values past the type checker. Leaving the rules out passes undefined,
  // which brings in the default rules.
  const refusal = (request_: unknown, context: unknown = newcomer, rules?: unknown) => {
    const result = quotePayment(request_ as never, context as never, rules as never);
    return result.ok ? null : [result.error, result.message];
  };
  const rulesWith = (change: object) => ({ ...DEFAULT_PRICING_RULES, ...change });

  it.each([
    [null, 'правила — не объект'],
    [rulesWith({ seriesBreakDays: 0 }), 'seriesBreakDays — целое число дней от 1'],
    [rulesWith({ termChangeResetsSeries: 1 }), 'termChangeResetsSeries — да/нет'],
    [rulesWith({ seriesDiscountTerms: ['day'] }), 'seriesDiscountTerms — список сроков из прайса'],
    [rulesWith({ seriesDiscountOnBatteries: null }), 'seriesDiscountOnBatteries — да/нет'],
    [rulesWith({ utcOffsetMinutes: -721 }), 'utcOffsetMinutes — целое число минут от −720 до 840'],
  ])('because of the rules (%#)', (rules, message) => {
    // The request is null here as well, so these cases also show that the rules are checked first.
    expect(refusal(null, newcomer, rules)).toEqual(['badRules', message]);
  });

  it.each([
    [null, 'badRequest'],
    [{ ...request, modelId: 'x1', term: 'day' }, 'unknownModel'],
    [{ ...request, term: 'day', periodStart: null }, 'badTerm'],
    [{ ...request, periodStart: new Date(NaN) }, 'badPeriodStart'],
    [{ ...request, extraBatteries: [52] }, 'badBatteries'],
    [{ ...request, depositHeldKopecks: 2 ** 53 }, 'badDepositHeld'],
  ])('because of the request (%#)', (badRequest, error) => {
    // The context is null throughout, yet the request's error is the one reported. Some requests
    // have two faults, which fixes the order: model before term, and term before start.
    expect(refusal(badRequest, null)?.[0]).toBe(error);
  });

  it.each([
    [null, 'нет сведений о человеке или о приглашении'],
    [{ ...newcomer, invitedByFriend: undefined }, 'нет сведений о человеке или о приглашении'],
    [{ ...newcomer, history: {} }, 'история оплат — не список'],
    [
      { ...newcomer, history: [week(-9), week(-7, { periodEnd: day(-7) })] },
      'запись истории №1 битая',
    ],
    [{ ...newcomer, credits: null }, 'сохранённые скидки — не список'],
    [{ ...newcomer, credits: [credit('a', 0)] }, 'сохранённая скидка №0 битая'],
    [
      { ...newcomer, credits: [credit('a', 5, { remainingKopecks: 6 })] },
      'сохранённая скидка №0 битая',
    ],
    [
      { ...newcomer, credits: [credit('a', 5), credit('a', 6)] },
      'две сохранённые скидки с одним кодом',
    ],
    [{ ...newcomer, history: [week(0), week(-7)] }, 'период начинается не позже уже оплаченного'],
  ])('because of the rider’s past (%#)', (context, message) => {
    // Records are numbered from 0, so №1 is the second one. In the last case the start equals that
    // of a paid week, which is refused even though that week is not last in the list.
    expect(refusal(request, context)?.[1]).toBe(message);
  });
});
