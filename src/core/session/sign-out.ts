import { quietly } from '../quietly';
import type { createClosing } from './closing';
import type { OwedLogouts } from './owed-logouts';
import type { Closing, SessionCore } from './session-core';

const HOOKS_WAIT_MS = 3000;

/** On a network that hangs the user needn't wait for the park: it hears of the sign-out later. */
const PATIENCE_MS = 3000;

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

  const runHooks = () => atMost(HOOKS_WAIT_MS, Promise.all([...hooks].map(quietly)));

  /** Asked for again, it is still the same one: its tokens can be revoked only once. */
  function signOut(): Promise<void> {
    if (core.closing?.generation !== core.generation) underWay = close();
    return underWay;
  }

  async function close(): Promise<void> {
    const running = core.refresh?.generation === core.generation ? core.refresh : null;
    const closing = beginClosing(running);
    try {
      const toldOrLate = atMost(PATIENCE_MS, tellPark(closing));
      await closing.noted;
      await toldOrLate;
      await core.forget(closing.generation);
    } finally {
      if (core.closing === closing) core.closing = null;
      owed.beginRepeating();
    }
  }

  /** Goes on when the user has left already. */
  async function tellPark(closing: Closing): Promise<void> {
    await runHooks();
    await closing.ready;
    await closing.accessReady;
    const { status, token } = closing.credential;
    // Uncertain: the park has just left a renewal unanswered. The user needn't wait once more.
    if (status === 'ready' && token !== null) await owed.settle(token);
  }

  return { onBeforeSignOut, signOut };
}

async function atMost(ms: number, work: Promise<unknown>): Promise<void> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const waitedEnough = new Promise((resolve) => {
    timer = setTimeout(resolve, ms);
  });
  await Promise.race([work, waitedEnough]);
  clearTimeout(timer);
}
