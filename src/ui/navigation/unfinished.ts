import { createContext, use, useEffect } from 'react';

/** The key of the signed-in screen around a component; null outside of them all. */
export const ScreenKey = createContext<string | null>(null);

/** For each place that holds unfinished work, the key of its screen. */
const unfinished = new Map<object, string>();

/** While this is true, no link closes the screen: what it holds would be lost. */
export function useUnfinished(isUnfinished: boolean): void {
  const screen = use(ScreenKey);
  useEffect(() => {
    if (!isUnfinished || screen === null) return undefined;
    const place = {};
    unfinished.set(place, screen);
    return () => void unfinished.delete(place);
  }, [isUnfinished, screen]);
}

export const hasUnfinishedWork = (screens: readonly { key: string }[]) =>
  screens.some(({ key }) => [...unfinished.values()].includes(key));
