/*
 * Runs `privateRequest` against a real HTTP server on the loopback interface. The server hands
 * each request to `answer`, which a test must set before it asks, so these tests share state and
 * can't run side by side. The module is imported only once the port is known, because it reads its
 * base address from the mocked config.
 */
import { createServer, type RequestListener } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { binaryAnswerOf } from '@/platform/http/binary-answer';
import { ApiError } from './api-error';
import { dataUrlOf } from './data-url';
import type { privateRequest as PrivateRequest, PrivateRequestOptions } from './private-request';

let answer: RequestListener;
const server = createServer((incoming, response) => answer(incoming, response));
let privateRequest: typeof PrivateRequest;

beforeAll(async () => {
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const { port } = server.address() as AddressInfo;
  // A copy of the module loaded earlier would keep the real config, so the registry is emptied
  // before the import below.
  vi.resetModules();
  vi.doMock('@/config', () => ({ API_URL: `http://127.0.0.1:${port}` }));
  ({ privateRequest } = await import('./private-request'));
});

afterAll(() => {
  vi.doUnmock('@/config');
  vi.resetModules();
  // Connections kept alive would otherwise hold up the end of the server.
  server.closeAllConnections();
  server.close();
});

const ask = (path: string, raw?: PrivateRequestOptions['raw']) =>
  privateRequest(path, {
    raw,
    accessToken: 'abc',
    failureCode: (status) => `photo_${status}`,
    signal: new AbortController().signal,
  });

test('a photo comes whole to who shows the token', async () => {
  // The pattern repeats after 251 bytes, which divides no power of two, so a lost or swapped chunk
  // of such a size would show.
  const photo = Buffer.from(Array.from({ length: 300_000 }, (_, index) => index % 251));
  answer = ({ headers }, response) => {
    const status = headers.authorization === 'Bearer abc' ? 200 : 401;
    // The odd case, space and parameter must be gone from `mediaType`, which is expected as plain
    // `image/jpeg`.
    response.writeHead(status, { 'content-type': 'Image/JPEG ; q=1' }).end(photo);
  };
  const { bytes, mediaType } = await ask('/photo');
  expect(dataUrlOf(await bytes(), mediaType)).toBe(
    `data:image/jpeg;base64,${photo.toString('base64')}`,
  );
});

test('a refusal keeps its status, and the token goes to no other address', async () => {
  const reached: unknown[] = [];
  answer = ({ url }, response) => {
    reached.push(url);
    // Both answers carry `location`, so a redirect that was followed would leave `/elsewhere` in
    // `reached`.
    response.writeHead(url === '/moved' ? 302 : 401, { location: '/elsewhere' }).end();
  };
  await expect(ask('/photo')).rejects.toMatchObject({ status: 401, code: 'photo_401' });
  await expect(ask('/moved')).rejects.toThrow();
  // Joined to the base address, a leading `@` would turn the real host and port into user info and
  // the rest into the host.
  await expect(ask('@evil.example/')).rejects.toThrow('no_server');
  await expect(ask('//evil.example/')).rejects.toThrow('no_server');
  expect(reached).toEqual(['/photo', '/moved']);
});

test.each([
  [200, 'application/json; charset=utf-8', '{"id":"a"}', true],
  [204, '', '', true],
  [200, 'text/html', '<h1>Войдите в сеть</h1>', false],
  [200, '', '<h1>Войдите в сеть</h1>', false],
])('a photo answered with %i, %j and %j has been sent: %s', async (status, type, body, isSent) => {
  answer = (incoming, response) => {
    incoming.resume();
    response.writeHead(status, type ? { 'content-type': type } : {}).end(body);
  };
  const photo = { data: new Uint8Array([1, 2]), contentType: 'application/octet-stream' };
  // The error becomes the outcome, so both kinds of row can be checked below.
  const outcome = await ask('/photo', photo).catch((error: unknown) => error);
  if (isSent) expect(outcome).toMatchObject({ ok: true });
  else expect(outcome).toEqual(new ApiError(0, 'network'));
});

test('a body shorter than announced has broken off', async () => {
  // `half` has 4 bytes where 8 are announced.
  const broken = new Response('half', { headers: { 'content-length': '8' } });
  await expect(binaryAnswerOf(broken).bytes()).rejects.toThrow('broke off');
});
