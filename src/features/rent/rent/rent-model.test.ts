/*
 * Checks the rent model on a sample rider in 2026, with days written as month and day and today
 * passed in, so the clock plays no part. The cases change a few of the rider's fields and look at
 * the weeks of a buyout, the maintenance plans and the bounds of the calendar.
 */
import type { Me } from '@tavo/contract/schemas/me';
import { describe, expect, it } from 'vitest';
import { rentModel } from './rent-model';
import { bikeDue, BUYOUT, on, rentOf, riderOf, short } from './rent-testing';

const modelOf = (more: Partial<Me>, today = '09-10') => rentModel(riderOf(more), on(today));

describe('a weekly rent', () => {
  // The rent is paid up to 22 September. Three weeks are left from the 1st, two from the 8th and
  // one from the 15th, and that last week stays the current one on the last day and when overdue.
  it.each([
    ['09-02', '1 сен', 3, 'active'],
    ['09-10', '8 сен', 2, 'active'],
    ['09-15', '15 сен', 1, 'active'],
    ['09-22', '15 сен', 1, 'lastDay'],
    ['09-25', '15 сен', 1, 'overdue'],
  ])('on %s counts from %s', (today, from, weeks, status) => {
    const model = modelOf(BUYOUT, today);
    expect(short(model?.weekly?.weekStart)).toBe(from);
    expect([model?.weekly?.stretchWeeks, model?.state.status]).toEqual([weeks, status]);
  });

  // Weeks counted back from the 22nd would begin on the 8th, a day before this rent does.
  it('never counts from before its start', () => {
    const model = modelOf({ ...BUYOUT, rentStartedAt: on('09-09') });
    expect(short(model?.weekly?.weekStart)).toBe('9 сен');
  });

  it.each([{ totalWeeks: undefined }, { contractEndsAt: on('09-01') }])(
    'has no contract with %j',
    (change) => {
      const rentWeekly = { ...BUYOUT.rentWeekly, ...change };
      expect(modelOf({ ...BUYOUT, rentWeekly })?.weekly?.contract).toBeNull();
    },
  );
});

describe('maintenance', () => {
  // No list and an empty list differ: the rider's overdue day counts in the first case and is
  // ignored in the second.
  it('goes by the rider where no bikes are listed, and by nobody in an empty list', () => {
    const rider = modelOf({ maintenanceOverdueSince: on('09-08') });
    expect(rider?.maintenanceInRent.map(short)).toEqual(['15 сен', '29 сен']);
    expect([rider?.plan.when, short(rider?.maintenanceOverdue)]).toEqual(['during', '8 сен']);
    expect(modelOf({ bikeMaintenance: [], maintenanceOverdueSince: on('09-08') })).toMatchObject({
      plan: { when: 'notNeeded' },
      maintenanceInRent: [],
      maintenanceOverdue: null,
    });
  });

  // The keys follow the order of the input, so they show that the list was sorted. With a rent
  // until 29 September the 15th falls inside it, the 29th on the day of payment and 2 October
  // after it.
  it('is planned for each bike, the most urgent first', () => {
    const model = modelOf({
      bikeMaintenance: ['10-02', '09-29', '09-15'].map((day) => bikeDue(day)),
    });
    expect(
      model?.bikes?.map((bike) => [
        bike.key,
        bike.plan.when,
        bike.inRent.map(short),
        short(bike.ifExtended),
      ]),
    ).toEqual([
      ['bike-2', 'during', ['15 сен', '29 сен'], '13 окт'],
      ['bike-1', 'onPayment', ['29 сен'], '13 окт'],
      ['bike-0', 'ifExtended', [], '2 окт'],
    ]);
    // The 29th belongs to two bikes but stands once, and of 13 October and 2 October the earlier
    // day is taken.
    expect(model?.maintenanceInRent.map(short)).toEqual(['15 сен', '29 сен']);
    expect(short(model?.maintenanceIfExtended)).toBe('2 окт');
  });

  // One day of the rent's end moves the plan from not needed to on payment, and only then is there
  // a day for an extension.
  it.each([
    ['09-14', 'notNeeded', null],
    ['09-15', 'onPayment', '29 сен'],
  ])('of a rent until %s is %s', (end, when, ifExtended) => {
    const model = modelOf({ rentEndsAt: on(end), bikeMaintenance: [bikeDue('09-15')] });
    expect([model?.plan.when, short(model?.maintenanceIfExtended)]).toEqual([when, ifExtended]);
  });

  // The bike keeps its own end of 10 November only if there is a list of rents whose main rent is
  // missing or ends on another day. The added hour shows that days are compared, not timestamps.
  it.each<[string, Me['rents'], string]>([
    ['no list of rents', undefined, '29 сен'],
    ['the same end as the main rent', [rentOf({ endsAt: on('11-10') + 3_600_000 })], '29 сен'],
    ['another end than the main rent', [rentOf({ endsAt: on('09-29') })], '10 ноя'],
    ['no main rent', [], '10 ноя'],
  ])('of a bike with %s', (_, rents, end) => {
    const bikeMaintenance = [bikeDue('09-15', { rentEndsAt: on('11-10') })];
    expect(short(modelOf({ rents, bikeMaintenance })?.bikes?.[0]?.end)).toBe(end);
  });
});

// Today widens the range on either side: in June it sets the first month, in December the last. In
// the third case the maintenance after an extension adds October.
it.each<[Partial<Me>, string, number[]]>([
  [{}, '06-10', [6, 9]],
  [{}, '12-10', [9, 12]],
  [{ bikeMaintenance: [bikeDue('09-29')] }, '09-10', [9, 10]],
  [BUYOUT, '09-10', [9, 11]],
])('bounds the calendar of %j on %s', (more, today, months) => {
  const model = modelOf(more, today);
  // The table counts months from 1 and the index from 0, so June 2026 is 2026 * 12 + 5.
  expect([model?.firstMonth, model?.lastMonth]).toEqual(months.map((n) => 2026 * 12 + n - 1));
});
