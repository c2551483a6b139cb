import type { PushProvider } from '@tavo/contract/schemas/push';
import { quietly } from '@/core/quietly';
import { isStale, type PushRegistration, type RegistrationTools } from './registration';
import { cancelled, withRegistrationDeadline } from './registration-retry';

export type TokenSender = ReturnType<typeof createTokenSender>;

/** Puts tokens on the server and takes them off again. */
export function createTokenSender({ api, session, registry, rustore, fcm }: RegistrationTools) {
  let forgetting: Promise<void> | null = null;

  /** Unregisters the phone from Firebase. */
  function forgetFcm(): Promise<void> {
    forgetting ??= fcm.forget().finally(() => {
      forgetting = null;
    });
    return forgetting;
  }

  /** A token fetched or sent before this settles would be dead on arrival. */
  const fcmForgotten = async () => forgetting;

  async function send(
    token: string,
    provider: PushProvider,
    registration: PushRegistration,
    force: boolean,
    signal: AbortSignal,
  ): Promise<boolean> {
    const isFcm = provider === 'fcm';
    function checkWanted() {
      const isReplaced = isFcm && (!registry.fcmOn() || token !== registration.fcmToken);
      if (isReplaced || isStale(registration, signal)) throw cancelled();
    }

    if (isFcm) await fcmForgotten();
    checkWanted();
    if (!force && !registry.shouldSend(token, provider)) return true;

    const isComplete = await session.authorized(async (accessToken) => {
      if (isFcm) await fcmForgotten();
      checkWanted();
      const managedChat = await probeManagedChat(accessToken, signal);
      checkWanted();
      await api.addToken(
        accessToken,
        { token, link: true, ...(isFcm && { provider }), ...(managedChat && { managedChat }) },
        signal,
      );
      return managedChat !== null;
    });
    checkWanted();
    // After a failed probe the server has the token, but the next run must ask and send again.
    if (isComplete) registry.markSent(token, provider);
    return isComplete;
  }

  /** Whether both phone and server can do managed chat notices; null when the server didn't say. */
  async function probeManagedChat(accessToken: string, signal: AbortSignal) {
    if (!rustore.managedChatAvailable()) return false;
    return quietly(async () => (await api.chatChannel(accessToken, signal)).managedChat === true);
  }

  /**
   * True when the server has the token. With `force` it goes again though it was sent in this
   * sign-in, and a failure is passed on.
   */
  async function sendToken(
    token: string,
    provider: PushProvider,
    registration: PushRegistration,
    force = false,
    signal = registration.signal,
  ): Promise<boolean> {
    try {
      if (!registration.isCurrent()) throw cancelled();
      return await registration.tokenQueue.run(() =>
        withRegistrationDeadline(signal, (deadline) =>
          send(token, provider, registration, force, deadline),
        ),
      );
    } catch (error) {
      if (force) throw error;
      return false;
    }
  }

  async function dropToken(token: string, registration: PushRegistration, signal: AbortSignal) {
    await quietly(() =>
      session.authorized(async (accessToken) => {
        if (isStale(registration, signal)) throw cancelled();
        await api.removeToken(accessToken, token, signal);
      }),
    );
  }

  /** While a sign-out is closing: takes off what this sign-in has sent. */
  async function dropSentTokens(): Promise<void> {
    const tokens = registry.signOut();
    if (tokens.length === 0) return;
    // Once the sign-out has stopped waiting, the same token may be the next user's.
    const isClosing = () =>
      session.store.getState().status === 'signedIn' && session.captureAuthContext() === null;
    await quietly(() =>
      session.authorized(async (accessToken) => {
        for (const token of tokens) {
          if (isClosing()) await quietly(() => api.removeToken(accessToken, token));
        }
      }),
    );
  }

  return { sendToken, dropToken, dropSentTokens, forgetFcm, fcmForgotten };
}
