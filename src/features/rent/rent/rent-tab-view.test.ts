/*
 * Checks the texts and flags that `rentTab` gives for a rider on a fixed park day. Each case lays
 * a few overrides over the default rider, whose U5 is rented from 1 to 29 September for a two-week
 * term, and compares the result with the Russian text on the screen. Most cases go through
 * `tabOf`, which settles on the `known` view first. The expected sums and dates depend on the
 * dates in `riderOf`, `BUYOUT` and `PAID_OFF`, so a change to those fixtures shifts many
 * expectations here.
 */
import type { Me, MeBattery } from '@tavo/contract/schemas/me';
import { describe, expect, it } from 'vitest';
import { rentTab } from './rent-tab-view';
import { bikeDue, BUYOUT, on, PAID_OFF, plain, rentOf, riderOf, unitOf } from './rent-testing';

/**
 * Throwing on another kind narrows the union to `KnownRentView` for the callers, and the error
 * names the kind that came instead. `plain` turns the non-breaking spaces of sums into common
 * ones, so the expected texts can be typed normally.
 */
function tabOf(more: Partial<Me>, today = '09-10') {
  const tab = rentTab(riderOf(more), on(today));
  if (tab.kind !== 'known') throw new Error(tab.kind);
  return plain(tab);
}

/**
 * Without a rent of its own, this battery goes with the bike and adds to the price of its
 * extension. `rentedBattery` below has its own dates and half-paid sums, so it gets a card and
 * stays out of that price.
 */
const battery: MeBattery = { number: '12', ah: 30, short: 'АКБ №12', rent: null };
const ownRent = {
  startsAt: null,
  endsAt: on('09-20'),
  paidUntil: null,
  sumRub: 1200,
  paidRub: 600,
};
const rentedBattery: MeBattery = { number: null, ah: 45, short: 'АКБ 45', rent: ownRent };

// In order: no tariff and no end date means no rent; a bike with a tariff but no end can't be
// dated; an end without a start can't either; with both dates the rent is known even when the bike
// has no id.
it.each<[Partial<Me>, string]>([
  [{ bikeId: 'u7-60', rentEndsAt: null }, 'none'],
  [{ rentEndsAt: null }, 'unknown'],
  [{ bikeId: null, rentStartedAt: null }, 'unknown'],
  [{ bikeId: null }, 'known'],
])('knows of %j: %s', (more, kind) => {
  expect(rentTab(riderOf(more), on('09-10')).kind).toBe(kind);
});

// Visits fall every 14 days from 1 September. The one on 15 September comes after a rent that ends
// on the 8th, so none is needed; the one on the 29th lies past a buyout paid to the 22nd, so it
// depends on an extension. An overdue visit is named before any planned one.
it.each<[Partial<Me>, string, string]>([
  [{}, '08-30', 'Начало 1 сен · плановое ТО 15 сентября'],
  [{ rentEndsAt: on('09-08') }, '09-08', 'Сегодня последний день · ТО не нужно'],
  [BUYOUT, '09-22', 'Сегодня день оплаты · ТО, если продлите, 29 сентября'],
  [
    { maintenanceOverdueSince: on('09-15') },
    '10-01',
    'Просрочено на 2 дня · ТО просрочено с 15 сентября',
  ],
])('sums up %j on %s', (more, today, text) => {
  expect(tabOf(more, today).calSub).toBe(text);
});

describe('one more term', () => {
  // Two weeks of the bike cost 9 100 ₽. The 30 A·h battery adds 2 400 ₽, while a battery known
  // just by the flag adds 3 200 ₽. A `batteries` list, even an empty one, outweighs the flag, and
  // a battery with its own rent adds nothing. Where the price would be ambiguous or has no basis,
  // the total is null.
  it.each<[string, Partial<Me>, string | null]>([
    ['the bike alone', { battery: true, batteries: [] }, '9 100 ₽'],
    ['a battery of its own capacity', { batteries: [rentedBattery, battery] }, '11 500 ₽'],
    ['a battery of unknown capacity', { battery: true }, '12 300 ₽'],
    [
      'no battery that is rented on its own',
      { battery: true, batteries: [rentedBattery] },
      '9 100 ₽',
    ],
    ['nothing without a term', { rentTerm: null }, null],
    ['nothing for two bikes', { rents: [rentOf({ units: [unitOf(), unitOf()] })] }, null],
    ['nothing for two batteries', { batteries: [battery, battery] }, null],
    ['nothing without a tariff', { bikeId: null }, null],
  ])('prices %s', (_, more, total) => {
    expect(tabOf(more).extend.total).toBe(total);
  });

  it('ends a month after the 31st on the last day of a shorter one', () => {
    // November has no 31st, so a month from 31 October ends on the 30th. Without a `bikeId` there
    // is no tariff to price the month, so the label carries no sum and the last row refers to the
    // manager.
    const tab = tabOf({
      bikeId: null,
      bikeTitle: 'Monster',
      rentTerm: 'month',
      rentEndsAt: on('10-31'),
    });
    expect(tab.extendLabel).toBe('Продлить и оплатить');
    expect(tab.extend.bike).toBe('MONSTER');
    expect(tab.extend.rows.map(({ value }) => value)).toEqual([
      '+1 месяц',
      '30 ноя',
      'сумму уточнит менеджер',
    ]);
  });
});

it('tells how far a buyout is paid', () => {
  // On 10 September, 12 days remain to the 22nd, which rounds up to two weeks. The range therefore
  // starts on 8 September, 14 days before the paid-until day, and not on the contract's first day.
  expect(tabOf(BUYOUT)).toMatchObject({
    range: '8 сен — 22 сен',
    paidLine: 'Оплачено до 22 сен · следующая оплата 22 сен · 3 500 ₽',
    buyout: 'Выкуп до 10 ноября 2026',
    weeksLine: 'Оплачено 3 из 10 недель',
    extendLabel: 'Оплатить неделю · 3 500 ₽',
  });
  // No payment day is left in the last week, but seven weeks are owed.
  const rentWeekly = { ...BUYOUT.rentWeekly, nextPaymentAt: null, weekRub: null };
  // With neither a payment day nor a weekly price, the paid line shrinks to its first fact and the
  // button loses its sum. The rent is overdue because it is paid to 22 September.
  expect(tabOf({ ...BUYOUT, rentWeekly }, '11-05')).toMatchObject({
    paidLine: 'Оплачено до 22 сен',
    extendLabel: 'Оплатить неделю',
    overdue: true,
  });
});

it.each(['09-10', '11-10', '11-12'])('asks for nothing more for a paid-off bike on %s', (today) => {
  // The three days lie before, on and after the contract's end, and the view is the same on each:
  // a paid-off bike is at 100 percent early and doesn't become overdue later. Its range covers the
  // whole contract from 5 May, and a visit after 10 November is still planned without asking for
  // an extension.
  expect(tabOf({ ...PAID_OFF, bikeMaintenance: [bikeDue('11-20')] }, today)).toMatchObject({
    range: '5 мая — 10 ноя',
    paidLine: 'Оплачено до 10 ноя · выкуп оплачен',
    left: 'Выкуп оплачен',
    pct: 100,
    overdue: false,
    extendLabel: null,
    calSub: 'Выкуп оплачен · плановое ТО 20 ноября',
  });
});

it('asks for the last roubles of a buyout, also after its end', () => {
  // The listed sums win over the 27 of 27 paid weeks: 94 500 − 92 800 leaves 1 700 ₽. That is less
  // than the weekly 3 500 ₽, so the last payment is cut to what is left.
  const rents = [rentOf({ totalRub: 94_500, paidRub: 92_800 })];
  expect(tabOf({ ...PAID_OFF, rents }, '11-12')).toMatchObject({
    paidLine: 'Оплачено до 10 ноя',
    left: 'Просрочено на 2 дня',
    extendLabel: 'Оплатить неделю · 1 700 ₽',
    extend: { rows: [{}, { value: '10 ноя' }, { value: '1 700 ₽' }] },
  });
});

it.each([
  ['10-05', 'Осталось 1 дн.'],
  ['10-08', 'Просрочено на 2 дня'],
])('extends a rent in its fifth week at the tariff on %s', (today, left) => {
  // All five weeks are paid and the rent ends with its contract, so the weekly view is dropped.
  // The extension then costs the tariff's 4 800 ₽ and not the contract's 4 700 ₽ a week, and there
  // is no paid line.
  const rentWeekly = {
    weekRub: 4700,
    buyoutEndsAt: null,
    contractStartsAt: on('09-01'),
    contractEndsAt: on('10-06'),
    nextPaymentAt: null,
    paidWeeks: 5,
    totalWeeks: 5,
  };
  const rent = { rentEndsAt: on('10-06'), rentTerm: 'week', rentWeekly } as const;
  expect(tabOf(rent, today)).toMatchObject({
    extendNote: 'первый период',
    left,
    paidLine: null,
    extendLabel: 'Продлить и оплатить · 4 800 ₽',
  });
});

it('shows the batteries only where no rents are listed', () => {
  const batteries = [battery, rentedBattery];
  expect(tabOf({ batteries })).toMatchObject({
    batteryLine: 'Доп. АКБ №12 (30 А·ч)',
    batteryRents: [{ title: 'Доп. АКБ 45', line: 'до 20 сен · оплачено 600 ₽ из 1 200 ₽' }],
  });
  // An empty list still counts as listed rents, so it hides the batteries; just a missing `rents`
  // field shows them.
  expect(tabOf({ batteries, rents: [] })).toMatchObject({ batteryLine: null, batteryRents: [] });
});

describe('the maintenance cards', () => {
  it("mark the rider's days around the plan", () => {
    // Fortnights from 1 September give 15 and 29 September, 13 and 27 October, and 10 November.
    // The chips start at the last passed visit, and `later` marks the 27th because the rent ends
    // on 20 October.
    expect(tabOf({ rentEndsAt: on('10-20') }, '10-01').toBikes).toMatchObject([
      {
        bike: null,
        date: '13 октября',
        badge: 'через 12 дн.',
        chips: [
          { label: '29 сен', passed: true, next: false },
          { label: '13 окт', passed: false, next: true, later: false },
          { label: '27 окт', later: true },
          { label: '10 ноя' },
        ],
      },
    ]);
  });

  it('name each of several bikes, and the end of its own rent', () => {
    // The cards come out by date, not in this order. The third bike moves to the front, as its
    // `overdueSince` of 8 September replaces the due day of the 26th. The first bike counts from
    // its last visit, so 10 September is a chip and the 24th follows 14 days on.
    const bikeMaintenance = [
      bikeDue('09-24', { bikeTitle: 'Аренда  U5', lastDoneAt: on('09-10') }),
      bikeDue('09-10', { rentEndsAt: on('09-18') }),
      bikeDue('09-26', { overdueSince: on('09-08') }),
    ];
    const rents = [rentOf({ endsAt: on('11-10'), units: [unitOf()] })];
    expect(tabOf({ ...BUYOUT, bikeMaintenance, rents }).toBikes).toMatchObject([
      { bike: 'Байк ТАВО', date: '8 сентября', badge: 'просрочено' },
      {
        badge: 'сегодня',
        note: 'Каждые 2 недели от выдачи байка или последнего пройденного ТО. Аренда до 18 сентября.',
      },
      {
        bike: 'U5',
        note: 'Оплачено до 22 сентября. Продлите дальше — ТО 24 сентября, в день оплаты.',
        chips: [{ label: '10 сен' }, { label: '24 сен', next: false, later: true }, {}, {}],
      },
    ]);
  });
});
