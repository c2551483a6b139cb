import { useEffect, useReducer } from 'react';

/** The current time; renders the component anew every second. */
export function useNow(): number {
  const [, tick] = useReducer((ticks: number) => ticks + 1, 0);
  useEffect(() => {
    const timer = setInterval(tick, 1000);
    return () => clearInterval(timer);
  }, []);
  // The last tick's time would lag behind a moment that an answer has just set.
  return Date.now();
}
