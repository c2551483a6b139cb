/*
 * Runs real servers with one small bike route each and checks the contract from both sides through
 * injected requests. A request outside its schema must come back as a 400, while an answer outside
 * its schema must turn into a 500. The last cases check that a route with an incomplete schema
 * stops the server from starting at all.
 */
import { closed } from '@tavo/contract/schemas/common';
import type { FastifyReply } from 'fastify';
import { Type } from 'typebox';
import { afterEach, expect, it } from 'vitest';
import { createPark } from '../create-park';
import { Refusal } from './refusal';
import type { Routes } from '../area';
import { createServer } from './server';

/**
 * Serves as both the body and the 200 answer, so one valid bike passes in both directions and each
 * case spoils just one of them.
 */
const Bike = closed({
  title: Type.String({ maxLength: 8 }),
  wheels: Type.Integer({ minimum: 2 }),
  battery: Type.Optional(closed({ ah: Type.Integer() })),
});

type Answer = (reply: FastifyReply) => unknown;

const bikes =
  (answer: Answer): Routes =>
  (app) => {
    // The cast lets a case return what the declared answer forbids; without it the wrong answers
    // below wouldn't compile.
    const handler = async (_request: unknown, reply: FastifyReply) => answer(reply) as never;
    app.post('/bikes', { schema: { body: Bike, response: { 200: Bike } } }, handler);
    app.delete('/bikes', { schema: { response: { 200: Bike } } }, handler);
  };

const servers: { close(): Promise<unknown> }[] = [];
// `splice(0)` empties the list while handing over its servers, so no server is closed again after
// the next test.
afterEach(() => Promise.all(servers.splice(0).map((server) => server.close())));

/**
 * A server joins the list only once it has started; when `createServer` rejects, the error goes
 * straight to the test.
 */
async function serve(routes: Routes) {
  const server = await createServer(createPark({ areas: [{ routes: [routes] }] }));
  servers.push(server);
  return server;
}

const bike = { title: 'U5', wheels: 2 };

// `toMatchObject` also compares the length of arrays, so each case proves that exactly one field
// is named. The long title has 10 characters against a limit of 8, and the text '2' must not be
// turned into a number.
it.each([
  ['a field too many', { ...bike, colour: 'red' }, 'colour', 'not_allowed'],
  ['a number written as text', { ...bike, wheels: '2' }, 'wheels', 'invalid'],
  ['a missing field', { title: 'U5' }, 'wheels', 'required'],
  ['a text too long', { ...bike, title: 'U5 PRO MAX' }, 'title', 'too_long'],
  ['a fault further in', { ...bike, battery: { ah: 0.5 } }, 'battery.ah', 'invalid'],
])('refuses %s from the app, and names the field', async (_name, payload, field, code) => {
  const server = await serve(bikes(() => bike));
  const answer = await server.inject({ method: 'POST', url: '/api/bikes', payload });
  expect(answer.statusCode).toBe(400);
  expect(answer.json()).toMatchObject({ error: 'invalid', fields: [{ field, code }] });
});

// The query case sends a valid body, so its 400 can come from the query alone.
it.each([
  ['a listed record', 'POST', '/bikes', bike, 200],
  ['no body where none is declared', 'DELETE', '/bikes', undefined, 200],
  ['a body where none is declared', 'DELETE', '/bikes', bike, 400],
  ['a query where none is declared', 'POST', '/bikes?colour=red', bike, 400],
] as const)('takes or refuses %s', async (_name, method, path, payload, status) => {
  const server = await serve(bikes(() => bike));
  const answer = await server.inject({ method, url: `/api${path}`, payload });
  expect(answer.statusCode).toBe(status);
});

// The request is valid in each case, so the fault lies in the answer. A 201 fails even with a good
// bike, since only 200 is declared, and statuses from 400 up are held to the common error body
// instead of the route's own schema.
it.each<[string, Answer]>([
  ['a field too many', () => ({ ...bike, colour: 'red' })],
  ['a wrong type', () => ({ ...bike, wheels: '2' })],
  ['a missing field', () => ({ title: 'U5' })],
  ['a text', () => 'U5'],
  ['nothing', () => undefined],
  ['an undeclared status', (reply) => reply.status(201).send(bike)],
  ['a failure without a code', (reply) => reply.status(409).send({ reason: 'taken' })],
  ['a wait in fractions', () => Promise.reject(new Refusal(429, 'wait', { retryAfterSec: 0.5 }))],
])('fails rather than answer with %s', async (_name, given) => {
  const server = await serve(bikes(given));
  const answer = await server.inject({ method: 'POST', url: '/api/bikes', payload: bike });
  expect(answer.statusCode).toBe(500);
  expect(answer.json().message).toContain('breaks the contract');
});

it('answers an unknown call with a code that the app knows', async () => {
  const server = await serve(bikes(() => bike));
  const answer = await server.inject('/api/scooters');
  expect([answer.statusCode, answer.json()]).toEqual([404, { error: 'not_found' }]);
});

// The path has a parameter, so a schema with an answer but no `params` still fails. The empty
// schema lacks both, and the answer is checked first.
it.each([
  ['answer', {}],
  ['parameters', { response: { 200: Bike } }],
])('refuses to start with a call that declares no %s', async (missing, schema) => {
  const silent: Routes = (app) => app.get('/bikes/:id', { schema }, async () => bike);
  await expect(serve(silent)).rejects.toThrow(`declares no ${missing}`);
});
