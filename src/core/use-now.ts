import { useEffect, useReducer } from 'react';

/** The current time; renders the component anew every `periodMs`. */
export function useNow(periodMs: number): number {
  const [, tick] = useReducer((ticks: number) => ticks + 1, 0);
  useEffect(() => {
    const timer = setInterval(tick, periodMs);
    return () => clearInterval(timer);
  }, [periodMs]);
  // The last tick's time would lag behind a moment that an answer has just set.
  return Date.now();
}
