/*
 * Plays the registrar against a fake phone and server, on a clock that starts at 0, so that retry
 * times can be checked to the millisecond. Each test builds a phone with `createPhone`, bends
 * single answers of its module, storage or API, and moves time with `pass`. Events go through one
 * map of listeners: `emit` calls whatever a bridge or the registrar has subscribed under that
 * name. The results are read from the recorded calls and from the registry, the prompt's store and
 * the kept storage.
 */
import type { PushTokenRequest } from '@tavo/contract/schemas/push';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { createTestSession, pairOf } from '@/core/session/session-testing';
import { browserFacilities } from '@/platform/push/browser-facilities';
import type { RustoreModule } from '@/platform/push/push.types';
import { createFcmBridge } from './fcm-bridge';
import { createLaunchMemory } from './launch-push';
import { createPermissionPrompt } from './permission-prompt';
import { createPushOpener } from './push-opener';
import { createPushRegistry } from './push-registry';
import { createRegistrar } from './registrar';
import { createRustoreBridge } from './rustore-bridge';

const RUSTORE = 'rustore-1';
const FCM = 'firebase-1';

beforeEach(() => void vi.useFakeTimers({ now: 0 }));
afterEach(() => void vi.useRealTimers());

/**
 * With 0 ms it still lets waiting promises settle, so a bare `pass()` means that everything
 * already due has finished.
 */
const pass = (ms = 0) => vi.advanceTimersByTimeAsync(ms);
/**
 * A call that hangs: only a deadline gets past it.
 */
const never = () => new Promise<never>(() => {});
const after = <T>(ms: number, value: T) => new Promise<T>((done) => setTimeout(done, ms, value));

/** The real session, bridges and prompt, on a played phone and server. */
function createPhone({
  fcm = false,
  native = {} as Partial<RustoreModule>,
  kept = new Map<string, string>(),
} = {}) {
  // Holds one listener for each name. A second `start` therefore replaces the reconnect and app
  // state listeners of the first, whose stop function the tests don't keep.
  const listeners = new Map<string, (payload: never) => void>();
  const on = (name: string) => (listener: (payload: never) => void) => {
    listeners.set(name, listener);
    return () => void listeners.delete(name);
  };
  const emit = (name: string, payload?: unknown) => listeners.get(name)?.(payload as never);
  // Backed by `kept`, which a test can read, or hand to a second phone to play a restart of the
  // app with the same storage.
  const storage = {
    getItem: async (key: string) => kept.get(key) ?? null,
    setItem: async (key: string, value: string) => void kept.set(key, value),
    removeItem: async (key: string) => void kept.delete(key),
  };

  // Has no functions for managed chat notices, so by default the sender skips the `chatChannel`
  // probe and sends tokens without `managedChat`.
  const rustoreModule = {
    offNativeErrorHandling() {},
    createPushEmitter() {},
    checkPushAvailability: async () => true,
    getToken: async () => RUSTORE,
    getInitialNotification: async () => null,
    ...native,
  };
  // Really asked, because the phone has API level 33. One level lower, the bridge would answer
  // true without calling it.
  const granted = vi.fn(async () => true);
  const rustore = createRustoreBridge({
    rustorePush: { module: rustoreModule, listen: (name, listener) => on(name)(listener) },
    android: { ...browserFacilities.android, apiLevel: 33, hasNotificationPermission: granted },
  });
  const centre = {
    ...browserFacilities.notificationCentre,
    setChannel: async () => null,
    deviceToken: vi.fn(async () => {
      // The token arrives as an event before the fetch returns it, so a fetch also runs through
      // the registrar's token listener.
      emit('fcm token', FCM);
      return FCM;
    }),
    unregister: vi.fn(async () => {}),
    onToken: on('fcm token'),
  };
  const api = {
    channel: vi.fn(async () => ({ fcm })),
    chatChannel: vi.fn(async () => ({ fcm, managedChat: true as const })),
    addToken: vi.fn(async (_: string, __: PushTokenRequest): Promise<unknown> => null),
    removeToken: vi.fn(async (_: string, __: string): Promise<unknown> => null),
  };

  const { session, server, signIn } = createTestSession();
  const registry = createPushRegistry();
  const prompt = createPermissionPrompt({ registry, rustore, storage, openHelp() {} });
  const wake = vi.fn(async () => {});
  const opened: unknown[] = [];
  const { openFromLaunch } = createPushOpener({
    registry,
    claimLaunch: createLaunchMemory(storage),
    ackPush() {},
    role: () => 'rider',
    openScreen: (href) => opened.push(href),
    openInstead() {},
  });
  const registrar = createRegistrar({
    api,
    session,
    registry,
    rustore,
    fcm: createFcmBridge(centre, storage),
    appState: { subscribe: on('app state') },
    onReconnect: on('reconnect'),
    enablePushWake: wake,
    planPermissionPrompt: prompt.plan,
    openFromPush() {},
    openFromLaunch,
    ackPush() {},
  });
  session.onBeforeSignOut(registrar.beforeSignOut);
  registrar.listen();

  // The second channel needs its own `restartFcm`, since `registrar.start` only sets the RuStore
  // loop going.
  async function start() {
    await signIn(pairOf('rider', Infinity));
    registrar.start(session.captureAuthContext() ?? NaN);
    registrar.restartFcm();
    await pass();
  }
  // The sign-out is not awaited, because time has to move and the logout has to be answered while
  // it runs. `waitMs` is how long the removals get before that answer.
  async function signOut(waitMs = 0) {
    void session.signOut();
    await pass(waitMs);
    void server.answer('logout');
    await pass();
  }
  // Counts attempts, so a send that was refused or that hung is in the list too.
  const sent = () => api.addToken.mock.calls.map(([, { token }]) => token);
  const removed = () => api.removeToken.mock.calls.map(([, token]) => token);
  const phone = { api, centre, kept, granted, opened, wake, emit };
  return { ...phone, registrar, registry, prompt, start, signOut, sent, removed };
}

// The delays of 1, 5, 15 and 30 seconds add up to tries at 1000, 6000, 21 000 and 51 000 after the
// one at 0. The played check resolves to undefined, which is not true, so RuStore counts as
// unavailable and the first pass with its `wake` is never reached. The reconnect at 200 000 starts
// both loops, yet the Firebase token is not sent twice.
it('tries RuStore five times, then waits for a reason to try again', async () => {
  const tries: number[] = [];
  const checkPushAvailability = async () => void tries.push(Date.now());
  const phone = createPhone({ fcm: true, native: { checkPushAvailability } });
  await phone.start();
  await pass(200_000);
  phone.emit('reconnect');
  await pass();
  expect(tries).toEqual([0, 1000, 6000, 21_000, 51_000, 200_000]);
  expect(phone.sent()).toEqual([FCM]);
  expect(phone.wake).not.toHaveBeenCalled();
});

// The availability check hangs, so the launch can only open if it doesn't wait for the token. The
// second phone shares the storage of the first and is given the same notification, which must
// count as already opened.
it('opens the push that started the app before any token is there, and at no later start', async () => {
  const data = { route: 'chat', pid: '0000000a-0000-0000-0000-000000000001' };
  const native = { checkPushAvailability: never, getInitialNotification: async () => ({ data }) };
  const first = createPhone({ native });
  await first.start();
  expect(first.opened).toEqual(['/chat']);

  const recreated = createPhone({ native, kept: first.kept });
  await recreated.start();
  expect(recreated.opened).toEqual([]);
});

// Becoming active restarts the loop, but the token was already sent and is skipped. The sign-out
// removes only `rustore-2`, which had taken the place of the first token. After the next sign-in
// the module is asked afresh and gives `RUSTORE` again.
it('sends a token once in a sign-in, a new one at once, and again for the next user', async () => {
  const phone = createPhone();
  await phone.start();
  phone.emit('app state', 'active');
  await pass();
  phone.emit('ON_NEW_TOKEN', { token: 'rustore-2' });
  await pass();
  await phone.signOut();
  await phone.start();
  expect(phone.sent()).toEqual([RUSTORE, 'rustore-2', RUSTORE]);
  expect(phone.removed()).toEqual(['rustore-2']);
});

// The deadline ends the first run at 10 000 and the first delay adds 1000, so the second send
// comes at 11 000. It also shows that the hung send doesn't block the token queue.
it('gives up a call that hangs after ten seconds, and lets the next through', async () => {
  const phone = createPhone();
  phone.api.addToken.mockImplementationOnce(never);
  await phone.start();
  await pass(10_999);
  expect(phone.sent()).toEqual([RUSTORE]);
  await pass(100_000);
  expect(phone.sent()).toEqual([RUSTORE, RUSTORE]);
});

// The first send goes out without `managedChat` and the server takes it, but the sender reports it
// as incomplete. The loop therefore runs again a second later and sends the answer of the second
// probe.
it('sends the token again when the probe for managed chat notices failed', async () => {
  const native = { listManagedChatNotices: never, dismissManagedChatNotice: never };
  const phone = createPhone({ native });
  phone.api.chatChannel.mockRejectedValueOnce(new Error('down'));
  await phone.start();
  await pass(100_000);
  const managed = phone.api.addToken.mock.calls.map(([, { managedChat }]) => managedChat);
  expect(managed).toEqual([undefined, true]);
});

// Five is the first run and its four repeats. If the token reported by each fetch counted as new,
// it would restart the loop and the sends would go on past that.
it('keeps to its schedule when the server refuses a token that each fetch also reports', async () => {
  const phone = createPhone({ fcm: true, native: { checkPushAvailability: async () => false } });
  phone.api.addToken.mockImplementation(async () => Promise.reject(await after(100, 'refused')));
  await phone.start();
  await pass(100_000);
  expect(phone.sent()).toHaveLength(5);
});

// The first two sends belong to `start`, hence the `slice(2)`. The fetch would bring the old token
// at 500, but the event at 100 has already replaced it.
it('prefers the token that came while an older one was being fetched', async () => {
  const phone = createPhone({ fcm: true });
  await phone.start();
  phone.centre.deviceToken.mockImplementationOnce(() => after(500, FCM));
  phone.registrar.restartFcm();
  await pass(100);
  phone.emit('fcm token', 'firebase-2');
  await pass(100_000);
  expect(phone.sent().slice(2)).toEqual(['firebase-2']);
});

// Unregistering outlasts the deadline, so the first run is given up at 10 000 and the next begins
// at 11 000. That one too has to wait until 12 000, which is why `deviceToken` has been called
// only once a millisecond earlier.
it('follows the switch of the second channel, and fetches no token until the old is forgotten', async () => {
  const phone = createPhone({ fcm: true });
  await phone.start();
  phone.api.channel.mockResolvedValueOnce({ fcm: false });
  phone.centre.unregister.mockImplementationOnce(() => after(12_000, undefined));
  phone.registrar.restartFcm();
  await pass(11_999);
  expect([phone.removed(), phone.registry.fcmOn()]).toEqual([[FCM], false]);
  expect(phone.centre.deviceToken).toHaveBeenCalledOnce();

  await pass(1);
  expect([phone.sent().at(-1), phone.sent().length, phone.registry.fcmOn()]).toEqual([
    FCM,
    3,
    true,
  ]);
  expect(phone.kept.get('tavo.push.fcmToken')).toBe(FCM);
});

// With 4000 ms the logout is answered at 3000, before the first removal returns. The session is
// then no longer closing, and `dropSentTokens` skips the second token.
it.each([
  [0, [RUSTORE, FCM]],
  // By then the token may be the next user's.
  [4000, [RUSTORE]],
])('at a sign-out whose first removal takes %i ms, removes %j', async (ms, tokens) => {
  const phone = createPhone({ fcm: true });
  await phone.start();
  phone.api.removeToken.mockImplementationOnce(() => after(ms, null));
  await phone.signOut(3000);
  await pass(100_000);
  expect(phone.removed()).toEqual(tokens);
});

// The RuStore token comes 500 ms after the start, when the sign-out is already through, so only
// the Firebase token was sent. The missing permission would otherwise have brought up the prompt.
it('sends nothing and asks nothing for a sign-in that ended meanwhile', async () => {
  const phone = createPhone({ fcm: true, native: { getToken: () => after(500, RUSTORE) } });
  phone.granted.mockResolvedValue(false);
  await phone.start();
  await phone.signOut();
  await pass(100_000);
  expect(phone.sent()).toEqual([FCM]);
  expect(phone.prompt.store.getState().visible).toBe(false);
});

// The prompt shows at 2500 ms and not one earlier. A refusal counts as an answer, and it holds for
// the next sign-in as well.
it('asks for the permission after a moment, and after any answer never again', async () => {
  const phone = createPhone({ fcm: true });
  const isAsking = () => phone.prompt.store.getState().visible;
  phone.granted.mockResolvedValue(false);
  await phone.start();
  await pass(2499);
  expect(isAsking()).toBe(false);
  await pass(1);
  expect(isAsking()).toBe(true);

  await phone.prompt.answer(false);
  await phone.signOut();
  await phone.start();
  await pass(100_000);
  expect(isAsking()).toBe(false);
});

// The first call comes before any sign-in and must simply resolve. Later the channel's answer says
// off, yet a forced run removes no token and leaves the registry on.
it('when forced, sends both again and tells of a failure, but switches nothing off', async () => {
  const phone = createPhone({ fcm: true });
  await phone.registrar.forceCurrent();
  await phone.start();
  await phone.registrar.forceCurrent();
  expect(phone.sent().slice(2)).toEqual([RUSTORE, FCM]);

  phone.api.addToken.mockRejectedValueOnce(new Error('refused'));
  await expect(phone.registrar.forceCurrent()).rejects.toThrow('refused');

  phone.api.channel.mockResolvedValueOnce({ fcm: false });
  await phone.registrar.forceCurrent();
  expect([phone.removed(), phone.registry.fcmOn()]).toEqual([[], true]);

  phone.granted.mockResolvedValue(false);
  // Forgets the recorded calls, so the empty list below speaks for the last run alone, which ends
  // early for want of the permission.
  phone.api.addToken.mockClear();
  await phone.registrar.forceCurrent();
  expect(phone.sent()).toEqual([]);
});
