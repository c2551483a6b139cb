/*
 * Follows a login from the phone number to the sign-in, by code, password or call-in, against the
 * server and storage of createTestSession. The tests watch the flow in the store, which says what
 * step the user is at, and its saved copy in pending, which brings that step back after a restart.
 * Requests hang until a test answers them, so an answer can be made to arrive after its attempt
 * was replaced or given up.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { ApiError } from '../http/api-error';
import { createTestSession, pairOf, settled } from './session-testing';

const PHONE = '9130000000';
const UNAUTHORIZED = new ApiError(401, 'unauthorized');
const NO_ANSWER = new ApiError(0, 'network');
const SMS = { channel: 'sms', expiresInSec: 300, resendInSec: 60 };
const CALL = { checkId: 'check', callTo: '78005553535', expiresInSec: 300 };

beforeEach(() => {
  // The checks of a call-in run on an interval, so that is what the tests drive; setTimeout stays
  // real.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
});
afterEach(() => {
  vi.useRealTimers();
});

async function createSignedOut(...parameters: Parameters<typeof createTestSession>) {
  const test = createTestSession(...parameters);
  // With no token stored, the start ends signed out without asking the server, so it can be
  // awaited.
  await test.session.bootstrap();
  return { ...test, flow: () => test.session.store.getState().flow };
}

async function callInStarted() {
  const test = await createSignedOut();
  void test.session.startCallIn(PHONE);
  await settled();
  await test.server.answer('callIn', CALL);
  const handlers = { onDone: vi.fn(), onError: vi.fn() };
  // Replaced by the check that pollCallIn hands to its third argument, so a test can ask for a
  // check outside the interval.
  let resume = () => {};
  const stop = test.session.pollCallIn('check', handlers, (check) => {
    resume = check;
    return () => {};
  });
  const tick = async () => {
    // One full interval between two checks.
    vi.advanceTimersByTime(3000);
    await settled();
  };
  return { ...test, handlers, stop, tick, resume: () => resume() };
}

describe('a code', () => {
  test('that an older attempt asked for changes nothing', async () => {
    const { session, server, flow } = await createSignedOut();
    const late = session.requestLoginCode(PHONE);
    await settled();
    const attempt = session.beginLoginAttempt();
    // Attached before the answer is given, so the rejection is already handled when it comes.
    const refused = expect(late).rejects.toEqual(UNAUTHORIZED);
    await server.answer('requestCode', SMS);
    await refused;
    expect(flow()).toBeNull();
    // The late answer is refused without touching the newer attempt.
    expect(session.isLoginAttemptCurrent(attempt)).toBe(true);
  });

  test('that is out already can be entered, though its answer was lost', async () => {
    const { session, server, pending, clock, flow } = await createSignedOut();
    const lost = expect(session.requestLoginCode(PHONE)).rejects.toEqual(NO_ANSWER);
    await settled();
    await server.fail('requestCode', NO_ANSWER);
    await lost;
    expect(flow()).toBeNull();

    const again = session.requestLoginCode(PHONE);
    await settled();
    // The server refuses a second code because one is out already, which is reason enough to open
    // the step for entering it. The 42 seconds become the time until another can be asked for:
    // clock.now + 42,000.
    await server.fail('requestCode', new ApiError(429, 'cooldown', 42));
    await again;
    const step = { phone: PHONE, channel: 'sms', resendAt: clock.now + 42_000 };
    expect(flow()).toMatchObject(step);
    expect(JSON.parse(pending.value ?? '')).toMatchObject(step);
  });

  test('survives a restart for as long as it helps', async () => {
    const { session, server, pending, clock, flow } = await createSignedOut();
    void session.requestLoginCode(PHONE);
    await settled();
    await server.answer('requestCode', SMS);
    const shown = flow();
    expect(shown).toMatchObject({ phone: PHONE, channel: 'sms', resendAt: clock.now + 60_000 });
    clock.now += 100_000;
    session.markLeft();
    await settled();

    // A new session that shares nothing but the saved step and the time, as after a restart of the
    // app.
    const restarted = createTestSession();
    restarted.pending.value = pending.value;
    // The request was 280 seconds ago and the user left 180 seconds ago. The step is still shown
    // here and gone one millisecond later, though the code itself would last 300 seconds.
    restarted.clock.now = clock.now + 180_000;
    await restarted.session.bootstrap();
    expect(restarted.session.store.getState()).toMatchObject({ status: 'signedOut', flow: shown });

    restarted.clock.now += 1;
    await restarted.session.bootstrap();
    await settled();
    expect(restarted.session.store.getState().flow).toBeNull();
    expect(restarted.pending.value).toBeNull();
  });

  test('that leads to a password is not asked for again after a restart', async () => {
    const { session, server, pending, clock, flow } = await createSignedOut();
    void session.requestLoginCode(PHONE);
    await settled();
    await server.answer('requestCode', SMS);
    const passwordStep = { passwordStep: 'check', ticket: 'ticket' } as const;
    expect(await session.codeAccepted(passwordStep)).toBe('password');
    expect(flow()).toMatchObject({ phone: PHONE, passwordStep });
    // The code has been used, so the saved step goes; a restart would otherwise ask for it again.
    expect(pending.value).toBeNull();

    await session.passwordAccepted(pairOf('staff', clock.now + 900_000));
    expect(session.store.getState()).toMatchObject({ status: 'signedIn', flow: null });
  });
});

test('an attempt wipes what is left of the last sign-in, never a running one', async () => {
  const { session, storage, clock, signIn } = await createSignedOut();
  // Put there directly, as a token that an earlier sign-in left behind while the session counts as
  // signed out.
  storage.value = 'left over';
  session.beginLoginAttempt();
  await settled();
  expect(storage.value).toBeNull();

  await signIn(pairOf('a', clock.now + 900_000));
  session.beginLoginAttempt();
  await settled();
  // While a user is signed in, beginning an attempt leaves the token alone, so giving up the
  // attempt doesn't cost the running sign-in.
  expect(storage.value).toBe('refresh-a');
  expect(await session.accessToken()).toBe('access-a');
});

test('a stray call of a screen doesn’t end the sign-in that is under way', async () => {
  const { session, server, flow } = await createSignedOut();
  const attempt = session.beginLoginAttempt();
  const code = session.requestLoginCode(PHONE, attempt);
  // Refused because nobody is signed in, but that refusal must not end the attempt, or the code
  // answered below would be dropped as late.
  await expect(session.authorized(async () => null)).rejects.toEqual(UNAUTHORIZED);
  await server.answer('requestCode', SMS);
  expect(await code).toEqual({ ...SMS, attempt });
  expect(flow()?.phone).toBe(PHONE);
});

describe('a call-in', () => {
  test('signs in once the call has arrived', async () => {
    const { session, server, handlers, stop, tick, resume, clock } = await callInStarted();
    // One millisecond short of the first check, so the last request is still the one that began
    // the call-in.
    vi.advanceTimersByTime(2999);
    expect(server.log.at(-1)).toBe(`callIn ${PHONE}`);
    // This check and the one due a millisecond later overlap. While the first has no answer the
    // second isn't sent, hence a single entry.
    resume();
    await tick();
    expect(server.log.filter((call) => call.startsWith('callInCheck'))).toHaveLength(1);
    await server.answer('callInCheck', { status: 'waiting' });
    await tick();
    // A busy server doesn't end the call-in any more than 'waiting' does; the next interval asks
    // again.
    await server.fail('callInCheck', new ApiError(503, 'busy'));
    await tick();
    await server.answer('callInCheck', pairOf('called', clock.now + 900_000));

    expect(handlers.onDone.mock.calls).toEqual([['signedIn']]);
    expect(handlers.onError).not.toHaveBeenCalled();
    // Stopping after the success must not undo the sign-in.
    stop();
    await tick();
    expect(session.store.getState().status).toBe('signedIn');
  });

  test('that expired ends with its failure', async () => {
    const { server, handlers, tick } = await callInStarted();
    const expired = new ApiError(401, 'call_expired');
    await tick();
    // Unlike the 503 above, this failure is final: it goes to onError once, and the tick that
    // follows reports nothing more.
    await server.fail('callInCheck', expired);
    await tick();
    expect(handlers.onError.mock.calls).toEqual([[expired]]);
    expect(server.log.at(-1)).toBe('callInCheck check');
  });

  test('that the user leaves is given up, and its late answer ignored', async () => {
    const { session, server, handlers, stop, tick, flow, clock } = await callInStarted();
    await tick();
    // The check sent by the tick is still unanswered, so the pair that arrives below belongs to a
    // call-in that was given up and mustn't sign anyone in.
    stop();
    expect(flow()).toBeNull();
    await server.answer('callInCheck', pairOf('late', clock.now + 900_000));
    expect(session.store.getState().status).toBe('signedOut');
    expect(handlers.onDone).not.toHaveBeenCalled();
  });

  test('goes on when the change to a code by SMS fails', async () => {
    const { session, server, flow } = await callInStarted();
    const before = flow();
    const failure = new ApiError(503, 'send_failed');
    const refused = expect(session.requestLoginCode(PHONE)).rejects.toBe(failure);
    await settled();
    await server.fail('requestCode', failure);
    await refused;
    expect(flow()).toEqual(before);
    // Same contents but a new object, so whatever compares the call by identity sees a change and
    // can take it up again.
    expect(flow()?.call).not.toBe(before?.call);
  });
});
