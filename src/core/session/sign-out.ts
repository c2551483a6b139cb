import { quietly } from '../quietly';
import type { AuthApi } from './auth-api';
import type { createClosing } from './closing';
import type { SessionCore } from './session-core';

const HOOKS_WAIT_MS = 3000;

export function createSignOut(
  core: SessionCore,
  api: AuthApi,
  { beginClosing }: ReturnType<typeof createClosing>,
) {
  const hooks = new Set<() => Promise<void>>();
  let underWay = Promise.resolve();

  /** `hook` runs at the start of every sign-out, while calls to the server still work. */
  function onBeforeSignOut(hook: () => Promise<void>): () => void {
    hooks.add(hook);
    return () => {
      hooks.delete(hook);
    };
  }

  async function runHooks(): Promise<void> {
    if (hooks.size === 0) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const waitedEnough = new Promise<void>((resolve) => {
      timer = setTimeout(resolve, HOOKS_WAIT_MS);
    });
    await Promise.race([Promise.all([...hooks].map(quietly)), waitedEnough]);
    clearTimeout(timer);
  }

  /** Asked for again, it is still the same one: its tokens can be revoked only once. */
  function signOut(): Promise<void> {
    if (core.closing?.generation !== core.generation) underWay = close();
    return underWay;
  }

  async function close(): Promise<void> {
    const running = core.refresh?.generation === core.generation ? core.refresh : null;
    const closing = beginClosing(running);
    try {
      await runHooks();
      await closing.ready;
      await closing.accessReady;
      const { status, token } = closing.credential;
      // An uncertain token may be an old one, and the server would take that for theft.
      if (status === 'ready' && token !== null) await quietly(() => api.logout(token));
      await core.forget(closing.generation);
    } finally {
      if (core.closing === closing) core.closing = null;
    }
  }

  return { onBeforeSignOut, signOut };
}
