/*
 * Moves the settable clock and the steady one apart under fake timers and checks what the
 * stopwatch makes of it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { startStopwatch } from './stopwatch';

const HOUR = 3_600_000;

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** The clock that can be set is all that goes on. */
const sleep = (ms: number) => vi.setSystemTime(Date.now() + ms);

test.each([
  ['awake', () => vi.advanceTimersByTime(HOUR), HOUR],
  ['asleep', () => sleep(HOUR), HOUR],
  [
    'after a clock put back, though it slept before',
    () => [sleep(HOUR), sleep(-2 * HOUR)],
    Infinity,
  ],
])('a phone counts the time %s', (_, pass, expected) => {
  const passed = startStopwatch();
  expect(passed()).toBe(0);
  pass();
  vi.advanceTimersByTime(2000);
  // Infinity + 2000 is still Infinity, so one line serves every case, and a clock once put back
  // stays unknown.
  expect(passed()).toBe(expected + 2000);
});
