import { useIsFocused } from 'expo-router';
import { useCallback, useEffect, useRef, useState } from 'react';
import { useAction } from '@/core/use-action';
import { useTellFailure } from '@/ui/sheets/use-tell-failure';
import type { HasArrived } from '../arrival';
import type { ChatItem } from '../chat-items';

interface TaskOptions {
  name?: 'writing';
  /** Of what the task sends: then its failure was none. */
  hasArrived?: HasArrived;
}

/** One task at a time. */
export function useChatTasks(items: readonly ChatItem[]) {
  const { run: runAlone, busy, running, error, setError } = useAction<'writing'>();
  /** Of the last task. */
  const [{ hasArrived }, setLast] = useState<TaskOptions>({});
  const tellFailure = useTellFailure();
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
    options: TaskOptions = {},
  ) {
    const isHere = whileHere();
    const start = () => {
      setLast(options);
      return task(isHere);
    };
    void runAlone(start, {
      name: options.name,
      onFailure(failure) {
        const text = typeof failureText === 'string' ? failureText : failureText(failure);
        tellFailure(text, () => setError(text));
      },
    });
  }

  return {
    run,
    busy,
    isWriting: running === 'writing',
    error: hasArrived?.(items) ? null : error,
    setError,
    tellFailure,
    isFocused,
    whileHere,
  };
}
