import { quietly } from '../quietly';
import { retryPause } from '../retry-pause';
import type { SessionCore } from './session-core';
import type { SessionRoles } from './session-state';
import type { StoredItem } from './session-storage';

/** A start waits this long for fresh tokens before it goes on with what the device knows. */
export const PATIENCE_MS = 3000;

export interface StartUpSteps {
  refreshNow(): Promise<boolean>;
  restorePending(generation: number): Promise<void>;
  roles?: StoredItem<SessionRoles>;
}

/** Restores the last sign-in, at start and when the user tries again offline. */
export function createBootstrap(
  core: SessionCore,
  { refreshNow, restorePending, roles }: StartUpSteps,
) {
  const { store } = core;
  let timer: ReturnType<typeof setTimeout> | undefined;

  /** The start's screen stays meanwhile, and offers the same by a press. */
  function keepTrying(retries = 0) {
    clearTimeout(timer);
    timer = setTimeout(async () => {
      if (store.getState().status !== 'offline') return;
      await quietly(refreshNow);
      if (store.getState().status === 'offline') keepTrying(retries + 1);
    }, retryPause(retries));
  }

  return async function bootstrap(): Promise<void> {
    const { generation } = core;
    const isCurrent = () => core.generation === generation;
    const isWaiting = () => isCurrent() && store.getState().status === 'loading';

    /** Calls to the park still wait for the tokens. */
    async function goOnWithLastRoles() {
      const lastRoles = isWaiting() ? await quietly(() => roles?.load() ?? null) : null;
      if (lastRoles && isWaiting()) store.setState({ status: 'signedIn', ...lastRoles });
    }

    if (store.getState().status !== 'signedIn') store.setState({ status: 'loading' });

    await core.writesDrained();
    if (!isCurrent()) return;
    // A token that can't be read counts as none today; it stays for the next start.
    const token = await quietly(core.readRefreshToken);
    if (!isCurrent()) return;

    if (token === null) {
      await restorePending(generation);
      if (isCurrent()) store.setState({ status: 'signedOut' });
      return;
    }

    if (core.credential.status === 'unloaded') core.credential = { status: 'ready', token };
    const impatience = setTimeout(goOnWithLastRoles, PATIENCE_MS);
    try {
      await refreshNow();
    } catch {
      await goOnWithLastRoles();
      if (!isWaiting()) return;
      store.setState({ status: 'offline' });
      keepTrying();
    } finally {
      clearTimeout(impatience);
    }
  };
}
