import { useIsFocused } from 'expo-router';
import { useCallback, useEffect, useMemo, useState } from 'react';
import { useLoadOf } from '@/core/use-load';
import { useForeground } from '@/platform/app-state/use-foreground';
import { useAreScreensCovered } from '@/ui/sheets/open-windows';
import type * as LateCode from '../scene/late-code';

/**
 * Fetches the 3D code once the screen has been on view for `waitMs`, then what `load` reads with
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
 * A screen that is left loses its GL surface on a phone, and so does an app in the background. To
 * build the scene anew at the very moment of a return would hold up the first taps there, and behind
 * a call for help the call itself.
 */
function useHasStood(forMs: number): boolean {
  const isFocused = useIsFocused();
  const isInForeground = useForeground();
  const isCovered = useAreScreensCovered();
  const isStanding = isFocused && isInForeground;
  /** A new one for each return. */
  const stay = useMemo(() => ({ isStanding }), [isStanding]);
  const [stoodIn, setStoodIn] = useState<object | null>(null);
  const hasStood = isStanding && stoodIn === stay;

  const isWaiting = isStanding && !hasStood && !isCovered && forMs > 0;
  useEffect(() => {
    if (!isWaiting) return undefined;
    const timer = setTimeout(() => setStoodIn(stay), forMs);
    return () => clearTimeout(timer);
  }, [isWaiting, stay, forMs]);
  return forMs === 0 ? isFocused : hasStood;
}
