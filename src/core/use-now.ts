import { MINUTE_MS, nskDayKey } from '@tavo/domain/park-time';
import { useEffect, useReducer } from 'react';
import { appState } from '@/platform/app-state/app-state';
import { parkClock, parkJustNow, parkNow } from './park-now';

/**
 * The park's time; renders the component anew whenever `periodMs` has passed by it, so that minutes
 * and days begin on time, and as soon as the user is back.
 */
export function useNow(periodMs: number): number {
  const [, tick] = useReducer((ticks: number) => ticks + 1, 0);

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    function tickOn() {
      clearTimeout(timer);
      timer = setTimeout(tickOn, periodMs - (parkNow() % periodMs));
      tick();
    }
    timer = setTimeout(tickOn, periodMs - (parkNow() % periodMs));
    const stopClock = parkClock.onSet(tickOn);
    const stopReturns = appState.subscribe((status) => status === 'active' && tickOn());
    return () => {
      clearTimeout(timer);
      stopClock();
      stopReturns();
    };
  }, [periodMs]);

  // The last tick's time would lag behind a moment that an answer has just set.
  return parkNow();
}

/** The park's day: a `tick` for `useLoadOf` when the park works out what is due today. */
export function useParkDay(): string {
  useNow(MINUTE_MS);
  return nskDayKey(parkJustNow());
}
