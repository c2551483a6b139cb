/*
 * Drives the live channel by hand through its whole life: connecting, open, waiting and idle.
 * `createChannel` signs a user in, starts the channel and records the streams, timers and events,
 * so a test plays the server by calling a stream's handlers and plays time by running a recorded
 * timer. Token calls and refusals settle in promises, hence the `settled()` after most steps.
 */
import { expect, test, vi } from 'vitest';
import { REQUEST_TIMEOUT_MS } from '../http/api-client';
import { ApiError } from '../http/api-error';
import { createNetworkStatus } from '../http/network-status';
import { createTestSession, pairOf, settled } from '../session/session-testing';
import { eventId } from './event-id';
import { createLiveChannel, REOPEN_GAP_MS, type StreamHandlers } from './live-channel';

/** A channel of a signed-in user, with streams and pauses in the test's hands. */
async function createChannel() {
  const { session, server, clock, signIn } = createTestSession();
  await signIn(pairOf('old', clock.now + 900_000));
  const streams: (StreamHandlers & { url: string; token: string; closed: boolean })[] = [];
  const pauses: { ms: number; run: () => void; cancelled: boolean }[] = [];
  const deadlines: typeof pauses = [];
  const network = createNetworkStatus();
  const events: [string, string | null][] = [];
  const onLost = vi.fn();
  // Calls to `authorized` that have not settled yet; a stop must bring this back to 0.
  const callsUnderWay = { count: 0 };

  const channel = createLiveChannel({
    baseUrl: 'https://park.example/',
    open(url, token, handlers) {
      const stream = { ...handlers, url, token, closed: false };
      streams.push(stream);
      return { close: () => (stream.closed = true) };
    },
    authorized: (call) => {
      callsUnderWay.count += 1;
      return session.authorized(call).finally(() => (callsUnderWay.count -= 1));
    },
    onEvent(type, id) {
      events.push([type, id]);
      // As `ready` is being told, this may call `reopen` at once through `onReconnect`, which the
      // channel has to ignore.
      if (type === 'ready') network.reportOk();
    },
    onLost,
    schedule(run, ms) {
      const pause = { ms, run, cancelled: false };
      // Timers are told apart by their length alone: the wait for `ready` goes to `deadlines`,
      // while retry pauses and the reopen gap share `pauses`.
      (ms === REQUEST_TIMEOUT_MS ? deadlines : pauses).push(pause);
      // Cancelling only leaves a mark, so a test can see it; `run` would still work.
      return () => (pause.cancelled = true);
    },
  });
  network.onReconnect(channel.reopen);
  // A function, because each attempt adds a stream and the latest one is wanted.
  const stream = () => streams.at(-1)!;
  const nextAttempt = async () => {
    pauses.at(-1)!.run();
    await settled();
  };
  channel.start('/me/events');
  await settled();
  return {
    channel,
    session,
    server,
    clock,
    streams,
    stream,
    pauses,
    deadlines,
    network,
    nextAttempt,
    events,
    onLost,
    callsUnderWay,
  };
}

test('tries again after 1, 3, 10 and then every 30 seconds, from the start once it was open', async () => {
  const { channel, stream, pauses, nextAttempt, onLost } = await createChannel();
  // None of these five attempts reaches `ready`, so the failure count climbs from 0 to 4 and the
  // last two pauses are both 30 seconds.
  for (let failure = 0; failure < 5; failure++) {
    expect(channel.state()).toBe('connecting');
    stream().onError(failure % 2 ? 503 : null);
    await settled();
    expect([channel.state(), stream().closed]).toEqual(['waiting', true]);
    expect(onLost).toHaveBeenCalledTimes(failure + 1);
    await nextAttempt();
  }
  stream().onEvent('ready', null);
  expect(channel.state()).toBe('open');
  // `ready` has set the count back to 0, so this sixth loss waits 1 second. An open stream is lost
  // without a promise in between, so nothing has to settle first.
  stream().onError(null);
  expect(onLost).toHaveBeenCalledTimes(6);
  expect(pauses.map(({ ms }) => ms)).toEqual([1000, 3000, 10_000, 30_000, 30_000, 1000]);
});

// Both refusals reach `authorized` as a 401, which makes it refresh and call again within the same
// attempt, so no pause is planned.
test.each([401, 403])('a token refused with %d is replaced at once', async (status) => {
  const { channel, server, clock, streams, stream, pauses } = await createChannel();
  stream().onError(status);
  await settled();
  await server.answer('refresh', pairOf('new', clock.now + 900_000));
  stream().onEvent('ready', null);
  expect(streams.map(({ token, closed }) => [token, closed])).toEqual([
    ['access-old', true],
    ['access-new', false],
  ]);
  expect(stream().url).toBe('https://park.example/me/events');
  expect([channel.state(), pauses.length]).toEqual(['open', 0]);
});

test('a 403 that a new token does not mend costs no further token until a stream opens', async () => {
  const { server, clock, stream, streams, pauses, nextAttempt } = await createChannel();
  const refuse = () => {
    stream().onError(403);
    return settled();
  };
  await refuse();
  await server.answer('refresh', pairOf('new', clock.now + 900_000));
  // The renewed token is refused too, so this 403 counts as a plain failure and plans the pause of
  // 1 second. The third one, after that pause, plans 3 seconds and again asks for no token.
  await refuse();
  await nextAttempt();
  await refuse();
  expect(streams.map(({ token }) => token)).toEqual(['access-old', 'access-new', 'access-new']);
  expect(pauses.map(({ ms }) => ms)).toEqual([1000, 3000]);
});

test('nothing of a stopped stream comes through, and nothing waits for it', async () => {
  const { channel, stream, streams, events, pauses, callsUnderWay } = await createChannel();
  stream().onEvent('order.updated', 'early');
  channel.stop();
  // The stop has raised the generation, so the handlers of the old stream drop this event and the
  // error after it.
  stream().onEvent('order.updated', 'late');
  stream().onError(500);
  await settled();
  expect(events).toEqual([['order.updated', 'early']]);
  expect([stream().closed, pauses.length, channel.state()]).toEqual([true, 0, 'idle']);

  channel.start('/admin/events');
  // The stop comes before the token call has got as far as opening, so no second stream may appear
  // and the call must still end.
  channel.stop();
  await settled();
  expect(streams).toHaveLength(1);
  expect(callsUnderWay.count).toBe(0);
});

test('a start on the same path leaves a planned attempt alone, on another one replaces it', async () => {
  const { channel, stream, streams, pauses } = await createChannel();
  stream().onError(500);
  await settled();
  // The channel is waiting, not idle, and the path is the same, so the start returns early.
  channel.start('/me/events');
  expect([pauses.length, pauses[0]?.cancelled, streams.length]).toEqual([1, false, 1]);
  channel.start('/admin/events');
  await settled();
  expect([pauses[0]?.cancelled, stream().url]).toEqual([true, 'https://park.example/admin/events']);
});

test('keeps trying when no token can be had', async () => {
  const { channel, server, clock, stream, pauses, nextAttempt } = await createChannel();
  stream().onEvent('ready', null);
  // The clock reaches the time the old pair was given, so the next attempt needs a refresh, which
  // then fails.
  clock.now += 900_000;
  stream().onError(null);
  await nextAttempt();
  await server.fail('refresh', new ApiError(0, 'network'));
  expect(pauses.map(({ ms }) => ms)).toEqual([1000, 3000]);
  expect(channel.state()).toBe('waiting');
});

test('a stream that never says `ready` has failed', async () => {
  const { channel, stream, pauses, deadlines, nextAttempt } = await createChannel();
  // Running the deadline stands for a server that accepts the stream and stays silent.
  deadlines[0]!.run();
  await settled();
  expect([channel.state(), stream().closed, pauses[0]?.ms]).toEqual(['waiting', true, 1000]);

  await nextAttempt();
  stream().onEvent('ready', null);
  expect(deadlines[1]?.cancelled).toBe(true);
});

test('opens anew when the network is back, unless its own `ready` said so', async () => {
  const { channel, network, stream, streams, pauses } = await createChannel();
  const comeBack = () => {
    network.reportNetworkError();
    // Each call moves the mocked time 5 seconds further on, as it starts from the value mocked
    // before.
    vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 5000);
    network.reportOk();
    return settled();
  };
  stream().onError(null);
  await settled();
  // The channel is still waiting here, so the reopening cancels the pause and starts no gap.
  await comeBack();
  expect([pauses[0]?.cancelled, streams.length]).toEqual([true, 2]);

  // Now the stream's own `ready` reports the network as back, and the stream must survive that.
  network.reportNetworkError();
  stream().onEvent('ready', null);
  await settled();
  expect([channel.state(), streams.length]).toEqual(['open', 2]);

  // The stream is open this time, so it is replaced and the gap of 20 seconds begins.
  await comeBack();
  expect(streams.map(({ closed }) => closed)).toEqual([true, true, false]);

  // A network that flaps with each `ready` gets no storm of streams.
  stream().onEvent('ready', null);
  // Within the gap both returns only note that a reopening is due; one new stream follows when the
  // gap ends.
  await comeBack();
  await comeBack();
  expect(streams).toHaveLength(3);
  pauses.find(({ ms }) => ms === REOPEN_GAP_MS)!.run();
  await settled();
  expect(streams).toHaveLength(4);

  // A stop clears the path, so the network's return finds nothing to reopen.
  channel.stop();
  await comeBack();
  expect([channel.state(), streams.length]).toEqual(['idle', 4]);
});

// `null`, as text or as a missing value, fails on destructuring and ends in the same `catch` as
// text that isn't JSON.
test.each([
  ['{"id":"5"}', '5'],
  ['{"id":5}', null],
  ['{}', null],
  ['null', null],
  ['later', null],
  [null, null],
])('the data %j name the record %j', (data, id) => {
  expect(eventId(data)).toBe(id);
});
