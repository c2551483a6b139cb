/*
 * Pins how a rent's term is recognised from its dates, how a rent is estimated from its order, and
 * what an extension costs. Two things outlive a single case, the device time zone and the price
 * overrides, so both are put back after every test.
 */
import { afterEach, describe, expect, it } from 'vitest';
import { DAY_MS, nskMoment } from './park-time';
import { extendQuote, extendTermFromDates, nskCalendarDay, rentTermFromDates } from './rent-terms';
import { currentRentDates, issuedRentEstimate } from './uncalled/rent-terms';
import { applyPriceOverrides } from './tariffs';

const deviceZone = process.env.TZ;

afterEach(() => {
  // Overrides stay in force once applied, so an empty set is applied to bring back the usual
  // prices for the next test.
  applyPriceOverrides({});
  if (deviceZone === undefined) delete process.env.TZ;
  else process.env.TZ = deviceZone;
});

const at = (key: string) => nskMoment(key, 600);
const JAN_31 = at('2026-01-31');

describe('the term of a rent', () => {
  // A term is recognised within one day either way: 6 to 8 days are a week, 13 to 15 two weeks,
  // and one millisecond over 8 days is no term. An extension still gets a week then, unless the
  // length is zero, negative or NaN.
  it.each([
    [6 * DAY_MS, 'week', 'week'],
    [8 * DAY_MS, 'week', 'week'],
    [8 * DAY_MS + 1, null, 'week'],
    [13 * DAY_MS, 'twoWeeks', 'twoWeeks'],
    [15 * DAY_MS, 'twoWeeks', 'twoWeeks'],
    [20 * DAY_MS, null, 'week'],
    [0, null, null],
    [-DAY_MS, null, null],
    [NaN, null, null],
  ])('of %d ms', (length, term, extendTerm) => {
    expect(rentTermFromDates(JAN_31, JAN_31 + length)).toBe(term);
    expect(extendTermFromDates(JAN_31, JAN_31 + length)).toBe(extendTerm);
  });

  // A month from 31 January is cut to 28 February, so 27 February to 1 March all count as one. For
  // an extension, several whole months also read as 'month': 1 May is a day past three months. Two
  // years still do, while 25 months, to 29 February 2028, fall back to 'week'.
  it.each([
    ['2026-02-26', null, 'week'],
    ['2026-02-27', 'month', 'month'],
    ['2026-02-28', 'month', 'month'],
    ['2026-03-01', 'month', 'month'],
    ['2026-03-02', null, 'week'],
    ['2026-05-01', null, 'month'],
    ['2026-05-02', null, 'week'],
    ['2028-01-31', null, 'month'],
    ['2028-02-29', null, 'week'],
  ])('from 31 January to %s', (end, term, extendTerm) => {
    expect(rentTermFromDates(JAN_31, at(end))).toBe(term);
    expect(extendTermFromDates(JAN_31, at(end))).toBe(extendTerm);
  });
});

describe('a rent that is not in the records yet', () => {
  const order = { term: 'week', startDate: '2026-03-02' } as const;
  const startsAt = nskMoment('2026-03-02', 0);
  const endsAt = nskMoment('2026-03-09', 0);
  const estimate = { startsAt, endsAt, term: 'week', source: 'order' } as const;

  it('is estimated from its order until a day after the end', () => {
    // The estimate holds for one day past the end, and is gone at exactly DAY_MS.
    expect(issuedRentEstimate(order, endsAt + DAY_MS - 1)).toEqual(estimate);
    expect(issuedRentEstimate(order, endsAt + DAY_MS)).toBeNull();
    // 30 February is no day, so the order gives no estimate.
    expect(issuedRentEstimate({ ...order, startDate: '2026-02-30' }, 0)).toBeNull();
    expect(issuedRentEstimate({ ...order, startDate: null }, 0)).toBeNull();
    expect(issuedRentEstimate(null, 0)).toBeNull();
  });

  it('gives way to the records', () => {
    // A record wins as a whole: its null end and term are not filled in from the estimate.
    const known = { startsAt: 1, endsAt: null, term: null };
    expect(currentRentDates(known, estimate)).toEqual({ ...known, source: 'crm' });
    expect(currentRentDates(null, estimate)).toEqual(estimate);
    expect(currentRentDates(null, null)).toMatchObject({ startsAt: null, source: 'none' });
  });
});

it.each(['Asia/Novosibirsk', 'America/New_York', 'Pacific/Apia', 'America/Santiago'])(
  'finds the park day on a phone in %s',
  (zone) => {
    process.env.TZ = zone;
    // Park midnight on 6 September is still 5 September in New York, yet the result must be the
    // local date of the park's day. In Santiago that local day has no midnight, as the clocks skip
    // it.
    const midnight = nskMoment('2026-09-06', 0);
    expect(nskCalendarDay(midnight)).toEqual(new Date(2026, 8, 6));
    expect(nskCalendarDay(midnight - 1)).toEqual(new Date(2026, 8, 5));
  },
);

describe('the price of an extension', () => {
  // A size of 30 has its own price, while 52, null and undefined all give 160 000 kopecks. Without
  // a battery the size is ignored and the cost is 0.
  it.each([
    ['u9-52', true, undefined, 160_000],
    ['u5-45', true, undefined, 160_000],
    ['u5-45', true, 30, 120_000],
    ['u5-45', true, 52, 160_000],
    ['u5-45', true, null, 160_000],
    ['u5-45', false, 30, 0],
  ])('for %s (battery %j, %j Ah)', (modelId, withBattery, extraAh, batteryKopecks) => {
    const quote = extendQuote(modelId, 'week', withBattery, extraAh);
    expect(quote).toMatchObject({ term: 'week', batteryKopecks });
    expect(quote?.totalKopecks).toBe((quote?.rentKopecks ?? 0) + batteryKopecks);
  });

  it('follows the prices in force', () => {
    applyPriceOverrides({ 'rent:u5-45:month': 1_000_000, 'battery:30:month': 100 });
    // The overridden rent and battery add up: 1 000 000 + 100 = 1 000 100.
    expect(extendQuote('u5-45', 'month', true, 30)?.totalKopecks).toBe(1_000_100);
    expect(extendQuote('x1', 'month', false)).toBeNull();
  });
});
