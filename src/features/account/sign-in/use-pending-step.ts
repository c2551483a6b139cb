import { router, useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useState } from 'react';
import { session, useSession } from '@/core/session/session';
import type { LoginFlow } from '@/core/session/session-state';
import { appState } from '@/platform/app-state/app-state';

/**
 * The part of the pending sign-in step that a screen serves; who opens the screen without one goes
 * on to the phone number. While the screen is being left it keeps the last one, though the session
 * may have dropped it by then. `select` must be a constant.
 */
export function usePendingStep<T extends object>(
  select: (flow: LoginFlow) => T | null | undefined,
): T | null {
  const pending = useSession(({ flow }) => (flow && select(flow)) ?? null);
  const [kept, setKept] = useState(pending);
  if (pending !== null && pending !== kept) setKept(pending);

  useFocusEffect(
    useCallback(() => {
      const { flow } = session.store.getState();
      if (!flow || !select(flow)) router.replace('/phone');
    }, [select]),
  );
  return pending ?? kept;
}

/** From the phone number on; also for a press on a screen whose step is gone. */
export function restartSignIn() {
  session.resetFlow();
  router.replace('/phone');
}

/** The user may come back to the step from reading the code or calling, even after a restart. */
export function useMarkLeft() {
  useEffect(
    () =>
      appState.subscribe((status) => {
        if (status !== 'active') session.markLeft();
      }),
    [],
  );
}
