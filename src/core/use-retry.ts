import { useNavigation } from 'expo-router';
import { useEffect, useRef } from 'react';
import { isUnanswered } from './http/api-error';
import { retryPause, spread } from './retry-pause';

/**
 * Repeats a load after each `error` that is no answer or a 5xx, with pauses that grow until it
 * succeeds. A screen that nobody sees waits until it is shown. `retry` must be a constant.
 */
export function useRetry(error: unknown, retry: () => unknown) {
  const screen = useNavigation();
  const retries = useRef(0);

  useEffect(() => {
    if (error === null) retries.current = 0;
    if (!isUnanswered(error)) return undefined;
    let stopWaiting = () => {};
    const timer = setTimeout(
      () => {
        if (screen.isFocused()) retry();
        else stopWaiting = screen.addListener('focus', () => void retry());
      },
      spread(retryPause(retries.current++)),
    );
    return () => {
      clearTimeout(timer);
      stopWaiting();
    };
  }, [error, retry, screen]);
}
