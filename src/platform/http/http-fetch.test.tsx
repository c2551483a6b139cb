// @vitest-environment-options { "settings": { "fetch": { "disableSameOriginPolicy": true } } }
import { createServer, type RequestListener } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
// With its ending: the phone's half, not the browser's.
import { httpFetch } from './http-fetch.ts';

/**
 * Each test sets this before it calls. The server looks it up on every request, so it needs no
 * handler of its own.
 */
let answer: RequestListener;
const server = createServer((incoming, response) => answer(incoming, response));

// Only `setTimeout` is frozen and nothing moves it on, so an answer that waited for it would never
// arrive.
beforeEach(() => {
  // Android runs no timers in the background.
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  // Port 0 lets the system choose a free one, which `call` reads back from the server.
  return new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
});
afterEach(async () => {
  vi.useRealTimers();
  // `close` waits for open connections, and a test may leave one unanswered, so they are cut
  // first.
  server.closeAllConnections();
  await new Promise((resolve) => server.close(resolve));
});

/**
 * The default signal never aborts. The body isn't ASCII, so its encoding is tested along the way.
 */
function call(signal = new AbortController().signal) {
  const { port } = server.address() as AddressInfo;
  const url = `http://127.0.0.1:${port}/`;
  return httpFetch(url, { method: 'POST', headers: { accept: 'text/plain' }, body: 'мир', signal });
}

it('brings a whole answer', async () => {
  answer = async (incoming, response) => {
    const { method, headers } = incoming;
    const sent = Buffer.concat(await incoming.toArray());
    response.writeHead(201).end(`${method} ${headers.accept} ${sent}`);
  };
  const response = await call();
  expect(response).toMatchObject({ status: 201, ok: true });
  expect(await response.text()).toBe('POST text/plain мир');
});

// Announces 100 bytes, sends 12 and cuts the connection. Those 12 are valid JSON, so a parser
// would not notice the loss.
it('takes no part of a body for the whole', async () => {
  answer = (_, response) => {
    response.writeHead(200, { 'content-length': 100 });
    response.write('{"items":[]}', () => response.destroy());
  };
  await expect(call().then((response) => response.text())).rejects.toThrow();
});

it('ends with its caller', async () => {
  const caller = new AbortController();
  // Aborts once the request has reached the server, which then never answers: only the abort can
  // end the call.
  answer = () => caller.abort();
  await expect(call(caller.signal)).rejects.toThrow();
});
