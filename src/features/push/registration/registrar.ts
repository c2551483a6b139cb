/*
 * Runs the push registration of the current sign-in with two retry loops, one for RuStore and one
 * for Firebase. `start` makes the registration, opens a launching push and sets the RuStore loop
 * going, while `listen` feeds tokens from both providers into whichever registration is in
 * `current`. Waits can outlast the sign-in, so steps ask `isStale` or `isCurrent` before they act
 * on what they waited for. A sign-out stops the registration first and then takes its tokens off
 * the server.
 */
import { quietly } from '@/core/quietly';
import { createSerialQueue } from '@/core/serial-queue';
import type { AuthContext } from '@/core/session/session-state';
import type { AppStateSource } from '@/platform/app-state/app-state.types';
import { createFcmSync } from './fcm-sync';
import { isStale, type PushRegistration, type RegistrationTools } from './registration';
import { createRegistrationRetry, withRegistrationDeadline } from './registration-retry';
import { createTokenSender } from './token-sender';

export interface RegistrarDependencies extends RegistrationTools {
  appState: Pick<AppStateSource, 'subscribe'>;
  onReconnect(listener: () => void): () => void;
  enablePushWake(): Promise<void>;
  planPermissionPrompt(registration: PushRegistration): Promise<void>;
  openFromPush(data: unknown): void;
  openFromLaunch(data: unknown): Promise<void>;
  ackPush(data: unknown): void;
}

/** Tells the server where the signed-in user's pushes go. Nothing of it is shown to the user. */
export function createRegistrar(dependencies: RegistrarDependencies) {
  const { session, registry, rustore, fcm, appState, onReconnect } = dependencies;
  const { enablePushWake, planPermissionPrompt } = dependencies;
  const { openFromPush, openFromLaunch, ackPush } = dependencies;
  const sender = createTokenSender(dependencies);
  const syncFcm = createFcmSync(dependencies, sender);
  // May hold a registration that has already stopped, so a null check is not enough and the token
  // handlers also ask `isCurrent`.
  let current: PushRegistration | null = null;

  // The two jobs use `registration` before it is declared. That works because neither runs until
  // someone calls `retry`, after this function has returned.
  function createRegistration(authContext: AuthContext): PushRegistration {
    let hadFirstPass = false;

    const rustoreRetry = createRegistrationRetry(async (signal) => {
      if (isStale(registration, signal) || !(await rustore.available())) return false;
      const token = await rustoreToken(registration, signal);
      if (isStale(registration, signal)) return false;
      registration.token = token;
      const isSent =
        token !== null && (await sender.sendToken(token, 'rustore', registration, false, signal));
      // Asks `isCurrent` and not `isStale`, so a send that ran into its deadline still counts as
      // the first pass. An unavailable RuStore has returned above and never gets here.
      if (registration.isCurrent() && !hadFirstPass) {
        hadFirstPass = true;
        runFirstPass(registration);
      }
      return isSent;
    });

    // The answer of `syncFcm` only decides about the permission prompt. The job is done either
    // way, and only a failure or the deadline brings another run.
    const fcmRetry = createRegistrationRetry(async (signal) => {
      if (await syncFcm(false, registration, signal)) void planPermissionPrompt(registration);
      return true;
    });

    const registration: PushRegistration = {
      signal: rustoreRetry.signal,
      isCurrent: () =>
        registration === current &&
        !rustoreRetry.signal.aborted &&
        session.isAuthContextCurrent(authContext),
      retry: rustoreRetry.retry,
      fcmRetry,
      // The loops have separate signals and `isCurrent` looks at the RuStore one alone, so both
      // have to be stopped together.
      stop() {
        rustoreRetry.stop();
        fcmRetry.stop();
      },
      token: null,
      fcmToken: null,
      tokenQueue: createSerialQueue(),
    };
    return registration;
  }

  /** A token that an event brought, also while the module was being asked, goes first. */
  async function rustoreToken(registration: PushRegistration, signal: AbortSignal) {
    if (registration.token !== null || isStale(registration, signal)) return registration.token;
    const fetched = await rustore.token();
    return registration.token ?? fetched;
  }

  function runFirstPass(registration: PushRegistration) {
    void enablePushWake();
    void planPermissionPrompt(registration);
  }

  async function openLaunch(bridge: typeof rustore | typeof fcm, registration: PushRegistration) {
    const launchedBy = await bridge.initialData();
    if (launchedBy !== null && registration.isCurrent()) await openFromLaunch(launchedBy);
  }

  /** Registers for one sign-in; gives the way to stop. The second channel waits for `restartFcm`. */
  function start(authContext: AuthContext): () => void {
    if (rustore.androidApi === 0) return () => {};
    registry.beginSignIn();
    const registration = createRegistration(authContext);
    // Has to come before the launch and the first `retry`, since `isCurrent` compares with it. It
    // also makes an earlier registration stale, even one that was not stopped.
    current = registration;

    // Not after the token: the user waits for the screen.
    for (const bridge of [fcm, rustore]) void quietly(() => openLaunch(bridge, registration));
    registration.retry();

    // Gives both loops their full set of tries again, however many they had used up.
    function restartBoth() {
      registration.retry();
      registration.fcmRetry.retry();
    }
    const unsubscribe = together([
      onReconnect(restartBoth),
      appState.subscribe((status) => {
        if (status === 'active') restartBoth();
      }),
      session.store.subscribe(() => {
        if (!session.isAuthContextCurrent(authContext)) registration.stop();
      }),
    ]);

    return () => {
      registration.stop();
      unsubscribe();
      // A late stop of an old registration must not clear the one that has replaced it.
      if (current === registration) current = null;
    };
  }

  // Doesn't send by itself: the restarted loop finds the token here, skips the fetch and sends it.
  function takeRustoreToken(token: string) {
    if (!current?.isCurrent()) return;
    current.token = token;
    current.retry();
  }

  async function takeFcmToken(token: string) {
    const registration = current;
    if (!registration?.isCurrent() || !registry.fcmOn()) return;
    // Each fetch reports its token here too. Taken for news, a refused one would restart the loop
    // that fetched it, at once and without end.
    if (token === registration.fcmToken) return;
    // Set before the send, because the sender cancels a Firebase token that differs from
    // `registration.fcmToken`.
    registration.fcmToken = token;
    const isSent = await sender.sendToken(token, 'fcm', registration);
    // The loop takes over after a failed send, with its delays, so the event needs no retries of
    // its own.
    if (!isSent && registration.isCurrent()) registration.fcmRetry.retry();
  }

  /** Follows both providers' tokens, taps and arrivals; gives the way to stop. */
  const listen = () =>
    together([
      rustore.onToken(takeRustoreToken),
      fcm.onToken((token) => void takeFcmToken(token)),
      ...[rustore, fcm].flatMap((bridge) => [
        bridge.onOpened(openFromPush),
        bridge.onReceived(ackPush),
      ]),
    ]);

  /** Sends this phone's tokens again, now; fails unless the server has them or none is due. */
  async function forceCurrent(): Promise<void> {
    const registration = current;
    if (registration === null) return;
    await withRegistrationDeadline(registration.signal, async (signal) => {
      if (!(await rustore.notificationsGranted()) || isStale(registration, signal)) return;
      const hasRustore = registration.token !== null || (await rustore.available());
      // Without RuStore the token is still read once more, as an event may have brought one during
      // the wait.
      const token = hasRustore ? await rustoreToken(registration, signal) : registration.token;
      if (isStale(registration, signal)) return;
      // Forced, so a failure is thrown and ends the whole run before the Firebase part.
      if (token !== null) await sender.sendToken(token, 'rustore', registration, true, signal);
      if (isStale(registration, signal) || !registry.fcmOn()) return;
      await syncFcm(true, registration, signal);
    });
  }

  async function beforeSignOut(): Promise<void> {
    // Stopping first cancels sends under way, so they can't mark a token as sent after the list
    // for removal is taken.
    current?.stop();
    await sender.dropSentTokens();
  }

  const restartFcm = () => current?.fcmRetry.retry();

  return { start, listen, restartFcm, forceCurrent, beforeSignOut };
}

const together = (stops: (() => void)[]) => () => stops.forEach((stop) => stop());
