/*
 * These tests feed one base rent, changed by a few overrides, through `activeRents` and compare
 * the plain row that comes back. They cover which rents are left out, when a rent counts as
 * overdue, and when its paid line speaks of a buyout. The clock is fixed, so a case moves a rent
 * into the past or the future through its own dates.
 */
import type { MirrorRent } from '@tavo/contract/schemas/staff';
import { DAY_MS } from '@tavo/domain/park-time';
import { describe, expect, it } from 'vitest';
import { type ActiveRentRow, activeRents } from './active-rent-rows';
import { on, plain, unitOf } from './rent-testing';

const rent: MirrorRent = {
  crmId: '1',
  orderNumber: null,
  state: 'IN_PROGRESS',
  stateTitle: null,
  startsAt: on('01-01'),
  endsAt: on('01-10'),
  factEndAt: null,
  sumRub: 10_000,
  paidRub: 4000,
  depositRub: null,
  fineRub: null,
  bikes: 'Аренда U5, акб №12 45Ач',
  point: null,
  comment: null,
  staff: null,
};
/**
 * Now is half a day after `on('01-10')`, the base rent's own end day, so the base rent has not
 * ended yet while one ending on `01-09` has.
 */
const rowsOf = (more: Partial<MirrorRent>) =>
  plain(activeRents([{ ...rent, ...more }], on('01-10') + DAY_MS / 2));

// The lower-case state shows that states are matched exactly, and the last case that a known
// `factEndAt` outweighs `OVERDUE`.
it.each([{ state: 'CLOSED' }, { state: 'in_progress' }, { state: 'OVERDUE', factEndAt: 1 }])(
  'leaves out a rent with %j',
  (more) => expect(rowsOf(more)).toEqual([]),
);

describe('a rent that is paid by the week', () => {
  function rowOf(weeks: number, paidRub: number, endsAt: number) {
    // The start is counted back from the end, so a case can set the length and the end
    // independently.
    const startsAt = endsAt - 7 * weeks * DAY_MS;
    const payments = [0, 7].map((day) => ({ at: startsAt + day * DAY_MS, amountKopecks: 0 }));
    return rowsOf({ startsAt, endsAt, sumRub: 1500 * weeks, paidRub, payments });
  }

  // At 1500 ₽ a week, 26 weeks cost 39 000 ₽: paid in full it is not overdue, one rouble short it
  // is. Five weeks cost 7500 ₽ and stay overdue even when paid in full, as so short a rent does
  // not count as paid off.
  it.each([
    [26, 39_000, false],
    [26, 38_999, true],
    [5, 7500, true],
  ])('of %i weeks with %i ₽ paid is overdue after its end: %s', (weeks, paidRub, overdue) => {
    expect(rowOf(weeks, paidRub, on('01-09'))).toMatchObject([{ overdue }]);
  });

  it.each([
    [26, 'Выкуп: внесено 6 000 ₽ из 39 000 ₽'],
    [5, 'оплачено 6 000 ₽ из 7 500 ₽'],
  ])('is a buyout only when it is long: %i weeks', (weeks, paid) => {
    expect(rowOf(weeks, 6000, on('01-10'))).toMatchObject([{ paid }]);
  });
});

// Each expected row names just the fields that its case is about. `totalRub` matters in three
// ways: absent, a number, or null, and the last two drop the plain paid line.
it.each<[Partial<MirrorRent>, Partial<ActiveRentRow>]>([
  [
    {},
    {
      what: 'U5, Доп. АКБ №12 (45 А·ч)',
      period: '1 янв — 10 янв',
      overdue: false,
      paid: 'оплачено 4 000 ₽ из 10 000 ₽',
    },
  ],
  [
    { startsAt: on('01-01') - 4 * DAY_MS, endsAt: on('01-09'), bikes: '' },
    { period: '28 дек 2025 — 9 янв 2026', overdue: true, what: 'техника не указана' },
  ],
  [
    { startsAt: null, paidRub: 10_000 },
    { period: '… — 10 янв', paid: 'оплачено 10 000 ₽' },
  ],
  [
    { totalRub: 9000, units: [unitOf()] },
    { what: null, paid: null },
  ],
  [{ totalRub: 9000, endsAt: on('12-31') }, { paid: 'Выкуп: внесено 4 000 ₽ из 9 000 ₽' }],
  [{ totalRub: null, endsAt: on('12-31') }, { paid: null }],
])('makes a row of a rent with %j', (more, row) => {
  expect(rowsOf(more)).toMatchObject([row]);
});
