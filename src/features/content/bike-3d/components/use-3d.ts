import { useIsFocused } from 'expo-router';
import { useCallback, useEffect, useState } from 'react';
import { useLoadOf } from '@/core/use-load';
import type * as LateCode from '../scene/late-code';

/**
 * Fetches the 3D code once the screen has been in focus for `waitMs`, then what `load` reads with
 * it. `loaded` is null until then, on a screen that is left, and for good after any failure: the
 * caller keeps its flat picture and says nothing.
 */
export function use3d<T>(subject: string, load: (code: typeof LateCode) => Promise<T>, waitMs = 0) {
  const isDue = useHasStood(waitMs);
  const { data } = useLoadOf(isDue && subject, async () => {
    if (!isDue) return null;
    const code = await import('../scene/late-code');
    return { code, thing: await load(code) };
  });
  const [isDrawn, onDrawn] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);
  const onFailed = useCallback(() => setHasFailed(true), []);

  return { loaded: hasFailed ? null : data, isDrawn, reports: { onDrawn, onFailed } };
}

/**
 * A screen that is left loses its GL surface on a phone. To build the scene anew at the very moment
 * of a return would hold up the first taps there.
 */
function useHasStood(forMs: number): boolean {
  const isFocused = useIsFocused();
  const [hasStood, setHasStood] = useState(false);
  useEffect(() => {
    if (!isFocused || forMs === 0) return undefined;
    const timer = setTimeout(() => setHasStood(true), forMs);
    return () => {
      clearTimeout(timer);
      setHasStood(false);
    };
  }, [isFocused, forMs]);
  return forMs === 0 ? isFocused : hasStood;
}
