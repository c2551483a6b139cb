/*
 * Starts servers with one small area and sends them requests through `inject`, to see how the
 * contract is held on both sides. In `bikes`, PUT stores an answer and POST returns it whatever
 * the body was, so a test can spoil one side and keep the other valid. A bad body gives 400, a bad
 * answer 500.
 */
import { closed } from '@tavo/contract/schemas/common';
import { Type } from 'typebox';
import { afterEach, expect, it } from 'vitest';
import { createPark } from './create-park';
import { type Area, createServer } from './server';

const Bike = closed({ title: Type.String(), wheels: Type.Integer({ minimum: 2 }) });

/** Answers with whatever the caller asks for in `answer`. */
const bikes: Area = (app) => {
  let answer: unknown;
  app.put('/answer', { schema: { body: Type.Any(), response: { 200: closed({}) } } }, async (r) => {
    answer = r.body;
    return {};
  });
  // The cast lets an answer of the wrong shape past the compiler, so that it is caught at run
  // time.
  app.post(
    '/bikes',
    { schema: { body: Bike, response: { 200: Bike } } },
    async () => answer as never,
  );
};

const servers: { close(): Promise<unknown> }[] = [];
// `splice(0)` empties the list while handing its servers over, so a later test doesn't close them
// again.
afterEach(() => Promise.all(servers.splice(0).map((server) => server.close())));

async function serve(area: Area) {
  const server = await createServer(createPark(), { areas: [area] });
  servers.push(server);
  return server;
}

const bike = { title: 'U5', wheels: 2 };

it.each([
  ['a listed record', bike, 200],
  ['a field too many', { ...bike, colour: 'red' }, 400],
  ['a number written as text', { ...bike, wheels: '2' }, 400],
  ['a missing field', { title: 'U5' }, 400],
])('takes or refuses %s from the app', async (_name, payload, status) => {
  const server = await serve(bikes);
  // The stored answer is valid, which leaves the payload as the only reason for a refusal.
  await server.inject({ method: 'PUT', url: '/api/answer', payload: bike });
  const answer = await server.inject({ method: 'POST', url: '/api/bikes', payload });
  expect(answer.statusCode).toBe(status);
  if (status === 400) expect(answer.json()).toMatchObject({ error: 'invalid_request' });
});

it.each([
  ['a field too many', { ...bike, colour: 'red' }],
  ['a wrong type', { ...bike, wheels: '2' }],
  ['a missing field', { title: 'U5' }],
])('fails rather than answer with %s', async (_name, given) => {
  const server = await serve(bikes);
  await server.inject({ method: 'PUT', url: '/api/answer', payload: given });
  const answer = await server.inject({ method: 'POST', url: '/api/bikes', payload: bike });
  expect(answer.statusCode).toBe(500);
});

it('refuses to start with a call that declares no answer', async () => {
  // `createServer` rejects before `serve` lists the server, so nothing is left to close.
  await expect(serve((app) => app.get('/silent', async () => 'anything'))).rejects.toThrow(
    'declares no answer',
  );
});
