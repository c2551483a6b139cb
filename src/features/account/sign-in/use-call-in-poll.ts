import { useFocusEffect } from 'expo-router';
import { useCallback, useLayoutEffect, useRef } from 'react';
import { pollCallIn } from '@/core/session/session';
import type { CallInStep } from '@/core/session/session-state';

export interface CallInPollHandlers {
  /** The call arrived; a member of the staff enters the password next. */
  onPassword(): void;
  onFailure(error: unknown): void;
}

/**
 * Waits for the call while the screen has the focus. A new `call` record starts a new wait; nothing
 * else may, since ending a wait gives up its sign-in step.
 *
 * Gives back the way to ignore the failures of the wait under way: any other request of the screen
 * makes it fail, and the rider must not read that as a failed call.
 */
export function useCallInPoll(call: CallInStep, handlers: CallInPollHandlers): () => void {
  const latest = useRef({ call, handlers });
  useLayoutEffect(() => {
    latest.current = { call, handlers };
  });
  const ignored = useRef<CallInStep | null>(null);

  useFocusEffect(
    useCallback(
      () =>
        pollCallIn(call.checkId, {
          // Who is signed in leaves these screens by the layout's rule.
          onDone: (outcome) => {
            if (outcome === 'password') latest.current.handlers.onPassword();
          },
          onError: (error) => {
            if (ignored.current !== call) latest.current.handlers.onFailure(error);
          },
        }),
      [call],
    ),
  );

  return useCallback(() => {
    ignored.current = latest.current.call;
  }, []);
}
