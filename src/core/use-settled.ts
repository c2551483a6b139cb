import { useEffect, useState } from 'react';

/** `value` as it was when it last stood still for `delayMs`: what is typed, once typing has paused. */
export function useSettled<T extends string | number | boolean | null>(
  value: T,
  delayMs: number,
): T {
  const [settled, setSettled] = useState(value);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(value), delayMs);
    return () => clearTimeout(timer);
  }, [value, delayMs]);
  return settled;
}
