/*
 * Drives a session made by createTestSession through its public functions, and checks what the
 * server was asked, what the store shows and what stays on the device. A test starts a call
 * without awaiting it, lets the pending promises run with settled(), then answers or fails the
 * request by name; server.log holds what was sent, in order. Two kinds of time are moved
 * separately: clock.now decides whether a token has expired, while the fake timers bring on pauses
 * and time limits. Most scenarios depend on the order of these steps, so moving an answer before
 * or after a settled() changes what is tested.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { ApiError } from '../http/api-error';
import { RETRY_MS } from '../retry-pause';
import type { SessionRoles } from './session-state';
import { PATIENCE_MS } from './start-up';
import { createTestSession, pairOf, settled } from './session-testing';

/**
 * Serves both as an answer of the server and as the error the session itself gives for a sign-in
 * that is over. The latter is compared with toEqual, because it need not be this very object.
 */
const UNAUTHORIZED = new ApiError(401, 'unauthorized');
const NO_NETWORK = new ApiError(0, 'network');
const MANAGER: SessionRoles = { role: 'manager', staffRole: 'manager', staffTitle: 'manager' };

// Date and setInterval stay real: advancing the timers doesn't age a token, for which a test has
// to set clock.now.
beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
});
// Drops the fake timers along with any pause still pending, so that a retry of one test can't fire
// in the next.
afterEach(() => {
  vi.useRealTimers();
});

/** What became of a promise, without waiting for it. */
function outcomeOf<T>(promise: Promise<T>) {
  // Stays an empty object while the promise is pending, which a test can check with toEqual({}). A
  // promise that resolves to undefined still sets the key, so toHaveProperty('value') is what
  // tells it from a pending one.
  const outcome: { value?: T; error?: unknown } = {};
  // Handling the rejection here also keeps an expected failure from being reported as an unhandled
  // one.
  promise.then(
    (value) => (outcome.value = value),
    (error: unknown) => (outcome.error = error),
  );
  return outcome;
}

describe('authorized', () => {
  test('ten calls at once share one refresh', async () => {
    const { session, server, clock, signIn } = createTestSession();
    // With 20 seconds left the token is within the refresh margin of 30 seconds, so each of the
    // ten calls finds it too old.
    await signIn(pairOf('old', clock.now + 20_000));

    // The call returns the token it was given, so its value shows which access token it ran with.
    const calls = Array.from({ length: 10 }, () => outcomeOf(session.authorized(async (t) => t)));
    await settled();
    await server.answer('refresh', pairOf('new', clock.now + 900_000));

    expect(calls.map(({ value }) => value)).toEqual(Array(10).fill('access-new'));
    expect(server.log).toEqual(['refresh refresh-old']);
  });

  // The two rows sit on either side of the margin: a token with exactly 30,000 ms left already
  // counts as too old, one millisecond more and it is used as it is.
  test.each([
    [30_001, []],
    [30_000, ['refresh refresh-old']],
  ])('with %i ms left of the token asks for %j', async (left, expected) => {
    const { session, server, clock, signIn } = createTestSession();
    await signIn(pairOf('old', clock.now + left));
    // In the second row the refresh is never answered; the test needs no more than the request in
    // the log.
    outcomeOf(session.authorized(async () => null));
    await settled();
    expect(server.log).toEqual(expected);
  });

  test('a refused call runs once more, with a token that nobody has to fetch twice', async () => {
    const { session, server, clock, signIn } = createTestSession();
    await signIn(pairOf('old', clock.now + 900_000));
    // Keeps the reject functions of both calls, so that the test decides when each refusal
    // arrives.
    const refusals: ((error: unknown) => void)[] = [];
    // Hangs with the old token and succeeds at once with another, so a result proves that the call
    // was run again.
    const call = async (token: string) =>
      token === 'access-old'
        ? new Promise<string>((_, reject) => refusals.push(reject))
        : Promise.resolve(token);

    const first = outcomeOf(session.authorized(call));
    const second = outcomeOf(session.authorized(call));
    await settled();
    // This refusal starts the refresh. The one below arrives when access-new is already in place,
    // so the second call has to notice that its token is outdated and take the new one instead of
    // spending another refresh token.
    refusals[0]?.(UNAUTHORIZED);
    await settled();
    await server.answer('refresh', pairOf('new', clock.now + 900_000));
    refusals[1]?.(UNAUTHORIZED);
    await settled();

    expect([first.value, second.value]).toEqual(['access-new', 'access-new']);
    expect(server.log).toEqual(['refresh refresh-old']);
  });

  // A 401 may mean an outdated token, so it earns one refresh and one more run, after which the
  // failure is passed on. A 403 would be the same with a new token, so the call isn't repeated.
  test.each([
    [401, 2],
    [403, 1],
  ])('a call that always fails with %i runs %i times', async (status, runs) => {
    const { session, server, clock, signIn } = createTestSession();
    await signIn(pairOf('old', clock.now + 900_000));
    const failure = new ApiError(status, 'refused');
    const call = vi.fn(() => Promise.reject(failure));

    const outcome = outcomeOf(session.authorized(call));
    await settled();
    // Just the 401 row has a refresh waiting for an answer.
    if (runs === 2) await server.answer('refresh', pairOf('new', clock.now + 900_000));

    // Compared by identity: the caller gets the error of its own call, not one made by the
    // session.
    expect(outcome.error).toBe(failure);
    expect(call).toHaveBeenCalledTimes(runs);
  });

  test('an answer that comes after a new sign-in began is dropped', async () => {
    const { session, clock, signIn } = createTestSession();
    await signIn(pairOf('a', clock.now + 900_000));
    // Replaced by the real resolve function once authorized runs the call, which is why settled()
    // has to come before the new attempt and the answer.
    let answer = (_: string) => {};
    const outcome = outcomeOf(session.authorized(() => new Promise((done) => (answer = done))));
    await settled();
    session.beginLoginAttempt();
    answer('data of the old sign-in');
    await settled();
    // The caller sees a refusal and no value, so data of one user can't reach a screen that
    // belongs to the next.
    expect(outcome).toEqual({ error: UNAUTHORIZED });
  });

  test('without a network the call fails, and the next one tries the same token', async () => {
    const { session, server, clock, signIn } = createTestSession();
    // No time is left on the token, so the call can't run without a refresh, and the failure of
    // the refresh becomes the failure of the call.
    await signIn(pairOf('old', clock.now));
    const first = outcomeOf(session.authorized(async (token) => token));
    await settled();
    // Without an answer the refresh token can't be taken for refused, so it is kept and the next
    // call sends it again.
    await server.fail('refresh', NO_NETWORK);
    const second = outcomeOf(session.authorized(async (token) => token));
    await settled();
    await server.answer('refresh', pairOf('new', clock.now + 900_000));

    expect(first.error).toBe(NO_NETWORK);
    expect(second.value).toBe('access-new');
    expect(server.log).toEqual(['refresh refresh-old', 'refresh refresh-old']);
  });

  test('a revoked sign-in ends here too, and leaves nothing on the device', async () => {
    const { session, server, storage, roles, clock, signIn } = createTestSession();
    await signIn(pairOf('old', clock.now, MANAGER));
    const outcome = outcomeOf(session.authorized(async () => null));
    await settled();
    // A 401 to the refresh itself is final, unlike a 401 to an ordinary call, which the session
    // answers with a refresh.
    await server.fail('refresh', UNAUTHORIZED);

    expect(outcome.error).toEqual(UNAUTHORIZED);
    expect(session.store.getState()).toMatchObject({ status: 'signedOut', role: null });
    expect([storage.value, roles.value]).toEqual([null, null]);
    // Once signed out, a call is refused on the spot: the log stays at the one refresh from
    // before.
    await expect(session.authorized(async () => null)).rejects.toEqual(UNAUTHORIZED);
    expect(server.log).toHaveLength(1);
  });
});

describe('start', () => {
  const start = async (...parameters: Parameters<typeof createTestSession>) => {
    const test = createTestSession(...parameters);
    const statuses: string[] = [];
    // Subscribed before bootstrap runs, so that the first change to 'loading' is recorded too.
    test.session.store.subscribe(({ status }) => statuses.push(status));
    // Not awaited, because the refresh it starts is answered later by the test itself.
    void test.session.bootstrap();
    await settled();
    return { ...test, statuses, state: () => test.session.store.getState() };
  };

  test('signs in with the stored token and keeps its successor', async () => {
    const { server, storage, clock, state } = await start({ token: 'kept' });
    expect(state().status).toBe('loading');
    await server.answer('refresh', pairOf('new', clock.now + 900_000, MANAGER));
    expect(state()).toMatchObject({ status: 'signedIn', ...MANAGER });
    // The refresh used up 'kept', so its successor must be on the device or the next start would
    // send an outdated token.
    expect(storage.value).toBe('refresh-new');
    expect(server.log).toEqual(['refresh kept']);
  });

  test('without a network falls back on the roles of last time', async () => {
    const { session, server, clock, state } = await start({ token: 'kept', roles: MANAGER });
    await server.fail('refresh', NO_NETWORK);
    expect(state()).toMatchObject({ status: 'signedIn', ...MANAGER });

    // Signed in on the strength of the saved roles, the session has no access token yet; this call
    // has to fetch one first.
    const call = outcomeOf(session.authorized(async (token) => token));
    await settled();
    await server.answer('refresh', pairOf('new', clock.now + 900_000, MANAGER));
    expect(call.value).toBe('access-new');
  });

  test('without a network and roles says so, and goes on by itself', async () => {
    const { session, server, clock, state, statuses } = await start({ token: 'kept' });
    await server.fail('refresh', NO_NETWORK);
    expect(state().status).toBe('offline');
    // setRoles returns early unless the status is 'signedIn', so a stray call can't give roles to
    // a session that is still offline.
    session.setRoles('owner', 'owner', 'owner');
    expect(state().role).toBeNull();

    // Each round checks both sides of a pause: one millisecond before its end the log still holds
    // just the previous try, and at its end a new one appears.
    for (const pause of RETRY_MS) {
      vi.advanceTimersByTime(pause - 1);
      await settled();
      expect(server.log).toHaveLength(1);
      // Emptied right before the last millisecond, so that the single entry found in the next
      // round is the try made at the end of this pause.
      server.log.length = 0;
      vi.advanceTimersByTime(1);
      await settled();
      // The try after this pause is left hanging, so that the answer below the loop has a refresh
      // to settle.
      if (pause !== RETRY_MS[3]) await server.fail('refresh', NO_NETWORK);
    }
    await server.answer('refresh', pairOf('new', clock.now + 900_000));
    // The repeated tries are silent: 'loading' isn't shown again between them, unlike when the
    // user asks for another try in the next test.
    expect(statuses).toEqual(['loading', 'offline', 'signedIn']);
  });

  test('without a network and roles goes on at once when the user tries again', async () => {
    const { session, server, clock, state } = await start({ token: 'kept' });
    await server.fail('refresh', NO_NETWORK);
    // No timer is advanced here, so the new refresh comes from this call and not from the pause
    // that is running.
    void session.bootstrap();
    await settled();
    expect(state().status).toBe('loading');
    await server.answer('refresh', pairOf('new', clock.now + 900_000));
    expect(state().status).toBe('signedIn');
  });

  test('on a network that hangs goes on with those roles, and its calls wait for the tokens', async () => {
    const { session, server, clock, state } = await start({ token: 'kept', roles: MANAGER });
    // Up to the last millisecond of PATIENCE_MS the start waits for the server, since its answer
    // would bring fresher roles than the saved ones.
    vi.advanceTimersByTime(PATIENCE_MS - 1);
    await settled();
    expect(state().status).toBe('loading');
    vi.advanceTimersByTime(1);
    await settled();
    expect(state()).toMatchObject({ status: 'signedIn', ...MANAGER });

    const call = outcomeOf(session.authorized(async (token) => token));
    await settled();
    // Still empty: the call neither fails nor starts a refresh of its own, but waits for the one
    // that hangs. The single entry in the log confirms it below.
    expect(call).toEqual({});
    // Differs from the saved roles, to show that the late answer still replaces those the start
    // fell back on.
    const promoted: SessionRoles = { role: 'owner', staffRole: 'owner', staffTitle: 'owner' };
    await server.answer('refresh', pairOf('new', clock.now + 900_000, promoted));
    expect(call.value).toBe('access-new');
    expect(state()).toMatchObject(promoted);
    expect(server.log).toEqual(['refresh kept']);
  });

  test('on a network that hangs, and without roles, goes on waiting', async () => {
    const { server, state } = await start({ token: 'kept' });
    // With no saved roles there is nothing to go on with, so the end of the patience changes
    // nothing; it takes the failure of the refresh to show 'offline'.
    vi.advanceTimersByTime(PATIENCE_MS);
    await settled();
    expect(state().status).toBe('loading');
    await server.fail('refresh', NO_NETWORK);
    expect(state().status).toBe('offline');
  });

  test('with storage that can’t be read is signed out, and the token stays', async () => {
    const test = createTestSession({ token: 'kept' });
    // The gate stands before the storage, so a rejected one makes reading the token fail.
    test.storage.gate = Promise.reject(new Error('locked'));
    await test.session.bootstrap();
    expect(test.session.store.getState().status).toBe('signedOut');
    // A failed read doesn't prove that the token is worthless. It stays, and a later start can use
    // it.
    expect(test.storage.value).toBe('kept');
  });

  test('is overtaken by a sign-in that begins meanwhile', async () => {
    const { session, server, clock, state, storage } = await start({ token: 'kept' });
    // The refresh of the stored token is still running here. Its late answer may neither sign the
    // user in nor be written to the device.
    session.beginLoginAttempt();
    await server.answer('refresh', pairOf('late', clock.now + 900_000));
    expect(state().status).toBe('signedOut');
    expect(storage.value).toBeNull();
  });

  test('doesn’t show a signed-in user the loading screen again', async () => {
    const { session, statuses, server, clock } = await start({ token: 'kept' });
    await server.answer('refresh', pairOf('new', clock.now));
    statuses.length = 0;
    void session.bootstrap();
    await settled();
    await server.answer('refresh', pairOf('newer', clock.now));
    // Compared as a set, because the number of store changes doesn't matter, only that none of
    // them shows another status.
    expect(new Set(statuses)).toEqual(new Set(['signedIn']));
  });
});

describe('sign-out', () => {
  test('overtakes a refresh and revokes the token that it brings', async () => {
    const { session, server, storage, clock, signIn } = createTestSession();
    await signIn(pairOf('old', clock.now));
    const call = outcomeOf(session.authorized(async (token) => token));
    await settled();
    void session.signOut();
    // The closing phase begins within the call to signOut, so the auth context is gone before
    // anything has been awaited.
    expect(session.captureAuthContext()).toBeNull();
    await server.answer('refresh', pairOf('late', clock.now + 900_000));
    // The closing phase waits for the running refresh and takes over its pair. Revoking
    // refresh-old would miss the token the server has issued in its place.
    expect(server.log).toEqual(['refresh refresh-old', 'logout refresh-late']);
    await server.answer('logout');

    expect(call.error).toEqual(UNAUTHORIZED);
    expect(session.store.getState().status).toBe('signedOut');
    expect(storage.value).toBeNull();
  });

  test('asked for twice, tells the server once', async () => {
    const { session, server, clock, signIn } = createTestSession();
    await signIn(pairOf('old', clock.now + 900_000));
    // Both are called before anything can settle, so the second has to join the sign-out that the
    // first began.
    const ends = [session.signOut(), session.signOut()];
    await settled();
    await server.answer('logout');
    await Promise.all(ends);
    expect(server.log).toEqual(['logout refresh-old']);
    expect(session.store.getState().status).toBe('signedOut');
  });

  test('sends no token that the server may have replaced', async () => {
    const { session, server, clock, signIn } = createTestSession();
    await signIn(pairOf('old', clock.now));
    outcomeOf(session.authorized(async (token) => token));
    await settled();
    const end = session.signOut();
    // The answer is lost, so the server may or may not have replaced refresh-old. The closing
    // credential stays 'uncertain', and the sign-out ends without a logout request.
    await server.fail('refresh', NO_NETWORK);
    await end;
    expect(server.log).toEqual(['refresh refresh-old']);
    expect(session.store.getState().status).toBe('signedOut');
  });

  // Of these answers a 401 alone settles the matter, as the server no longer accepts the token.
  // Even a 404 or a 403 leaves the sign-out owed, since neither shows that the token was revoked.
  test.each([
    [new ApiError(401, 'unauthorized'), true],
    [NO_NETWORK, false],
    [new ApiError(503, 'unavailable'), false],
    [new ApiError(429, 'rate_limited'), false],
    [new ApiError(408, 'unknown'), false],
    [new ApiError(404, 'unknown'), false],
    [new ApiError(403, 'forbidden'), false],
  ])('answered with $status has been heard: %s', async (failure, isHeard) => {
    const { session, server, owed, clock, signIn } = createTestSession();
    await signIn(pairOf('old', clock.now + 900_000));
    const end = session.signOut();
    await settled();
    await server.fail('logout', failure);
    await end;
    expect(owed.value).toBe(isHeard ? null : '["refresh-old"]');

    // After the first pause an owed sign-out is sent again, giving two entries, while one that was
    // heard stays at one.
    vi.advanceTimersByTime(RETRY_MS[0]);
    await settled();
    expect(server.log).toEqual(Array(isHeard ? 1 : 2).fill('logout refresh-old'));
  });

  test('that the park won’t take is repeated with pauses that grow to an hour', async () => {
    const { session, server, clock, signIn } = createTestSession();
    /** How many sign-outs the park has heard of, and refused, since the last look. */
    async function refused() {
      await settled();
      // Emptying the log while counting makes each look start from zero.
      const calls = server.log.splice(0).length;
      for (let call = 0; call < calls; call++) {
        // Each counted request is refused in turn, which leaves its sign-out owed and lets the
        // next pause begin.
        await server.fail('logout', new ApiError(404, 'unknown'));
      }
      return calls;
    }
    async function expectNextAfter(seconds: number, owed: number) {
      vi.advanceTimersByTime(seconds * 1000 - 1);
      expect(await refused()).toBe(0);
      vi.advanceTimersByTime(1);
      expect(await refused()).toBe(owed);
    }

    // The second round adds another sign-out to the one still owed. The pauses start again from
    // one second, and each repeat now sends both tokens.
    for (const owed of [1, 2]) {
      await signIn(pairOf(`${owed}`, clock.now + 900_000));
      void session.signOut();
      await refused();
      // Seconds that triple each time: seven steps from 1 lead to 2187, and the next would be
      // 6561, which is cut to 3600.
      for (const pause of [1, 3, 9, 27, 81, 243, 729, 2187, 3600, 3600]) {
        await expectNextAfter(pause, owed);
      }
    }
    // The network is back: worth one try, but no reason to begin anew.
    session.repeatLogouts();
    expect(await refused()).toBe(2);
    // The pause remains an hour after the extra try; had it begun anew, the sign-outs would have
    // been sent after one second.
    await expectNextAfter(3600, 2);
  });

  test('isn’t undone by a window that Android makes anew meanwhile', async () => {
    const { session, server, storage, clock, signIn } = createTestSession();
    await signIn(pairOf('old', clock.now + 900_000));
    void session.signOut();
    await settled();
    // Starting while a sign-out is under way must not read or refresh a token, so the log still
    // holds nothing but the logout.
    void session.bootstrap();
    await settled();
    expect(server.log).toEqual(['logout refresh-old']);
    // The device is wiped before the server has answered, so the sign-in is over even if the app
    // ends now.
    expect(storage.value).toBeNull();
    await server.answer('logout');
    expect(session.store.getState().status).toBe('signedOut');
  });

  test('without a network is told to the park soon after that is back', async () => {
    const { session, server, clock, signIn } = createTestSession();
    await signIn(pairOf('old', clock.now + 900_000));
    void session.signOut();
    await settled();
    await server.fail('logout', NO_NETWORK);
    // Without a network the pauses grow the same way but stop at 30 seconds, where 81 would be
    // next, and not at the hour that refusals lead to.
    for (const pause of [1, 3, 9, 27, 30, 30, 30]) {
      server.log.length = 0;
      vi.advanceTimersByTime(pause * 1000);
      await settled();
      expect(server.log).toEqual(['logout refresh-old']);
      await server.fail('logout', NO_NETWORK);
    }
  });

  test('lets the user go after three seconds of a network that hangs, and tells the park later', async () => {
    const { session, server, storage, clock, signIn } = createTestSession();
    // The two rows hang at different points: with a fresh token it is the logout, with an expired
    // one the refresh that was running before the sign-out began.
    for (const [life, hanging] of [
      [900_000, 'logout refresh-old'],
      [0, 'refresh refresh-old'],
    ] as const) {
      await signIn(pairOf('old', clock.now + life));
      if (life === 0) outcomeOf(session.authorized(async () => null));
      await settled();
      const end = outcomeOf(session.signOut());
      await settled();
      expect(server.log.at(-1)).toBe(hanging);
      vi.advanceTimersByTime(3000);
      await settled();
      // The sign-out resolves without a result, so the test looks for the key and not for a value.
      expect(end).toHaveProperty('value');
      expect(session.store.getState().status).toBe('signedOut');
      expect(storage.value).toBeNull();
    }

    // The closing phase of the second round still waits for this refresh, though the user has long
    // been let go. It takes the new pair merely to revoke it.
    await server.answer('refresh', pairOf('late', clock.now + 900_000));
    expect(server.log.at(-1)).toBe('logout refresh-late');
    expect(session.store.getState().status).toBe('signedOut');
  });

  test('goes on when the stored token can’t be read', async () => {
    const { session, server, storage } = createTestSession({ token: 'kept' });
    // No bootstrap has run, so the sign-out has to read the token itself and meets the locked
    // storage.
    storage.gate = Promise.reject(new Error('locked'));
    await expect(session.signOut()).rejects.toThrow('locked');
    expect(session.store.getState().status).toBe('signedOut');
    // Without a token there is nothing to revoke. The caller learns of the storage failure, yet
    // the user is signed out all the same.
    expect(server.log).toEqual([]);
  });

  test('gives its hooks a token that is refreshed once, and at most three seconds', async () => {
    const { session, server, clock, signIn } = createTestSession();
    // Exactly at the margin, so the closing phase has to refresh before it can give its hooks a
    // token.
    await signIn(pairOf('old', clock.now + 30_000));
    const hookTokens: (string | null)[] = [];
    const hook = async () => void hookTokens.push(await session.accessToken());
    session.onBeforeSignOut(hook);
    // A second, distinct function that asks for the token as well; both share one refresh through
    // accessReady.
    session.onBeforeSignOut(() => hook());
    // A hook that fails must neither stop the others nor the sign-out.
    session.onBeforeSignOut(() => Promise.reject(new Error('broken')));
    const removed = vi.fn(async () => {});
    // onBeforeSignOut returns the function that takes the hook back, called here at once.
    session.onBeforeSignOut(removed)();
    // Never settles, so the sign-out goes on only when the time for hooks is up.
    session.onBeforeSignOut(() => new Promise(() => {}));

    void session.signOut();
    await settled();
    await server.answer('refresh', pairOf('closing', clock.now + 1000));
    expect(hookTokens).toEqual(['access-closing', 'access-closing']);
    expect(session.store.getState().status).toBe('signedIn');
    clock.now += 1000;
    // The closing token has expired and isn't refreshed again, as accessReady is already set; a
    // late hook gets null.
    expect(await session.accessToken()).toBeNull();

    // Counted from the start of the sign-out: setting clock.now above didn't move the timers, so
    // one millisecond of the three seconds remains.
    vi.advanceTimersByTime(2999);
    await settled();
    expect(server.log).toEqual(['refresh refresh-old']);
    vi.advanceTimersByTime(1);
    await settled();
    await server.answer('logout');
    // The refresh for the hooks replaced refresh-old, so its successor is the one to revoke.
    expect(server.log).toEqual(['refresh refresh-old', 'logout refresh-closing']);
    expect(session.store.getState().status).toBe('signedOut');
    expect(removed).not.toHaveBeenCalled();
  });
});

describe('accepting a sign-in', () => {
  test('the newer one wins, also on the device', async () => {
    const { session, storage, clock } = createTestSession();
    let open = () => {};
    // Holds back the storage until open() is called, so the first sign-in is still being stored
    // when the second arrives.
    storage.gate = new Promise((resolve) => (open = resolve));
    const first = outcomeOf(session.codeAccepted(pairOf('first', clock.now + 900_000)));
    await settled();
    expect(session.captureAuthContext()).toBeNull();
    const second = outcomeOf(session.codeAccepted(pairOf('second', clock.now + 900_000)));
    open();
    await settled();

    // The overtaken sign-in is refused although its code was right, and its token must not end up
    // on the device after the newer one.
    expect(first.error).toEqual(UNAUTHORIZED);
    expect(second.value).toBe('signedIn');
    expect(storage.value).toBe('refresh-second');
    expect(await session.accessToken()).toBe('access-second');
  });
});

describe('a device that refuses to keep the token', () => {
  function refusal() {
    const gate = Promise.reject(new Error('keystore'));
    // Marks the rejection as handled until the storage awaits it. The gate itself still rejects
    // for whoever does.
    gate.catch(() => {});
    return gate;
  }

  test('has it in memory, and takes the newest one later', async () => {
    const { session, server, storage, clock, signIn } = createTestSession();
    await signIn(pairOf('a', clock.now));
    storage.gate = refusal();
    const call = outcomeOf(session.authorized(async (token) => token));
    await settled();
    await server.answer('refresh', pairOf('b', clock.now));
    // The call succeeds although the write failed: keeping the token in memory is enough to go on.
    expect(call.value).toBe('access-b');

    outcomeOf(session.authorized(async () => null));
    await settled();
    await server.answer('refresh', pairOf('c', clock.now + 900_000));
    expect(session.store.getState().status).toBe('signedIn');
    // Both writes were refused, so the device still has the token from before the two refreshes.
    expect(storage.value).toBe('refresh-a');

    storage.gate = Promise.resolve();
    vi.advanceTimersByTime(RETRY_MS[0]);
    await settled();
    // The repeated write stores the token that is newest by then, so refresh-b, used up meanwhile,
    // is skipped.
    expect(storage.value).toBe('refresh-c');
  });

  test('lets a user in, and keeps nothing once he has left', async () => {
    const { session, server, storage, clock } = createTestSession();
    storage.gate = refusal();
    expect(await session.codeAccepted(pairOf('a', clock.now + 900_000))).toBe('signedIn');
    expect(await session.accessToken()).toBe('access-a');

    // The storage works again just as the sign-out begins, so the repeated write falls due after
    // it. It must not bring refresh-a back.
    storage.gate = Promise.resolve();
    void session.signOut();
    vi.advanceTimersByTime(RETRY_MS[0]);
    await settled();
    await server.answer('logout');
    expect(storage.value).toBeNull();
  });

  test('still tells the park of the sign-out', async () => {
    const { session, server, owed, clock, signIn } = createTestSession();
    await signIn(pairOf('a', clock.now + 900_000));
    // The list of owed sign-outs can't be saved, so the repeat has to come from memory.
    owed.gate = refusal();
    void session.signOut();
    await settled();
    await server.fail('logout', NO_NETWORK);
    vi.advanceTimersByTime(RETRY_MS[0]);
    await settled();
    await server.answer('logout');
    expect(server.log).toEqual(['logout refresh-a', 'logout refresh-a']);
  });
});

test('the auth context changes with the sign-in, not with its tokens or roles', async () => {
  const { session, server, clock, signIn, roles } = createTestSession();
  await signIn(pairOf('a', clock.now, MANAGER));
  const context = session.captureAuthContext();
  // Records the context at each change of the store, to catch one that differs even for a moment.
  const seen: (number | null)[] = [];
  session.store.subscribe(() => seen.push(session.captureAuthContext()));

  // The token has no time left, so asking for it starts a refresh.
  void session.accessToken();
  await settled();
  await server.answer('refresh', pairOf('b', clock.now + 900_000, MANAGER));
  session.setRoles('rider', 'manager', 'manager');
  await settled();
  // A set of one: neither new tokens nor new roles raise the generation that serves as the
  // context.
  expect(new Set(seen)).toEqual(new Set([context]));
  expect(session.isAuthContextCurrent(context)).toBe(true);
  expect(roles.value).toMatchObject({ role: 'rider', staffRole: 'manager' });

  session.beginLoginAttempt();
  expect(seen.at(-1)).not.toBe(context);
  expect(session.isAuthContextCurrent(context)).toBe(false);
  // Null never counts as current, although captureAuthContext also returns null when nobody is
  // signed in.
  expect(session.isAuthContextCurrent(null)).toBe(false);
});
