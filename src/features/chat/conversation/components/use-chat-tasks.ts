import { useIsFocused } from 'expo-router';
import { useCallback, useEffect, useRef } from 'react';
import { useAction } from '@/core/use-action';

/** One task at a time, and none while a text is on its way. Whoever has left hears of no failure. */
export function useChatTasks(sending: boolean) {
  const { run: runAlone, busy, running, error, setError } = useAction<'writing'>();
  const isFocused = useIsFocused();
  /** One stay on the screen; none while another screen has the focus. */
  const visit = useRef<object | null>(null);

  useEffect(() => {
    visit.current = isFocused ? {} : null;
    return () => {
      visit.current = null;
    };
  }, [isFocused]);

  /** Gives a test that holds until the user leaves, and not again when they return. */
  const whileHere = useCallback(() => {
    const began = visit.current;
    return () => began !== null && began === visit.current;
  }, []);

  function run(
    failureText: string | ((failure: unknown) => string),
    task: (isHere: () => boolean) => Promise<unknown>,
    name?: 'writing',
  ) {
    if (sending) return;
    const isHere = whileHere();
    void runAlone(() => task(isHere), {
      name,
      onFailure(failure) {
        if (!isHere()) return;
        setError(typeof failureText === 'string' ? failureText : failureText(failure));
      },
    });
  }

  return { run, busy, isWriting: running === 'writing', error, setError, isFocused, whileHere };
}
