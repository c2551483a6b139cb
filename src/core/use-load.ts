import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';

export interface LoadState<T> {
  /** `loading` only while there is nothing to show; `error` may still have the earlier data. */
  status: 'loading' | 'ready' | 'error';
  data: T | null;
  error: unknown;
}

export interface Loader<T> extends LoadState<T> {
  reload(): Promise<void>;
  /** Changes the data on screen after an action; null leaves them, and a running load, alone. */
  updateData(change: (data: T | null) => T | null): void;
}

type Merge<T> = (previous: T | null, fresh: T) => T;

/** What the data are about: a filter, a branch, a unit's id. */
type Subject = string | number | boolean | null | undefined;

interface Held<T> {
  subject: Subject;
  state: LoadState<T>;
}

const NOTHING_YET: LoadState<never> = { status: 'loading', data: null, error: null };

function stateOf<T>(subject: Subject, held: Held<T>): LoadState<T> {
  return held.subject === subject ? held.state : NOTHING_YET;
}

/**
 * Loads what belongs to one screen, again whenever `key` changes. What is on screen stays until the
 * newest load has ended; the answer of an overtaken load is dropped.
 */
export function useLoad<T>(fetcher: () => Promise<T>, key: unknown, merge?: Merge<T>): Loader<T> {
  return useLoadOf(null, fetcher, key, merge);
}

/**
 * `useLoad` for a screen that changes its subject. The data and the failure of another subject count
 * as absent from the first render on; a new `tick` loads the same subject again and keeps them.
 */
export function useLoadOf<T>(
  subject: Subject,
  fetcher: () => Promise<T>,
  tick?: unknown,
  merge?: Merge<T>,
): Loader<T> {
  const [held, setHeld] = useState<Held<T>>({ subject, state: NOTHING_YET });
  /** `held` with the changes that are not drawn yet. */
  const heldNow = useRef(held);
  const latest = useRef({ subject, fetcher, merge });
  const isMounted = useRef(false);
  const newestLoad = useRef(0);

  useLayoutEffect(() => {
    latest.current = { subject, fetcher, merge };
  });

  const setStateOf = useCallback((of: Subject, next: (state: LoadState<T>) => LoadState<T>) => {
    heldNow.current = { subject: of, state: next(stateOf(of, heldNow.current)) };
    setHeld(heldNow.current);
  }, []);

  const reload = useCallback(async () => {
    if (!isMounted.current) return;
    const load = ++newestLoad.current;
    const isNewest = () => load === newestLoad.current;
    const of = latest.current.subject;
    setStateOf(of, ({ data }) => ({
      status: data === null ? 'loading' : 'ready',
      data,
      error: null,
    }));
    try {
      const fresh = await latest.current.fetcher();
      if (!isNewest()) return;
      const { merge: combine } = latest.current;
      setStateOf(of, ({ data }) => ({
        status: 'ready',
        data: combine ? combine(data, fresh) : fresh,
        error: null,
      }));
    } catch (error) {
      if (isNewest()) setStateOf(of, ({ data }) => ({ status: 'error', data, error }));
    }
  }, [setStateOf]);

  const updateData = useCallback(
    (change: (data: T | null) => T | null) => {
      // The answer to an action may come when the screen has gone on to another subject.
      if (!isMounted.current || latest.current.subject !== subject) return;
      const data = change(stateOf(subject, heldNow.current).data);
      if (data === null) return;
      newestLoad.current += 1;
      setStateOf(subject, () => ({ status: 'ready', data, error: null }));
    },
    [subject, setStateOf],
  );

  useEffect(() => {
    isMounted.current = true;
    void reload();
    return () => {
      isMounted.current = false;
      newestLoad.current += 1;
    };
  }, [subject, tick, reload]);

  return { ...stateOf(subject, held), reload, updateData };
}
