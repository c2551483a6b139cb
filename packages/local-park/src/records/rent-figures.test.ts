/*
 * Checks the worked-out rent figures on a whole test park, moving its clock and comparing what the
 * rider's profile and the staff's client list say of the same rent. One test follows a plain
 * weekly rent, the other a buyout.
 */
import { DAY_MS } from '@tavo/domain/park-time';
import { expect, test } from 'vitest';
import { clientList } from '../areas/clients/client-list';
import { found } from '../server/refusal';
import { openTestPark, WEDNESDAY_MORNING } from '../test-park';
import { profileOf } from './profile';
import { mainRent, rentSums } from './rent-figures';
import { addPayment, rentsOf } from './rents';

const BUYER = '9130000011';
const WEEK_MS = 7 * DAY_MS;

test('a rent that is extended week by week never becomes a buyout', async () => {
  const { park, control } = await openTestPark();
  const phone = '9130001001';
  await control('newRider', { phone, name: 'Белова Анна' });
  await control('rentOut', { phone });
  const rider = park.accounts.rider(phone);
  const rowOf = () => clientList(park, { q: phone }).items[0];

  for (let week = 1; week <= 5; week += 1) {
    await control('extendByWeek', { phone });
    await control('clock', { now: WEDNESDAY_MORNING + week * WEEK_MS });
    expect([profileOf(park, rider).rentTerm, rowOf()?.rent]).toEqual(['week', 'ending']);
  }
  // Raises the price without a payment, so exactly these 300 rubles are owed.
  found(mainRent(rentsOf(park, rider))?.items[0]).sumRub += 300;
  expect(rowOf()?.debtRub).toBe(300);
  // A rent turns overdue only when a whole day lies past its paid date, hence the extra day.
  await control('clock', { now: WEDNESDAY_MORNING + 5 * WEEK_MS + DAY_MS });
  expect(profileOf(park, rider).rents).toMatchObject([{ state: 'overdue' }]);
  expect(rowOf()?.rent).toBe('overdue');
});

test('a buyer who is behind owes weeks after the last day too', async () => {
  const { park, control } = await openTestPark();
  const buyer = park.accounts.rider(BUYER);
  const rent = found(mainRent(rentsOf(park, buyer)));
  const { totalRub, paidRub } = rentSums(rent);
  // Leaves three weeks of 3500 unpaid, 10,500 rubles; the factor of 100 is there because payments
  // are kept in kopecks.
  addPayment(park, rent, (totalRub - paidRub - 3 * 3500) * 100);
  // The plan is worked out no later than `endsAt`, so it still stands a day after.
  await control('clock', { now: rent.endsAt + DAY_MS });
  expect(profileOf(park, buyer)).toMatchObject({
    rentTerm: 'week',
    rentEndsAt: rent.endsAt - 3 * WEEK_MS,
    rentWeekly: { weekRub: 3500, paidWeeks: 49 },
  });
  expect(clientList(park, { q: BUYER }).items).toMatchObject([{ rent: 'overdue' }]);
});
