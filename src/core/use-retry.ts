import { useEffect, useRef } from 'react';
import { isUnanswered } from './http/api-error';
import { retryPause } from './retry-pause';

/**
 * For a load whose failure nobody may see: repeats it after each `error` that is no answer or a
 * 5xx, with growing pauses. They start over when `key` changes, or without one after a success.
 * `retry` must be a constant.
 */
export function useRetry(error: unknown, retry: () => unknown, key: unknown = error === null) {
  const retries = useRef(0);

  useEffect(() => {
    retries.current = 0;
  }, [key]);

  useEffect(() => {
    if (!isUnanswered(error)) return undefined;
    const timer = setTimeout(retry, retryPause(retries.current++));
    return () => clearTimeout(timer);
  }, [error, retry]);
}
