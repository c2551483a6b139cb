import { useEffect } from 'react';
import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';

import { hideToast } from './toast-store';

const openWindows = createStore(() => ({ count: 0 }));

const add = (change: number) => openWindows.setState(({ count }) => ({ count: count + change }));

/** For a window over the whole app, open while it is mounted. */
export function useCoverScreens(endsToast = true): void {
  useEffect(() => {
    // It would lie over the window.
    if (endsToast) hideToast();
    add(1);
    return () => add(-1);
  }, [endsToast]);
}

export const useAreScreensCovered = (): boolean => useStore(openWindows, ({ count }) => count > 0);
