import { useCallback, useEffect, useState } from 'react';
import { useLoadOf } from '@/core/use-load';
import type * as LateCode from '../scene/late-code';

/**
 * Fetches the 3D code after `waitMs`, then what `load` reads with it. `loaded` is null until
 * then, and for good after any failure: the caller keeps its flat picture and says nothing.
 */
export function use3d<T>(subject: string, load: (code: typeof LateCode) => Promise<T>, waitMs = 0) {
  const [isDue, setIsDue] = useState(waitMs === 0);
  useEffect(() => {
    const timer = setTimeout(() => setIsDue(true), waitMs);
    return () => clearTimeout(timer);
  }, [waitMs]);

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
