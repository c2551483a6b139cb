/*
 * Checks that the seeded cast holds together: that profiles come out of the seeded rents with the
 * right dates and sums, that each rider's profile can be served, and that no unit is rented twice.
 * Dates are counted from the test park's fixed morning.
 */
import { ME_PATHS } from '@tavo/contract/me';
import { DAY_MS } from '@tavo/domain/park-time';
import { expect, it } from 'vitest';
import { createPark } from '../create-park';
import { stockOf } from '../records/stock';
import { rentsOfUnit } from '../records/units';
import { openTestPark, WEDNESDAY_MORNING } from '../test-park';
import { seedCast } from './cast';
import { seedFreeUnits } from './fleet';

const inDays = (days: number) => WEDNESDAY_MORNING + days * DAY_MS;

// The day offsets follow from the seeds: a two-week rent begun 9 days ago ends in 5, and one begun
// 16 days ago ended 2 days ago. For the buyout, 11 paid weeks cover 77 days, 72 of them gone, so
// the next payment is in 5.
it.each([
  [
    '9130000002',
    {
      rentStartedAt: inDays(-9),
      rentEndsAt: inDays(5),
      rentTerm: 'twoWeeks',
      batteries: [{ ah: 30, rent: null }],
      rents: [{ state: 'in_progress', totalRub: 11_500, paidRub: 11_500 }],
      bikeMaintenance: [{ inDays: 5 }],
    },
  ],
  [
    '9130000011',
    {
      rentEndsAt: inDays(5),
      rentWeekly: { weekRub: 3500, paidWeeks: 11, totalWeeks: 52, nextPaymentAt: inDays(5) },
      maintenanceOverdueSince: null,
    },
  ],
  [
    '9130000012',
    {
      rentEndsAt: inDays(-2),
      battery: false,
      batteries: [{ ah: 45, rent: { endsAt: inDays(4), paidRub: 1600 } }],
      rents: [{ main: true, state: 'overdue' }, { main: false }, { state: 'in_progress' }],
      maintenanceOverdueSince: expect.any(Number),
      bikeMaintenance: [{ inDays: -2 }, { inDays: 8 }],
    },
  ],
])('works the profile of %s out from the CRM', async (phone, profile) => {
  const { as } = await openTestPark();
  expect((await as(phone)('GET', ME_PATHS.me)).body).toMatchObject(profile);
});

it('gives every rider a profile within the contract', async () => {
  const { park, as } = await openTestPark();
  for (const { phone } of park.accounts.riders()) {
    const { status } = await as(phone)('GET', ME_PATHS.me);
    // The phone is compared along with the status so that a failure names the rider.
    expect([phone, status]).toEqual([phone, 200]);
  }
});

it('never has a unit on two rents at once, and leaves the free counts alone', () => {
  const [park, yard] = [createPark(), createPark()];
  seedCast(park);
  seedFreeUnits(yard);
  expect(stockOf(park)).toEqual(stockOf(yard));

  const doubled = park.units.filter((unit) =>
    rentsOfUnit(park, unit).some((rent, index, rents) => {
      // Rents are read newest first, so the one before in the list is the later one. A rent
      // without an end counts as endless, and one that ends just as the next starts is no overlap.
      const next = rents[index - 1];
      return next && (rent.ended?.at ?? Infinity) > next.startsAt;
    }),
  );
  expect(doubled).toEqual([]);
});
