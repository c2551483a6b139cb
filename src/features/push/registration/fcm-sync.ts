/*
 * Brings the second push channel in line with the server's switch. A run asks the API for the
 * channel, then either registers the FCM token through the sender or, when unforced, turns the
 * channel off and drops the stored token. Runs go one after another through `registry.serialFcm`,
 * each under a deadline. Staleness is checked again after awaits, since the sign-in may end while
 * one is pending.
 */
import { isStale, type PushRegistration, type RegistrationTools } from './registration';
import { cancelled, withRegistrationDeadline } from './registration-retry';
import type { TokenSender } from './token-sender';

/**
 * Makes `syncFcm`, which follows the server's switch for the second channel and answers whether a
 * token was registered. A forced sync only sends again what is there: it switches nothing.
 */
export function createFcmSync(
  { api, session, registry, fcm }: RegistrationTools,
  sender: TokenSender,
) {
  async function sync(forced: boolean, registration: PushRegistration, signal: AbortSignal) {
    if (isStale(registration, signal)) return giveUp(forced);
    if (forced && !registry.fcmOn()) return false;

    const channel = await session.authorized(async (accessToken) => {
      // Checked once more inside the callback, so that a run gone stale before it is called sends
      // no request.
      if (isStale(registration, signal)) throw cancelled();
      return api.channel(accessToken, signal);
    });
    if (isStale(registration, signal)) return false;
    if (channel.fcm === true) return register(forced, registration, signal);
    if (!forced) await switchOff(registration, signal);
    return false;
  }

  // The switch and the token in memory go first, before any await. The stored copy is forgotten
  // last, because its value is needed to drop the token from the server.
  async function switchOff(registration: PushRegistration, signal: AbortSignal) {
    registry.setFcm(false);
    registration.fcmToken = null;
    const token = await fcm.storedToken();
    if (token === null || isStale(registration, signal)) return;
    await sender.dropToken(token, registration, signal);
    if (!isStale(registration, signal)) await sender.forgetFcm();
  }

  async function register(forced: boolean, registration: PushRegistration, signal: AbortSignal) {
    await sender.fcmForgotten();
    if (isStale(registration, signal)) return false;

    // Remembered before the await: if this is null, the fetch gives A and `registration.fcmToken`
    // has become B meanwhile, B is sent.
    const known = registration.fcmToken;
    // A forced run makes do with the token in memory or in storage; only an unforced one calls
    // `fcm.token()`.
    const fetched = forced ? (known ?? (await fcm.storedToken())) : await fcm.token();
    // One that an event brought meanwhile is newer.
    const token = registration.fcmToken === known ? fetched : registration.fcmToken;
    if (isStale(registration, signal)) return false;
    if (token === null) throw new Error('push token unavailable');
    // The switch may have gone off during the awaits, and `setFcm(true)` below would turn it on
    // again.
    if (forced && !registry.fcmOn()) return false;

    registry.setFcm(true);
    registration.fcmToken = token;
    const isSent = await sender.sendToken(token, 'fcm', registration, forced, signal);
    if (!isSent) throw new Error('push registration failed');
    return registration.isCurrent();
  }

  return async (forced: boolean, registration: PushRegistration, signal: AbortSignal) => {
    if (!registration.isCurrent()) return giveUp(forced);
    return registry.serialFcm(() =>
      withRegistrationDeadline(signal, (deadline) => sync(forced, registration, deadline)),
    );
  };
}

/**
 * A forced caller gets a rejection, an unforced one a plain false.
 */
function giveUp(forced: boolean): false {
  if (forced) throw cancelled();
  return false;
}
