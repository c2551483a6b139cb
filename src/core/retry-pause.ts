/** Pauses before the first, second, third and every further new attempt. */
export const RETRY_MS = [1000, 3000, 10_000, 30_000] as const;

export function retryPause(earlierRetries: number): number {
  return RETRY_MS[Math.min(earlierRetries, RETRY_MS.length - 1)] ?? 0;
}
