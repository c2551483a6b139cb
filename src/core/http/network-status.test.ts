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
