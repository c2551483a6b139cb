/*
 * Checks the staff feed from the side of its members: what reading marks, how the morning summary
 * is renewed, when a rent counts as overdue and which kinds a role receives. The tests drive the
 * clock and the payments, then compare the feed with the overdue lists and client records that
 * should agree with it.
 */
import type { StaffFeedItem } from '@tavo/contract/schemas/staff-feed';
import { STAFF_FEED_PATHS } from '@tavo/contract/staff-feed';
import { DAY_MS, HOUR_MS } from '@tavo/domain/park-time';
import { expect, test } from 'vitest';
import { MANAGER, OWNER, TECHNICIAN } from '../../cast/staff';
import { profileOf } from '../../records/profile';
import { mainRent, rentSums } from '../../records/rent-figures';
import { addPayment, rentsOf } from '../../records/rents';
import { found } from '../../server/refusal';
import { addFeedItem } from '../../telling/staff-feed';
import { openTestPark } from '../../test-park';
import { clientList } from '../clients/client-list';

test('a snapshot reads for one member, and leaves later items unread', async () => {
  const { park, as, listen } = await openTestPark();
  const { body: snapshot } = await as(MANAGER)('GET', STAFF_FEED_PATHS.readSnapshot);
  // This item arrives after the snapshot was taken, so reading the snapshot must leave it unread.
  // That is the count of 1 below.
  addFeedItem(park, { kind: 'digest', title: 'Вечер', text: '', ref: null });
  const [own, others] = [listen(MANAGER, 'staff'), listen(OWNER, 'staff')];

  // A snapshot belongs to the member who asked for it; for anybody else it is refused with 409.
  expect((await as(OWNER)('POST', STAFF_FEED_PATHS.read, snapshot)).status).toBe(409);
  expect((await as(MANAGER)('POST', STAFF_FEED_PATHS.read, snapshot)).body).toEqual({ count: 1 });
  // The feed.read event reaches the member who has read, not his colleagues.
  expect([own(), others()]).toEqual([['feed.read'], []]);
});

test('each morning counts anew what is overdue, once', async () => {
  const { park, as, control } = await openTestPark();
  const summaries = async () => {
    const { body } = await as(MANAGER)('GET', STAFF_FEED_PATHS.feed);
    return body.items.filter(
      ({ overdueSummary }: StaffFeedItem) => overdueSummary === 'maintenance',
    );
  };
  const overdue = async () =>
    (await as(MANAGER)('GET', STAFF_FEED_PATHS.overdue('maintenance'))).body.items.length;
  const [seeded] = await summaries();
  expect(seeded.text).toBe(`Просрочено: ${await overdue()}`);

  // A day later the summary is made anew. The extra hour must not add a second one, and
  // toMatchObject on an array also fixes its length at one.
  await control('clock', { now: park.clock.now() + DAY_MS });
  await control('clock', { now: park.clock.now() + HOUR_MS });
  const renewed = await summaries();
  expect(renewed).toMatchObject([{ text: `Просрочено: ${await overdue()}`, unread: true }]);
  // The count must differ from the seeded one, otherwise a summary left over from yesterday could
  // pass unnoticed.
  expect(renewed[0].text).not.toBe(seeded.text);
});

test('whoever has paid off his bike is late with nothing, also after the last day', async () => {
  const { park, as, control } = await openTestPark();
  const buyer = park.accounts.rider('9130000011');
  const rent = found(mainRent(rentsOf(park, buyer)));
  const lateNames = async () =>
    (await as(MANAGER)('GET', STAFF_FEED_PATHS.overdue('rent'))).body.items.map(
      ({ name }: { name: string }) => name,
    );
  const { totalRub, paidRub } = rentSums(rent);
  await control('clock', { now: rent.endsAt + 2 * DAY_MS });
  expect(await lateNames()).toContain(buyer.rider.name);
  // Sums of a rent are in roubles and payments in kopecks, hence the factor 100. With a total of
  // 100,000 and 40,000 paid, this pays 58,300 and leaves 1,700 owing, so the buyer is still late.
  addPayment(park, rent, (totalRub - paidRub - 1700) * 100);
  expect(await lateNames()).toContain(buyer.rider.name);

  addPayment(park, rent, 1700 * 100);
  expect(await lateNames()).not.toContain(buyer.rider.name);
  // Full payment clears the debt without ending the rent: the profile still shows it in progress
  // with all 52 weeks paid, while the client list gives the rent as none.
  expect(profileOf(park, buyer)).toMatchObject({
    rentEndsAt: rent.endsAt,
    rentWeekly: { paidWeeks: 52, totalWeeks: 52, nextPaymentAt: null },
    rents: [{ state: 'in_progress' }],
  });
  expect(clientList(park, { q: buyer.phone }).items).toMatchObject([{ rent: 'none' }]);
});

test('a technician hears nothing of the clients and their debts', async () => {
  const { as } = await openTestPark();
  const { body } = await as(TECHNICIAN)('GET', STAFF_FEED_PATHS.feed);
  const kinds = body.items.map(({ kind }: { kind: string }) => kind);
  // The maintenance item proves that the feed is not simply empty, so the missing rider_new really
  // comes from the member's rights.
  expect(kinds).toContain('maintenance_due');
  expect(kinds).not.toContain('rider_new');
  expect((await as(TECHNICIAN)('GET', STAFF_FEED_PATHS.overdue('rent'))).status).toBe(403);
});
