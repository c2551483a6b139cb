/*
 * Runs the API client against a real HTTP server on the loopback address, so that broken and
 * stalled transfers are real ones. Each test puts its own listener in `answer` and then calls
 * `request`; the server, the client and a new network status are set up before each test. Most
 * checks look at two results: what the caller gets and whether `reach` still says online.
 */
import { createServer, type IncomingMessage, type RequestListener } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { createApiClient, REQUEST_TIMEOUT_MS, type Request } from './api-client';
import { ApiError } from './api-error';
import { createNetworkStatus } from './network-status';

let answer: RequestListener;
/**
 * The arrow reads `answer` at each call, so a test can replace the listener while the server runs.
 */
const server = createServer((incoming, response) => answer(incoming, response));

const setClock = vi.fn();
const clock = { ask: () => setClock };
let request: Request;
let reach: ReturnType<typeof createNetworkStatus>;

/**
 * Needs a listening server, since the port is known only then. Without a `transport` the client
 * falls back to its default fetch.
 */
function createClient(transport?: typeof fetch) {
  const { port } = server.address() as AddressInfo;
  return createApiClient({ baseUrl: `http://127.0.0.1:${port}`, reach, clock, fetch: transport });
}

beforeEach(async () => {
  // Port 0 lets the system pick a free one.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  reach = createNetworkStatus();
  request = createClient();
});

afterEach(async () => {
  vi.useRealTimers();
  // Some tests leave an answer unfinished, and `close` would wait for its connection.
  server.closeAllConnections();
  await new Promise((resolve) => server.close(resolve));
});

/**
 * Turns a rejection into a value to compare. If the call succeeds, `unreachable` throws in the
 * first handler, which the second doesn't catch, so the test fails.
 */
const failureOf = (call: Promise<unknown>) =>
  call.then(
    () => expect.unreachable('the call succeeded'),
    (error: unknown) => error,
  );

async function textOf(incoming: IncomingMessage) {
  let text = '';
  for await (const chunk of incoming) text += String(chunk);
  return text;
}

/** Answers each call with what arrived. */
const echo: RequestListener = (incoming, response) => {
  void textOf(incoming).then((body) => {
    const { accept, authorization, 'content-type': contentType } = incoming.headers;
    response.end(
      JSON.stringify({ method: incoming.method, body, contentType, accept, authorization }),
    );
  });
};

// Each row names only the fields that matter to it. With `raw` beside a body, both the data and
// the content type of `raw` win.
test.each([
  ['nothing to send', {}, { method: 'GET', body: '' }],
  ['a body', { body: { a: 1 } }, { method: 'POST', body: '{"a":1}' }],
  ['a deletion with a body', { method: 'DELETE', body: [1] }, { method: 'DELETE', body: '[1]' }],
  [
    'raw data beside a body',
    { body: {}, raw: { data: 'x', contentType: 'image/jpeg' } },
    { method: 'POST', body: 'x', contentType: 'image/jpeg' },
  ],
  ['a token', { accessToken: 'abc' }, { authorization: 'Bearer abc', accept: 'application/json' }],
] as const)('sends %s', async (_, options, expected) => {
  answer = echo;
  const sent = await request('/any', options);
  expect(sent).toMatchObject(expected);
});

describe('an answer', () => {
  // Without `keys`, a 204 isn't read and gives undefined, while an empty text gives null.
  test.each([
    [204, '', undefined],
    [200, '', null],
    [201, '{"ok":true}', { ok: true }],
  ])('%i with body %j', async (status, body, expected) => {
    answer = (_, response) => void response.writeHead(status).end(body);
    expect(await request('/any')).toEqual(expected);
  });

  const record = { keys: ['id', 'note'] };
  const list = { keys: { each: ['id'] } };
  const union = { keys: { oneOf: [['token', 'role'], ['ticket']] } };
  const ask = (options: object) => request('/any', options);

  test.each([
    [record, '{"id":"a","note":null}'],
    [list, '[]'],
    [list, '[{"id":"a"}]'],
    [union, '{"ticket":"t"}'],
    [{ ...record, mayBeEmpty: true }, 'null'],
  ])('asked for by %j may be %s', async (options, body) => {
    answer = (_, response) => void response.end(body);
    expect(await ask(options)).toEqual(JSON.parse(body));
  });

  // These are all 2xx answers that came whole, so the caller sees a network failure while `reach`
  // stays online: the answer is reported before its shape is checked. The last row shows that
  // `mayBeEmpty` excuses null but not a record without its keys.
  test.each([
    [{}, 'ok'],
    [record, ''],
    [record, 'null'],
    [record, '{"id":"a"}'],
    [{ keys: [] }, '[]'],
    [list, '{}'],
    [list, '[{"id":"a"},null]'],
    [union, '{"token":"t"}'],
    [{ ...record, mayBeEmpty: true }, '{}'],
  ])('asked for by %j is none when it is %j', async (options, body) => {
    answer = (_, response) => void response.end(body);
    expect(await failureOf(ask(options))).toEqual(new ApiError(0, 'network'));
    expect(reach.store.getState()).toEqual({ online: true });
  });

  test('of failure says why, and shows that the server is there', async () => {
    // Starts offline, so that online at the end can only come from the 429.
    reach.reportNetworkError();
    // A message of 301 characters is over the limit of 300 and is dropped, but its field stays. An
    // entry without a code, or one that is null, is left out.
    const fields = [
      { field: 'name', code: 'too_long', message: 'x'.repeat(301) },
      { field: 'phone', code: 'invalid', message: 'x'.repeat(300), extra: 1 },
      { field: 'email' },
      null,
    ];
    const body = { error: 'cooldown', retryAfterSec: 42, message: 'Подождите', fields };
    answer = (_, response) => void response.writeHead(429).end(JSON.stringify(body));

    expect(await failureOf(request('/any'))).toMatchObject({
      status: 429,
      code: 'cooldown',
      retryAfterSec: 42,
      detail: 'Подождите',
      fields: [
        { field: 'name', code: 'too_long' },
        { field: 'phone', code: 'invalid', message: 'x'.repeat(300) },
      ],
    });
    expect(reach.store.getState()).toEqual({ online: true });
  });

  test('of failure without a readable reason keeps its status', async () => {
    answer = (_, response) => {
      // Promises 100 bytes and sends fewer, so reading the body fails after the status has
      // arrived. For a failure status the client then goes on without a body.
      response.writeHead(503, { 'content-length': 100 }).write('{"error":');
      setTimeout(() => response.destroy(), 20);
    };
    const failure = await failureOf(request('/any'));
    expect(failure).toEqual(new ApiError(503, 'unknown'));
    expect(reach.store.getState().online).toBe(true);
  });
});

describe('no whole answer counts as no network', () => {
  // None of the 401 bodies has an `error` in the form of a park code, which begins with a small
  // letter, so none may end the sign-in. The line break before the page shows that the text is
  // trimmed before its first character is looked at.
  test.each([
    ['refuses', (_, response) => response.destroy()],
    [
      'is behind a sign-in to the network',
      (_, response) => void response.end('\n<!doctype html><h1>Войдите в сеть</h1>'),
    ],
    ...[
      '<html>Authorization Required</html>',
      'Unauthorized',
      '',
      '{"message":"Unauthorized"}',
      '{"statusCode":401,"error":"Unauthorized"}',
    ].map((body): [string, RequestListener] => [
      `is behind a gateway whose own 401 says ${JSON.stringify(body)}`,
      (_, response) => void response.writeHead(401).end(body),
    ]),
    [
      'breaks off',
      (_, response) => {
        // The 12 bytes sent are valid JSON by themselves, but 100 were promised, so the answer is
        // not whole.
        response.writeHead(200, { 'content-length': 100 }).write('{"items":[]}');
        setTimeout(() => response.destroy(), 20);
      },
    ],
  ] satisfies [string, RequestListener][])('when the server %s', async (_, listener) => {
    answer = listener;
    expect(await failureOf(request('/any'))).toEqual(new ApiError(0, 'network'));
    expect(reach.store.getState()).toEqual({ online: false });
  });

  test.each([
    ['before the headers', false, () => {}],
    ['within the body', true, (_, response) => void response.writeHead(200).write('{"items":')],
  ] satisfies [string, boolean, RequestListener][])(
    'when it stalls %s',
    async (_, sendsHeaders, listener) => {
      // Set when the call has reached the stage under test: the request's arrival at the server,
      // or the return of `fetch` with the headers.
      let isUnderWay = false;
      const noteProgress = () => (isUnderWay = true);
      answer = (incoming, response) => {
        listener(incoming, response);
        if (!sendsHeaders) noteProgress();
      };
      // Only these two are faked, so that sockets and `setImmediate` go on working. It comes
      // before the call, whose time limit must run on the faked timers.
      vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
      const stalled = createClient(async (...sent) => {
        const response = await fetch(...sent);
        noteProgress();
        return response;
      });
      const failure = failureOf(stalled('/any'));
      // Lets real network events through until the stall is reached; only then is the time moved.
      while (!isUnderWay) await new Promise((resolve) => setImmediate(resolve));

      // At 14,999 ms nothing has been reported; one more millisecond reaches the limit, also while
      // a body is being read.
      vi.advanceTimersByTime(REQUEST_TIMEOUT_MS - 1);
      expect(reach.store.getState().online).toBe(true);
      vi.advanceTimersByTime(1);
      expect(await failure).toEqual(new ApiError(0, 'network'));
      expect(reach.store.getState()).toEqual({ online: false });
    },
  );
});

// The page fails while it is read, and the portal's JSON lacks `id`, so both end before the clock
// is set.
test('only a record of the park sets the clock', async () => {
  const bodies = ['<html>Войдите в сеть</html>', '{"login":"http://portal"}', '{"id":"a"}'];
  const heard = [];
  for (const body of bodies) {
    // The mock is shared, so it is cleared to count the calls for one body.
    setClock.mockClear();
    answer = (_, response) => void response.end(body);
    await request<{ id: string }>('/any', { keys: ['id'] }).catch(() => {});
    heard.push(setClock.mock.calls.length);
  }
  expect(heard).toEqual([0, 0, 1]);
});

test('a caller who cancels gets the cancellation, and the network stays as it was', async () => {
  const caller = new AbortController();
  answer = (_, response) => {
    response.writeHead(200).write('{');
    // Cancels from within the server's handler, when the request has arrived and its answer can't
    // be whole.
    caller.abort();
  };
  expect(await failureOf(request('/any', { signal: caller.signal }))).toMatchObject({
    name: 'AbortError',
  });
  // The signal is already aborted here, so the client throws its own error before it fetches.
  expect(await failureOf(request('/any', { signal: caller.signal }))).toEqual(
    new Error('request cancelled'),
  );
  expect(reach.store.getState()).toEqual({ online: true });
});

// This failure is thrown before any exchange, so `reach` isn't told of it.
test('a build without a server says so', async () => {
  const failure = await failureOf(createApiClient({ baseUrl: '', reach })('/any'));
  expect(failure).toEqual(new ApiError(0, 'no_server'));
  expect(reach.store.getState().online).toBe(true);
});
