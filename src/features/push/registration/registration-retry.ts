/*
 * Puts a ten-second limit on asynchronous jobs and repeats those that don't answer true. The retry
 * loop runs its job under that limit, one run at a time, and treats a failure like an answer of
 * false. Its own signal outlives the single runs, and aborting it ends both the current run and
 * the schedule.
 */
import { quietly } from '@/core/quietly';

const DEADLINE_MS = 10_000;
/**
 * Indexed by `attempt`; past the last entry the delay is undefined, which ends the loop.
 */
const RETRY_DELAYS_MS = [1000, 5000, 15_000, 30_000];

export const cancelled = () => new Error('push registration cancelled');

/** Stops waiting for the job, not the job itself: that sees its signal and ends without effect. */
export async function withRegistrationDeadline<T>(
  signal: AbortSignal,
  job: (signal: AbortSignal) => Promise<T>,
): Promise<T> {
  // A signal that is already aborted fires no further event, so the listener below would miss it.
  if (signal.aborted) throw cancelled();
  const inner = new AbortController();
  let abort = () => {};
  const aborted = new Promise<never>((_, reject) => {
    abort = () => {
      reject(new Error('push registration cancelled or timed out'));
      inner.abort();
    };
  });
  const timer = setTimeout(abort, DEADLINE_MS);
  signal.addEventListener('abort', abort);
  try {
    return await Promise.race([job(inner.signal), aborted]);
  } finally {
    clearTimeout(timer);
    signal.removeEventListener('abort', abort);
  }
}

export type RegistrationRetry = ReturnType<typeof createRegistrationRetry>;

/** Each `retry` runs the job until it answers true: at once, and up to four times more. */
export function createRegistrationRetry(job: (signal: AbortSignal) => Promise<boolean>) {
  const controller = new AbortController();
  const { signal } = controller;
  let isRunning = false;
  let again = false;
  let attempt = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;

  async function run(): Promise<void> {
    if (signal.aborted || isRunning) return;
    isRunning = true;
    again = false;
    const isDone = await quietly(() => withRegistrationDeadline(signal, job));
    isRunning = false;
    if (signal.aborted) return;
    // A `retry` during the run only sets `again`. It is honoured here at once, even if the job
    // succeeded, since that job may have begun with older data.
    if (again) return run();

    const delay = RETRY_DELAYS_MS[attempt];
    if (isDone || delay === undefined) return;
    attempt += 1;
    timer = setTimeout(run, delay);
  }

  return {
    signal,

    retry() {
      clearTimeout(timer);
      attempt = 0;
      again = true;
      void run();
    },

    /** For good. */
    stop() {
      controller.abort();
      clearTimeout(timer);
    },
  };
}
