/*
 * Checks on faked time when a return of the network wakes the reconnect listeners: after a long
 * loss or a long silence, but not after one call's short failure.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createNetworkStatus } from './network-status';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('tells once that the network went, and wakes everybody when it is back', () => {
  const status = createNetworkStatus();
  const published = vi.fn();
  status.store.subscribe(published);
  status.reportNetworkError();
  status.reportNetworkError();
  expect(published).toHaveBeenCalledTimes(1);

  const calls: string[] = [];
  const second = () => calls.push('second');
  // Listeners are called from a copy of the set: "second" still runs though just removed, and
  // "late" has to wait. Adding `second` twice keeps one entry.
  status.onReconnect(() => {
    calls.push('first');
    removeSecond();
    status.onReconnect(() => calls.push('late'));
    throw new Error('broken');
  });
  const removeSecond = status.onReconnect(second);
  status.onReconnect(second);
  status.reportOk();
  status.reportOk();

  expect(calls).toEqual(['first', 'second']);
  expect(status.store.getState()).toEqual({ online: true });
});

test('wakes nobody for the one call that keeps failing while others are answered', () => {
  const status = createNetworkStatus();
  const onReconnect = vi.fn();
  status.onReconnect(onReconnect);
  // Starts the silence stopwatch; before a first answer the silence counts as infinite.
  status.reportOk();
  const loseFor = (ms: number) => {
    status.reportNetworkError();
    vi.advanceTimersByTime(ms);
    status.reportOk();
  };
  // Each round has 30,200 ms of silence and a loss of 200 ms, both under their limits of 60,000
  // and 5000.
  for (let failure = 0; failure < 4; failure++) {
    vi.advanceTimersByTime(30_000);
    loseFor(200);
  }
  expect(onReconnect).not.toHaveBeenCalled();

  loseFor(5000);
  expect(onReconnect).toHaveBeenCalledTimes(1);
  vi.advanceTimersByTime(60_000);
  // The loss is short, but the silence is 60,200 ms.
  loseFor(200);
  expect(onReconnect).toHaveBeenCalledTimes(2);
});

test.each([
  ['on a phone whose clock was put back', -3_600_000],
  ['on a phone that slept', 3_600_000],
])('wakes everybody after a long loss %s', (_, clockMoved) => {
  const status = createNetworkStatus();
  const onReconnect = vi.fn();
  status.onReconnect(onReconnect);
  status.reportOk();
  status.reportNetworkError();
  // With the clock an hour back, a difference of wall times would be negative and pass for a short
  // loss.
  vi.setSystemTime(Date.now() + clockMoved);
  vi.advanceTimersByTime(10_000);
  status.reportOk();
  expect(onReconnect).toHaveBeenCalledTimes(1);
});
