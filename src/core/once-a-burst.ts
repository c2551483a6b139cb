const PAUSE_MS = 1000;

/**
 * For news that may come in a burst: the first runs `task` at once, and one more run at the end of
 * the pause answers all that came during it.
 */
export function onceABurst(task: () => Promise<void>): () => Promise<void> {
  /** By a clock that nobody sets. */
  let lastAt = -Infinity;
  let next: Promise<void> | null = null;

  function run() {
    next = null;
    lastAt = performance.now();
    return task();
  }

  return () => {
    if (next) return next;
    const pause = lastAt + PAUSE_MS - performance.now();
    if (pause <= 0) return run();
    next = new Promise<void>((resolve) => setTimeout(resolve, pause)).then(run);
    return next;
  };
}
