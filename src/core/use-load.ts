import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { isGone, isUnanswered } from './http/api-error';
import { useLiveTick } from './live/ticks';
import { useRetry } from './use-retry';

export interface LoadState<T> {
  /** `loading` only while there is nothing to show; `error` may still have the earlier data. */
  status: 'loading' | 'ready' | 'error';
  data: T | null;
  error: unknown;
}

export interface Loader<T> extends LoadState<T> {
  /** For a press, or after an action: the last failure leaves the screen at once. */
  reload(): Promise<void>;
  /** Changes the data on screen after an action; null leaves them, and a running load, alone. */
  updateData(change: (data: T | null) => T | null): void;
}

type Merge<T> = (previous: T | null, fresh: T) => T;

/** What the data are about: a filter, a branch, a unit's id. */
type Subject = string | number | boolean | null | undefined;

interface Held<T> {
  shown: LoadState<T>;
  /** Why the newest load failed, whether that is shown or not. */
  failure: unknown;
}

const NOTHING_YET: Held<never> = {
  shown: { status: 'loading', data: null, error: null },
  failure: null,
};

const ready = <T>(data: T): LoadState<T> => ({ status: 'ready', data, error: null });

/** Most failures are made up for within a second: above data that stand, a line would only flicker. */
function withFailure<T>({ shown: { data }, failure: earlier }: Held<T>, failure: unknown): Held<T> {
  // What the park has deleted must not stay on screen, with buttons that can only fail.
  if (isGone(failure)) return { failure, shown: { status: 'error', data: null, error: failure } };
  const isShown = data === null || earlier !== null || !isUnanswered(failure);
  return { failure, shown: isShown ? { status: 'error', data, error: failure } : ready(data) };
}

/**
 * Loads what belongs to one screen, again whenever `key` changes. What is on screen stays until the
 * newest load has ended; the answer of an overtaken load counts only while there is nothing to show.
 */
export function useLoad<T>(fetcher: () => Promise<T>, key: unknown, merge?: Merge<T>): Loader<T> {
  return useLoadOf(null, fetcher, key, merge);
}

/**
 * `useLoad` for a screen that changes its subject. The data and the failure of another subject count
 * as absent from the first render on; a new `tick` loads the same subject again and keeps them. So
 * does the event stream when it opens anew, and a failure repeats the load until it succeeds.
 */
export function useLoadOf<T>(
  subject: Subject,
  fetcher: () => Promise<T>,
  tick?: unknown,
  merge?: Merge<T>,
): Loader<T> {
  const [all, setAll] = useState<{ subject: Subject; held: Held<T> }>({
    subject,
    held: NOTHING_YET,
  });
  /** `all` with the changes that are not drawn yet. */
  const latestAll = useRef(all);
  const latest = useRef({ subject, fetcher, merge });
  const isMounted = useRef(false);
  const newestLoad = useRef(0);
  const isLoading = useRef(false);
  const readyTick = useLiveTick();

  useLayoutEffect(() => {
    latest.current = { subject, fetcher, merge };
  });

  const change = useCallback((of: Subject, next: (held: Held<T>) => Held<T>) => {
    const { subject: heldOf, held } = latestAll.current;
    latestAll.current = { subject: of, held: next(heldOf === of ? held : NOTHING_YET) };
    setAll(latestAll.current);
  }, []);

  /** The last failure stays on screen until this load has ended. */
  const load = useCallback(async () => {
    const own = ++newestLoad.current;
    const of = latest.current.subject;
    const settle = (next: (held: Held<T>) => Held<T>) => {
      if (own === newestLoad.current) {
        isLoading.current = false;
        change(of, next);
      } else if (isLoading.current && isMounted.current && latest.current.subject === of) {
        // News that come faster than answers would have the screen say "loading" for ever.
        change(of, (held) => (held.shown.data === null ? next(held) : held));
      }
    };
    isLoading.current = true;
    try {
      const fresh = await latest.current.fetcher();
      const { merge: combine } = latest.current;
      settle(({ shown: { data } }) => ({
        shown: ready(combine ? combine(data, fresh) : fresh),
        failure: null,
      }));
    } catch (error) {
      settle((held) => withFailure(held, error));
    }
  }, [change]);

  const retry = useCallback(() => {
    if (!isLoading.current) void load();
  }, [load]);

  const reload = useCallback(async () => {
    if (!isMounted.current) return;
    change(latest.current.subject, ({ shown: { data }, failure }) => ({
      shown: data === null ? NOTHING_YET.shown : ready(data),
      failure,
    }));
    await load();
  }, [change, load]);

  const updateData = useCallback(
    (update: (data: T | null) => T | null) => {
      // The answer to an action may come when the screen has gone on to another subject.
      if (!isMounted.current || latest.current.subject !== subject) return;
      const { subject: heldOf, held } = latestAll.current;
      const data = update(heldOf === subject ? held.shown.data : null);
      if (data === null) return;
      change(subject, ({ failure }) => ({ shown: ready(data), failure }));
      // The answer under way would undo it.
      if (isLoading.current) void load();
    },
    [subject, change, load],
  );

  useEffect(() => {
    isMounted.current = true;
    void load();
    return () => {
      isMounted.current = false;
      newestLoad.current += 1;
    };
  }, [subject, tick, readyTick, load]);

  const { shown, failure } = all.subject === subject ? all.held : NOTHING_YET;
  useRetry(failure, retry);
  return { ...shown, reload, updateData };
}
