import { createContext, use, useEffect } from 'react';

/** True on the tabs themselves: opening another of them closes none. */
export const OnTabs = createContext(false);

/** One key for each place that holds unfinished work. */
const unfinished = new Set<object>();

/** While this is true, opening a tab doesn't close the screen: what it holds would be lost. */
export function useUnfinished(isUnfinished: boolean): void {
  const isOnTabs = use(OnTabs);
  const isAtRisk = isUnfinished && !isOnTabs;
  useEffect(() => {
    if (!isAtRisk) return undefined;
    const key = {};
    unfinished.add(key);
    return () => void unfinished.delete(key);
  }, [isAtRisk]);
}

export const hasUnfinishedWork = () => unfinished.size > 0;
