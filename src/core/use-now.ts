import { useEffect, useReducer } from 'react';
import { parkNow } from './park-now';

/** The park's time; renders the component anew every `periodMs`. */
export function useNow(periodMs: number): number {
  const [, tick] = useReducer((ticks: number) => ticks + 1, 0);
  useEffect(() => {
    const timer = setInterval(tick, periodMs);
    return () => clearInterval(timer);
  }, [periodMs]);
  // The last tick's time would lag behind a moment that an answer has just set.
  return parkNow();
}
