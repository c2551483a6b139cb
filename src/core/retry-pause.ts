/** Pauses before the first, second, third and every further new attempt. */
export const RETRY_MS = [1000, 3000, 10_000, 30_000] as const;

export function retryPause(earlierRetries: number): number {
  return RETRY_MS[Math.min(earlierRetries, RETRY_MS.length - 1)] ?? 0;
}

/** A quarter more or less, or every phone would ask in the same second once the park is back. */
export const spread = (ms: number) => ms * (0.75 + Math.random() / 2);
