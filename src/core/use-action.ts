import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { messageFor } from './messages';
import { useErrorText } from './use-error-text';

export interface RunOptions<Name> {
  /** Stands in `running` meanwhile. */
  name?: Name;
  /** Gets the failure in place of `error`: for a toast, a form's fields, a reload. */
  onFailure?: (error: unknown) => void;
}

export interface Action<Name extends string = string> {
  busy: boolean;
  /** The name of the action under way, where a screen has several. */
  running: Name | null;
  /** Why the last action failed; the next one clears it. */
  error: string | null;
  setError(text: string | null): void;
  /** For an `onFailure` that does more than tell. */
  tellFailure(failure: unknown): void;
  /**
   * Runs `task` unless an action is under way. Never fails: the answer is the task's, or undefined
   * when it failed or didn't run.
   */
  run<T>(task: () => Promise<T>, options?: RunOptions<Name>): Promise<T | undefined>;
  /** To be asked after an answer, before going anywhere or closing anything. */
  isMounted(): boolean;
}

/** What a screen asks of the server on a press: one action at a time. Its functions never change. */
export function useAction<Name extends string = string>(
  failureText: (error: unknown) => string = messageFor,
): Action<Name> {
  const [current, setCurrent] = useState<RunOptions<Name> | null>(null);
  const { error, setError, tellFailure: tell } = useErrorText();
  // The state would let a second press of the same tick through.
  const isTaken = useRef(false);
  const mounted = useRef(true);
  const describe = useRef(failureText);

  useLayoutEffect(() => {
    describe.current = failureText;
  });

  useEffect(() => {
    mounted.current = true;
    return () => {
      mounted.current = false;
    };
  }, []);

  const tellFailure = useCallback((failure: unknown) => tell(failure, describe.current), [tell]);

  const run = useCallback(
    async <T>(task: () => Promise<T>, options: RunOptions<Name> = {}) => {
      if (isTaken.current) return undefined;
      isTaken.current = true;
      setCurrent(options);
      setError(null);
      try {
        return await task();
      } catch (failure) {
        (options.onFailure ?? tellFailure)(failure);
        return undefined;
      } finally {
        isTaken.current = false;
        setCurrent(null);
      }
    },
    [setError, tellFailure],
  );

  const isMounted = useCallback(() => mounted.current, []);

  return {
    busy: current !== null,
    running: current?.name ?? null,
    error,
    setError,
    tellFailure,
    run,
    isMounted,
  };
}
