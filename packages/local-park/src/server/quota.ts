import type { Clock } from '../clock';

/** Lets `limit` calls through in any `windowSec` seconds; each key is counted by itself. */
export function createQuota(clock: Clock, limit: number, windowSec: number) {
  const taken = new Map<string, number[]>();
  const windowMs = windowSec * 1000;

  return {
    /** Answers 0 and counts the call, or the seconds to wait. */
    take(key: string): number {
      const now = clock.now();
      const recent = (taken.get(key) ?? []).filter((at) => now - at < windowMs);
      const [oldest = now] = recent;
      if (recent.length >= limit) return Math.ceil((oldest + windowMs - now) / 1000);
      taken.set(key, [...recent, now]);
      return 0;
    },
  };
}
