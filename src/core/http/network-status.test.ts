import { expect, test, vi } from 'vitest';
import { createNetworkStatus } from './network-status';

test('tells once that the network went, and wakes everybody when it is back', () => {
  const status = createNetworkStatus();
  const published = vi.fn();
  status.store.subscribe(published);
  status.reportNetworkError();
  status.reportNetworkError();
  expect(published).toHaveBeenCalledTimes(1);

  const calls: string[] = [];
  const second = () => calls.push('second');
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
  vi.useFakeTimers();
  const status = createNetworkStatus();
  const onReconnect = vi.fn();
  status.onReconnect(onReconnect);
  status.reportOk();
  const loseFor = (ms: number) => {
    status.reportNetworkError();
    vi.advanceTimersByTime(ms);
    status.reportOk();
  };
  for (let failure = 0; failure < 4; failure++) {
    vi.advanceTimersByTime(30_000);
    loseFor(200);
  }
  expect(onReconnect).not.toHaveBeenCalled();

  loseFor(5000);
  expect(onReconnect).toHaveBeenCalledTimes(1);
  vi.advanceTimersByTime(60_000);
  loseFor(200);
  expect(onReconnect).toHaveBeenCalledTimes(2);
  vi.useRealTimers();
});
