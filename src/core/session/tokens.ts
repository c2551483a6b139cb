import { isUnauthorized } from '../http/api-error';
import type { AuthApi } from './auth-api';
import type { createClosing } from './closing';
import {
  ACCESS_REFRESH_MARGIN_MS,
  type RunningRefresh,
  type SessionCore,
  unauthorized,
} from './session-core';

export function createTokens(
  core: SessionCore,
  api: AuthApi,
  { closingAccessToken }: ReturnType<typeof createClosing>,
) {
  /** One refresh for all who ask; answers whether new tokens were taken over. */
  function refreshNow(): Promise<boolean> {
    const { generation, closing } = core;
    // Kept by the device, new tokens would undo a sign-out that the app's end cuts short.
    if (core.accepting || closing?.generation === generation) return Promise.resolve(false);
    if (core.refresh?.generation === generation) return core.refresh.promise;

    const refresh: RunningRefresh = {
      generation,
      promise: Promise.resolve(false),
      started: false,
      pair: null,
    };
    core.refresh = refresh;
    refresh.promise = runRefresh(refresh).finally(() => {
      if (core.refresh === refresh) core.refresh = null;
    });
    return refresh.promise;
  }

  async function runRefresh(refresh: RunningRefresh): Promise<boolean> {
    const { generation } = refresh;
    const isCurrent = () => core.generation === generation;

    await core.writesDrained();
    if (!isCurrent()) return false;
    const token = await core.readRefreshToken();
    if (!isCurrent()) return false;
    if (token === null) {
      // A stray call while nobody is signed in must not end the sign-in that is under way.
      if (core.store.getState().status !== 'signedOut') await core.forget(generation);
      return false;
    }

    core.credential = { status: 'ready', token };
    try {
      refresh.started = true;
      refresh.pair = await api.refresh(token);
      return await core.applyTokens(refresh.pair, generation);
    } catch (error) {
      if (!isCurrent()) return false;
      if (isUnauthorized(error)) {
        await core.forget(generation);
        return false;
      }
      if (!refresh.pair) core.credential = { status: 'uncertain', token };
      throw error;
    }
  }

  /** A token to call the server with; null when nobody is signed in any more. */
  async function accessToken(): Promise<string | null> {
    const { generation, closing, access } = core;
    if (core.accepting) return null;
    if (closing?.generation === generation) return closingAccessToken(closing);
    if (access && access.expiresAt - core.now() > ACCESS_REFRESH_MARGIN_MS) return access.token;

    const renewed = await refreshNow();
    if (core.generation !== generation || !renewed) return null;
    return core.access?.token ?? null;
  }

  /**
   * Calls the server for whoever is signed in now, and once more with a fresh token after a 401.
   * An answer that comes after the sign-in ended fails like a 401.
   */
  async function authorized<T>(call: (accessToken: string) => Promise<T>): Promise<T> {
    const { generation } = core;
    const isCurrent = () => core.generation === generation;
    const callWith = async (token: string) => {
      const result = await call(token);
      if (!isCurrent()) throw unauthorized();
      return result;
    };

    const token = await accessToken();
    if (token === null || !isCurrent()) throw unauthorized();
    try {
      return await callWith(token);
    } catch (error) {
      if (!isUnauthorized(error) || !isCurrent()) throw error;
      // Another call may have renewed it meanwhile.
      if (core.access?.token === token) core.access = null;
      const freshToken = await accessToken();
      if (freshToken === null || !isCurrent()) throw error;
      return callWith(freshToken);
    }
  }

  return { refreshNow, accessToken, authorized };
}
