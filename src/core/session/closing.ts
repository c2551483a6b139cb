import type { TokenPair } from '@tavo/contract/schemas/auth';
import { quietly } from '../quietly';
import type { AuthApi } from './auth-api';
import type { OwedLogouts } from './owed-logouts';
import {
  ACCESS_REFRESH_MARGIN_MS,
  accessOf,
  type Closing,
  type RunningRefresh,
  type SessionCore,
} from './session-core';

/**
 * The tokens of a sign-out under way. Its hooks still call the server, so they get an access token
 * of their own, which nothing else sees and nothing stores.
 */
export function createClosing(core: SessionCore, api: AuthApi, owed: OwedLogouts) {
  const isCurrent = (closing: Closing) =>
    core.closing === closing && core.generation === closing.generation;

  /** Starts the closing phase; `refresh` is the one that was running when it began. */
  function beginClosing(refresh: RunningRefresh | null): Closing {
    const closing: Closing = {
      generation: ++core.generation,
      access: core.access,
      credential: refresh?.started
        ? { status: 'uncertain', token: core.credential.token }
        : core.credential,
      noted: Promise.resolve(),
      ready: Promise.resolve(),
      accessReady: null,
    };
    core.accepting = false;
    core.closing = closing;
    closing.noted = noteSignOut(closing);
    closing.ready = prepareClosing(closing, refresh);
    core.republish();
    return closing;
  }

  /** Finds out which refresh token the server knows by now. */
  async function prepareClosing(closing: Closing, refresh: RunningRefresh | null): Promise<void> {
    await closing.noted;
    if (!refresh?.started) return;
    await quietly(() => refresh.promise);
    if (refresh.pair) takePair(closing, refresh.pair);
  }

  async function loadCredential(closing: Closing): Promise<void> {
    await core.writesDrained();
    if (core.generation !== closing.generation) return;
    try {
      const token = await core.readRefreshToken();
      if (core.generation === closing.generation) closing.credential = { status: 'ready', token };
    } catch {
      closing.credential = { status: 'uncertain', token: null };
    }
  }

  /** From here on this sign-in is over, also if the app ends before the sign-out does. */
  async function noteSignOut(closing: Closing): Promise<void> {
    if (closing.credential.status === 'unloaded') await loadCredential(closing);
    await owed.replace(null, closing.credential.token);
    await quietly(() => core.wipeStorage(() => core.generation === closing.generation));
  }

  function takePair(closing: Closing, pair: TokenPair) {
    void owed.replace(closing.credential.token, pair.refreshToken);
    closing.access = accessOf(pair);
    closing.credential = { status: 'ready', token: pair.refreshToken };
    closing.accessReady ??= Promise.resolve();
  }

  async function refreshClosingAccess(closing: Closing): Promise<void> {
    const { credential, access } = closing;
    if (core.generation !== closing.generation) return;
    if (credential.status !== 'ready' || credential.token === null) return;
    if (access && access.expiresAt - core.now() > ACCESS_REFRESH_MARGIN_MS) return;
    try {
      takePair(closing, await api.refresh(credential.token));
    } catch {
      closing.access = null;
      closing.credential = { status: 'uncertain', token: credential.token };
    }
  }

  async function closingAccessToken(closing: Closing): Promise<string | null> {
    await closing.ready;
    if (!isCurrent(closing)) return null;
    closing.accessReady ??= refreshClosingAccess(closing);
    await closing.accessReady;
    if (!isCurrent(closing)) return null;
    const { access } = closing;
    return access && access.expiresAt > core.now() ? access.token : null;
  }

  return { beginClosing, closingAccessToken };
}
