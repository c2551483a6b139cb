import { useCallback } from 'react';
import { useIsShown } from '../navigation/use-is-shown';
import { showToast } from './toast-store';

/**
 * For a failure that its own screen tells, by `tellHere`. Whoever has left the screen before the answer
 * reads in a toast `what` has failed.
 */
export function useTellFailure() {
  const isShown = useIsShown();
  return useCallback(
    (what: string, tellHere?: () => void) => {
      if (!isShown()) showToast(what, 'error');
      else tellHere?.();
    },
    [isShown],
  );
}
