/*
 * Drives the staff's client area over its HTTP routes in a test park: the list and its search, the
 * audit of looks, refusals and deletion. Each test opens its own desk, so a change to the clock, a
 * role or the records stays inside it. Set-up goes through `seedRider`, `control` or direct edits
 * of the park, while the checks read the responses, the events heard and the park's records.
 */
import { BLACKLIST_PATHS } from '@tavo/contract/blacklist';
import { ORDER_PATHS } from '@tavo/contract/orders';
import type { ClientList } from '@tavo/contract/schemas/staff';
import { SOS_PATHS } from '@tavo/contract/sos';
import { ADMIN_PATHS, CLIENT_TABS } from '@tavo/contract/staff';
import { expect, it } from 'vitest';
import { seedRider } from '../../cast/histories';
import { MANAGER, OWNER, TECHNICIAN } from '../../cast/staff';
import { stockOf } from '../../records/stock';
import { rentsOf } from '../../records/rents';
import { U5_BOOKING } from '../../test-booking';
import { openTestPark, WEDNESDAY_MORNING } from '../../test-park';
import { sosCalls } from '../sos/records';
import { notesOf } from './notes';

const ORLOV = '9130000002';

async function openDesk() {
  const desk = await openTestPark();
  const manager = desk.as(MANAGER);
  async function list(q = '', tab = 'all'): Promise<ClientList> {
    const query = new URLSearchParams({ q, tab });
    return (await manager('GET', `${ADMIN_PATHS.clients}?${query}`)).body;
  }
  return { ...desk, manager, list, orlov: desk.park.accounts.rider(ORLOV) };
}

it('lists each person once and no colleague, with a card within the contract behind every row', async () => {
  const { park, manager, list } = await openDesk();
  seedRider(park, OWNER, 'Хозяев Пётр');
  const { items, counts } = await list();
  const phones = items.map(({ phone }) => phone);
  // A person listed twice would repeat a phone and make the set smaller than the count.
  expect(new Set(phones).size).toBe(counts.all);
  expect(phones).not.toContain(OWNER);
  for (const tab of CLIENT_TABS) expect((await list('', tab)).items).toHaveLength(counts[tab]);

  for (const { riderId, crmId } of items) {
    // A row without a rider id is a CRM client without the app and opens by `crmId`.
    const path = riderId ? ADMIN_PATHS.rider(riderId) : ADMIN_PATHS.crmClient(crmId ?? '');
    // The path sits on both sides so that a failure names the card that broke.
    expect([path, (await manager('GET', path)).status]).toEqual([path, 200]);
  }
});

it('finds by any order of the names, by either phone and by a bike number in Latin letters', async () => {
  const { park, list, orlov } = await openDesk();
  const found = async (q: string) => (await list(q)).items.map(({ phone }) => phone);
  // Takes what follows the Cyrillic «аа» in the title, so that the query can spell those letters
  // in Latin and has to match through `foldUnitText`.
  const bikeNumber = rentsOf(park, orlov)[0]?.items[0]?.title.split('аа')[1];

  for (const query of ['максим  ОРЛОВ', '8 (913) 000-00-02', `AA${bikeNumber}`]) {
    expect([query, await found(query)]).toEqual([query, [ORLOV]]);
  }
  expect(await found('952 900-11-22')).toHaveLength(1);
  expect(await found('федоров')).not.toEqual([]);
});

it("reads the rent off the rider's card when the CRM doesn't know him", async () => {
  const { control, list } = await openDesk();
  const phone = '9130001001';
  await control('newRider', { phone, name: 'Белкина Ольга' });
  // The paid time ends exactly at `WEDNESDAY_MORNING`, the edge case: it reads as ending with 0
  // days left, not yet as overdue.
  const set = { bikeId: 'u5-45', rentStartedAt: 0, rentEndsAt: WEDNESDAY_MORNING };
  await control('profile', { phone, set });
  expect((await list(phone)).items).toMatchObject([
    { crmId: null, modelId: 'u5-45', rent: 'ending', rentDaysLeft: 0 },
  ]);
});

it('notes a look at a card once in ten minutes, and tells nobody', async () => {
  const { park, as, listen, orlov } = await openDesk();
  const heard = listen(MANAGER, 'staff');
  const looks = () => park.audit.filter(({ action }) => action === 'client.view').length;
  const before = looks();
  // The first two looks count, one for each member. The manager's look at 9 minutes falls within
  // his 600 seconds, and the one at 10 is noted again, which makes 3.
  for (const [member, minutes] of [
    [MANAGER, 0],
    [OWNER, 0],
    [MANAGER, 9],
    [MANAGER, 10],
  ] as const) {
    park.clock.set(WEDNESDAY_MORNING + minutes * 60_000, true);
    await as(member)('GET', ADMIN_PATHS.rider(orlov.id));
  }
  expect(looks() - before).toBe(3);
  expect(heard()).toEqual([]);
});

it('refuses what changes nothing, and what is not the member’s to change', async () => {
  const { park, as, manager, orlov } = await openDesk();
  const colleague = seedRider(park, OWNER, 'Хозяев Пётр');
  // Notes come newest first, so the manager's, 8 days old, stands before the owner's, 30 days old.
  const [managers, owners] = notesOf(park, orlov.id).map(({ id }) =>
    ADMIN_PATHS.riderNote(orlov.id, id),
  ) as [string, string];
  // Rights over notes follow the viewed role: seen as a manager, the owner can no longer delete
  // another member's note.
  park.accounts.staff(OWNER).staff.viewedRole = 'manager';

  // The errors below are matched by position, so a request added here needs its error at the same
  // place. The rider's name is sent in lower case and still counts as unchanged.
  const answers = [
    await manager('POST', ADMIN_PATHS.riderActions(orlov.id), { action: 'verify' }),
    await manager('PATCH', ADMIN_PATHS.riderName(orlov.id), { name: 'орлов максим игоревич' }),
    await manager('PATCH', ADMIN_PATHS.riderName(colleague.id), { name: 'Иванов Иван' }),
    await manager('DELETE', BLACKLIST_PATHS.deleteRider(colleague.id, true)),
    await manager('PATCH', owners, { text: 'Моя' }),
    await as(OWNER)('DELETE', managers),
    await as(TECHNICIAN)('GET', ADMIN_PATHS.rider(orlov.id)),
  ];
  expect(answers.map(({ body }) => body.error)).toEqual([
    ...['no_change', 'no_change', 'staff', 'staff'],
    ...['forbidden', 'forbidden', 'forbidden'],
  ]);
});

it('deletes a rider with his notes, bookings and calls, frees the booked bike and leaves the CRM', async () => {
  const { park, as, manager, list, orlov } = await openDesk();
  const phone = '9130001001';
  const booker = seedRider(park, phone, 'Белкина Ольга');
  const stock = stockOf(park);
  await as(phone)('POST', ORDER_PATHS.mine, U5_BOOKING);
  // Shows that the booking did hold a bike; otherwise the equal stock after the deletion would
  // prove nothing.
  expect(stockOf(park)).not.toEqual(stock);
  await manager('DELETE', BLACKLIST_PATHS.deleteRider(booker.id, false));
  expect(stockOf(park)).toEqual(stock);
  expect(park.blacklist.has(phone)).toBe(false);

  // Leaves a call on record, so that the check for no calls below has something to detect.
  expect((await as(ORLOV)('POST', SOS_PATHS.mine, { geoStatus: 'denied' })).status).toBe(200);
  const path = BLACKLIST_PATHS.deleteRider(orlov.id, true);
  expect((await manager('DELETE', path)).body).toEqual({ blacklisted: true });
  // The same request again finds no rider left.
  expect((await manager('DELETE', path)).status).toBe(404);
  expect(notesOf(park, orlov.id)).toEqual([]);
  expect(park.orders.filter(({ riderId }) => riderId === orlov.id)).toEqual([]);
  expect(sosCalls(park).filter(({ riderId }) => riderId === orlov.id)).toEqual([]);
  expect(park.audit[0]).toMatchObject({ action: 'rider.delete', riderId: orlov.id });
  // His CRM client outlives the account, so `everybody` now takes him from the CRM side and the
  // rent still shows.
  expect((await list(ORLOV)).items).toMatchObject([{ hasApp: false, rent: 'rent' }]);
});

it('tells every open list of a client who is deleted', async () => {
  const { as, listen, orlov } = await openDesk();
  const heard = listen(MANAGER, 'staff');
  await as(OWNER)('DELETE', BLACKLIST_PATHS.deleteRider(orlov.id, false));
  // Other events may come too, in any order; these three must be among them.
  expect(heard()).toEqual(
    expect.arrayContaining(['rider.updated', 'chat.updated', 'feed.updated']),
  );
});
