/*
 * Checks who may listen to the event streams, what they hear and when a stream ends. The tests
 * that read or count streams listen on a real port, because a stream has to stay open while the
 * park goes on sending; the test of refusals needs only plain requests. Streams are closed from
 * the park's side, by a cut, a logout or a change of role.
 */
import { AUTH_PATHS } from '@tavo/contract/auth';
import { ADMIN_PATHS } from '@tavo/contract/staff';
import { TICKET_PATHS } from '@tavo/contract/tickets';
import { expect, it, onTestFinished } from 'vitest';
import { MANAGER } from '../../cast/staff';
import { openTestPark } from '../../test-park';
import { createPark } from '../../create-park';
import { toRider, toStaff } from '../../telling/events';
import { createServer } from '../../server/server';

it('streams `ready`, then the events meant for the listener, and none after a cut', async () => {
  const park = createPark();
  const server = await createServer(park);
  onTestFinished(() => server.close());
  const address = await server.listen({ port: 0, host: '127.0.0.1' });
  const account = park.accounts.open('9130000001');
  // fetch resolves once the headers are in, so the stream is open before the first event below is
  // sent.
  const stream = await fetch(`${address}/api/me/events`, {
    headers: { authorization: `Bearer ${park.sessions.signIn(account).accessToken}` },
  });

  park.events.send(toStaff, 'order.created');
  park.events.send(toRider('somebody else'), 'sos.updated');
  park.events.send(toRider(account.id), 'order.updated', { id: '7' });
  // Ends the response as well, without which stream.text() below would wait for an end that never
  // comes.
  park.events.cut();
  park.events.send(toRider(account.id), 'rider.updated');

  // Of the four events sent, one is left: the first is for staff, the second for another account,
  // and the last comes after the cut.
  expect((await stream.text()).match(/^(event|data): .*/gm)).toEqual([
    'event: ready',
    'data: {}',
    'event: order.updated',
    'data: {"id":"7"}',
  ]);
});

it("keeps riders out of the staff's calls, and staff who look at the app as one", async () => {
  const { as } = await openTestPark();
  for (const path of ['/admin/events', TICKET_PATHS.staff, ADMIN_PATHS.me]) {
    // The second number belongs to staff seen as a rider. It is refused here and let in below
    // after switching its view to manager, so the role in view decides, not the account alone.
    for (const phone of ['9130000002', '9130000006']) {
      expect([path, (await as(phone)('GET', path)).status]).toEqual([path, 403]);
    }
  }
  await as('9130000006')('POST', AUTH_PATHS.viewRole, { role: 'manager' });
  expect((await as('9130000006')('GET', TICKET_PATHS.staff)).status).toBe(200);
});

it('ends the stream of a sign-in that ends, and the staff stream of who turns rider', async () => {
  const { park, server, as } = await openTestPark();
  const address = await server.listen({ port: 0, host: '127.0.0.1' });
  async function device() {
    const pair = park.sessions.signIn(park.accounts.staff(MANAGER));
    const headers = { authorization: `Bearer ${pair.accessToken}` };
    return { ...pair, stream: await fetch(`${address}/api/admin/events`, { headers }) };
  }
  // Two sign-ins of one manager, each with its own stream. Only the first one's refresh token is
  // kept, for the logout.
  const [{ refreshToken }] = [await device(), await device()];

  await as(MANAGER)('POST', AUTH_PATHS.logout, { refreshToken });
  // From two streams to one: a logout ends the stream of its own sign-in and spares the other.
  expect(park.events.count()).toBe(1);
  await as(MANAGER)('POST', AUTH_PATHS.viewRole, { role: 'rider' });
  // The second sign-in was not logged out; its staff stream ends because the account has turned
  // rider.
  expect(park.events.count()).toBe(0);
});
