import { useCallback, useRef, useState } from 'react';

/**
 * `useAction` for the records of a list: one at a time for each, and one that hangs holds up no
 * other. A task tells of its failure itself.
 */
export function useActions() {
  const [busyIds, setBusyIds] = useState<readonly string[]>([]);
  // The state would let a second press of the same tick through.
  const underWay = useRef(new Set<string>());

  /** Answers what the task does, or undefined when one of the same record is under way. */
  const run = useCallback(async <T>(id: string, task: () => Promise<T>) => {
    if (underWay.current.has(id)) return undefined;
    setBusyIds([...underWay.current.add(id)]);
    try {
      return await task();
    } finally {
      underWay.current.delete(id);
      setBusyIds([...underWay.current]);
    }
  }, []);

  const isBusy = useCallback((id: string) => busyIds.includes(id), [busyIds]);

  return { isBusy, run };
}
