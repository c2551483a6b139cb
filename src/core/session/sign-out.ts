import { quietly } from '../quietly';
import type { createClosing } from './closing';
import type { OwedLogouts } from './owed-logouts';
import type { SessionCore } from './session-core';

const HOOKS_WAIT_MS = 3000;

export function createSignOut(
  core: SessionCore,
  { beginClosing }: ReturnType<typeof createClosing>,
  owed: OwedLogouts,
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
      // Uncertain: the park has just left a renewal unanswered. The user needn't wait once more.
      if (status === 'ready' && token !== null) await owed.settle(token);
      await core.forget(closing.generation);
    } finally {
      if (core.closing === closing) core.closing = null;
      owed.repeatLater();
    }
  }

  return { onBeforeSignOut, signOut };
}
