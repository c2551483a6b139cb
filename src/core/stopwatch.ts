/** The two clocks tick apart by a little. */
const GRAIN_MS = 1000;

/**
 * Starts now, and tells how many milliseconds have passed. A phone has no clock for that: the one can
 * be set, the other stands while the phone sleeps. After the first was put back nobody knows for how
 * long it has slept, and the answer is Infinity.
 */
export function startStopwatch(): () => number {
  const [setAt, steadyAt] = [Date.now(), performance.now()];
  return () => {
    const passed = Date.now() - setAt;
    return passed < performance.now() - steadyAt - GRAIN_MS ? Infinity : passed;
  };
}
