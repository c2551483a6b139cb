import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';

export interface LoadState<T> {
  /** `loading` only while there is nothing to show; `error` may still have the earlier data. */
  status: 'loading' | 'ready' | 'error';
  data: T | null;
  error: unknown;
}

export interface Loader<T> extends LoadState<T> {
  reload(): Promise<void>;
  /** Changes the data on screen after an action; null leaves them as they are. */
  updateData(change: (data: T | null) => T | null): void;
}

/**
 * Loads what belongs to one screen, again whenever `key` changes. What is on screen stays until the
 * newest load has ended; the answer of an overtaken load is dropped.
 */
export function useLoad<T>(
  fetcher: () => Promise<T>,
  key: unknown,
  merge?: (previous: T | null, fresh: T) => T,
): Loader<T> {
  const [state, setState] = useState<LoadState<T>>({ status: 'loading', data: null, error: null });
  const latest = useRef({ fetcher, merge });
  const isMounted = useRef(false);
  const newestLoad = useRef(0);

  useLayoutEffect(() => {
    latest.current = { fetcher, merge };
  });

  const reload = useCallback(async () => {
    if (!isMounted.current) return;
    const load = ++newestLoad.current;
    const isNewest = () => load === newestLoad.current;
    setState(({ data }) => ({ status: data === null ? 'loading' : 'ready', data, error: null }));
    try {
      const fresh = await latest.current.fetcher();
      if (!isNewest()) return;
      const { merge: combine } = latest.current;
      setState(({ data }) => ({
        status: 'ready',
        data: combine ? combine(data, fresh) : fresh,
        error: null,
      }));
    } catch (error) {
      if (isNewest()) setState(({ data }) => ({ status: 'error', data, error }));
    }
  }, []);

  const updateData = useCallback((change: (data: T | null) => T | null) => {
    if (!isMounted.current) return;
    newestLoad.current += 1;
    setState((current) => {
      const data = change(current.data);
      return data === null ? current : { status: 'ready', data, error: null };
    });
  }, []);

  useEffect(() => {
    isMounted.current = true;
    void reload();
    return () => {
      isMounted.current = false;
      newestLoad.current += 1;
    };
  }, [key, reload]);

  return { ...state, reload, updateData };
}
