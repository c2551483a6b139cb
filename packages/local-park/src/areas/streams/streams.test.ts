import { expect, it, onTestFinished } from 'vitest';
import { createPark } from '../../create-park';
import { toRider, toStaff } from '../../telling/events';
import { createServer } from '../../server/server';

it('streams `ready`, then the events meant for the listener, and none after a cut', async () => {
  const park = createPark();
  const server = await createServer(park);
  onTestFinished(() => server.close());
  const address = await server.listen({ port: 0, host: '127.0.0.1' });
  const account = park.accounts.open('9130000001');
  const stream = await fetch(`${address}/api/me/events`, {
    headers: { authorization: `Bearer ${park.sessions.signIn(account).accessToken}` },
  });

  park.events.send(toStaff, 'order.created');
  park.events.send(toRider('somebody else'), 'sos.updated');
  park.events.send(toRider(account.id), 'order.updated', { id: '7' });
  park.events.cut();
  park.events.send(toRider(account.id), 'rider.updated');

  expect((await stream.text()).match(/^(event|data): .*/gm)).toEqual([
    'event: ready',
    'data: {}',
    'event: order.updated',
    'data: {"id":"7"}',
  ]);
});

it("keeps riders out of the staff's stream", async () => {
  const park = createPark();
  const server = await createServer(park);
  const { accessToken } = park.sessions.signIn(park.accounts.open('9130000001'));
  const headers = { authorization: `Bearer ${accessToken}` };
  expect((await server.inject({ url: '/api/admin/events', headers })).statusCode).toBe(403);
});
