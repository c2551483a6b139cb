import { quietly } from '../quietly';
import type { SessionCore } from './session-core';
import type { SessionRoles } from './session-state';
import type { StoredItem } from './session-storage';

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
  return async function bootstrap(): Promise<void> {
    const { store, generation } = core;
    const isCurrent = () => core.generation === generation;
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
    try {
      await refreshNow();
    } catch {
      if (!isCurrent() || store.getState().status === 'signedIn') return;
      const lastRoles = await quietly(() => roles?.load() ?? null);
      if (!isCurrent()) return;
      store.setState(lastRoles ? { status: 'signedIn', ...lastRoles } : { status: 'offline' });
    }
  };
}
