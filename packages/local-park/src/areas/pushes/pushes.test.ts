/*
 * Runs the push and notification routes against a fresh test park in each case, mixing requests
 * made as a phone number with controls and direct calls into the park. The cases cover who holds a
 * token, pushes about an order, dismissal of chat notices, delivery figures, and the event that
 * follows a read. The delivery case depends on the history that seedPushes gives to OTHER_RIDER.
 */
import { NOTIFICATION_PATHS } from '@tavo/contract/notifications';
import { ORDER_PATHS } from '@tavo/contract/orders';
import { PUSH_PATHS, riderPushStatusPath } from '@tavo/contract/push';
import { DAY_MS } from '@tavo/domain/park-time';
import { expect, it } from 'vitest';
import { U5_BOOKING } from '../../test-booking';
import { pushTo } from '../../telling/pushes';
import { openTestPark, WEDNESDAY_MORNING } from '../../test-park';

const RIDER = '9130000002';
const TECHNICIAN = '9130000003';
const MANAGER = '9130000004';
const OTHER_RIDER = '9130000009';

it('gives a token to the sign-in that registered it last, and ends it with that', async () => {
  const { as, control } = await openTestPark();
  // The manager registers the same token second, so it moves away from the rider.
  for (const phone of [RIDER, MANAGER]) {
    await as(phone)('POST', PUSH_PATHS.token, { token: 'one-phone' });
  }
  // The rider holds the token no longer, so this removal must leave the manager's alone.
  await as(RIDER)('DELETE', PUSH_PATHS.token, { token: 'one-phone' });
  expect(await control('pushTokens', { phone: RIDER })).toEqual([]);
  expect(await control('pushTokens', { phone: MANAGER })).toEqual(['one-phone']);
  await control('revoke', { phone: MANAGER });
  expect(await control('pushTokens', { phone: MANAGER })).toEqual([]);
});

it('tells of a booking and of each of its steps once', async () => {
  const { as, control } = await openTestPark();
  const { body: order } = await as(RIDER)('POST', ORDER_PATHS.mine, U5_BOOKING);
  // Three requests but two changes: the repeated in_progress must add no push.
  for (const status of ['in_progress', 'in_progress', 'done']) {
    await as(MANAGER)('POST', ORDER_PATHS.status(order.id), { status });
  }
  // The park may hold other pushes, so only those with this order's id are counted.
  const titles = async (phone: string) =>
    (await control('pushes', { phone })).flatMap(({ id, title }) => (id === order.id ? title : []));
  expect(await titles(MANAGER)).toEqual(['Новая бронь']);
  expect(await titles(TECHNICIAN)).toEqual([]);
  expect(await titles(RIDER)).toEqual(['Аренда оформлена', 'Заявка в работе']);
});

it("lets go only the caller's own notices of chats that are read or open", async () => {
  const { park, as } = await openTestPark();
  const message = (phone: string, path: string, isRead: boolean) => {
    const chat = { path, isRead: () => isRead };
    const push = { title: '', text: '', route: 'chat', chat } as const;
    return pushTo(park, [park.accounts.known(phone)], push)[0]?.pid;
  };
  // The first goes because its chat is read, the second because its chat is the open one, though
  // unread.
  const gone = [message(RIDER, '/support/messages', true), message(RIDER, '/me/chat', false)];
  // The first chat is neither read nor open; the second is both, but the notice belongs to another
  // rider.
  const kept = [message(RIDER, '/support/messages', false), message(OTHER_RIDER, '/me/chat', true)];
  const asked = { ids: [...gone, ...kept], openedChat: '/me/chat' };
  expect((await as(RIDER)('POST', PUSH_PATHS.chatDismissals, asked)).body.ids).toEqual(gone);
});

it('works out the last two weeks of a rider for those who may view riders', async () => {
  const { park, as, control } = await openTestPark();
  const path = riderPushStatusPath(park.accounts.rider(OTHER_RIDER).id);
  expect((await as(TECHNICIAN)('GET', path)).status).toBe(403);
  const seeded = (await as(MANAGER)('GET', path)).body;
  // The last confirmed reminder took seven minutes, which is 420 000 ms, and the self-check took
  // 4000 ms.
  expect(seeded).toMatchObject({ devices: 1, lastDelayMs: 420_000, lastTestDelayMs: 4000 });
  // The seeded reminders of three days and one day ago were never confirmed, and the earlier one
  // gives the date.
  expect(seeded.unconfirmedSince).toBe(WEDNESDAY_MORNING - 3 * DAY_MS);

  // By then the newest seeded push is 16 days old, outside the 14 days that count.
  await control('clock', { now: WEDNESDAY_MORNING + 15 * DAY_MS });
  expect((await as(MANAGER)('GET', path)).body).toMatchObject({ sent: 0, unconfirmed: 0 });
});

it("tells of a read only when it changed something, and takes nobody else's snapshot", async () => {
  const { as, listen } = await openTestPark();
  const heard = listen(RIDER, 'rider');
  const { snapshot } = (await as(RIDER)('GET', NOTIFICATION_PATHS.readSnapshot)).body;
  const read = (phone: string) => as(phone)('POST', NOTIFICATION_PATHS.read, { snapshot });
  // The snapshot was given to RIDER, so another rider's request with it is refused.
  expect((await read(OTHER_RIDER)).status).toBe(409);
  await read(RIDER);
  // The second read finds nothing left to mark, so the list of events below still holds a single
  // one.
  expect((await read(RIDER)).body).toEqual({ count: 0 });
  expect(heard()).toEqual(['notification.read']);
});
