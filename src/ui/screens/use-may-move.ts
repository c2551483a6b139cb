import { useEffect, useState } from 'react';

import { useOnView } from '../navigation/use-on-view';
import { useIsUnderSheet } from '../sheets/sheet-host';
import { CORRECTION_MS, useAreListsAtRest } from './steady-places';

/** Whether this can be read: it lies under no sheet and no other screen. */
export function useIsSeen(): boolean {
  const isOnView = useOnView();
  return !useIsUnderSheet() && isOnView;
}

/**
 * Whether what stands here may move: nobody reads it anew under a sheet or another screen, and
 * Android corrects no scroll there, nor at once when it comes back.
 */
export function useMayMove(): boolean {
  const isAtRest = useAreListsAtRest();
  const isSeen = useIsSeen();
  const [isBack, setIsBack] = useState(isSeen);
  useEffect(() => {
    if (!isSeen) return undefined;
    const back = setTimeout(() => setIsBack(true), CORRECTION_MS);
    return () => {
      clearTimeout(back);
      setIsBack(false);
    };
  }, [isSeen]);
  return isSeen && isBack && !isAtRest;
}
