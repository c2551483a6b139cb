import { useFocusEffect } from 'expo-router';
import { useCallback, useRef } from 'react';

/** Runs whenever the screen gets the focus back, but not when it opens. `run` must not change. */
export function useOnReturn(run: () => unknown): void {
  const hasOpened = useRef(false);
  useFocusEffect(
    useCallback(() => {
      if (hasOpened.current) run();
      hasOpened.current = true;
    }, [run]),
  );
}
