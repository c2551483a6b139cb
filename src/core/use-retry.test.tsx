import { act, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ApiError } from './http/api-error';
import { useLoad } from './use-load';
import { useRetry } from './use-retry';

beforeEach(() => void vi.useFakeTimers({ now: 0 }));
afterEach(() => void vi.useRealTimers());

function openFailingWith(status: number) {
  const askedAt: number[] = [];
  const fetcher = async () => {
    askedAt.push(Date.now() / 1000);
    throw new ApiError(status, 'failed');
  };
  const screen = renderHook(
    (key: number) => {
      const { error, reload } = useLoad(fetcher, key);
      useRetry(error, reload, key);
    },
    { initialProps: 0 },
  );
  return { ...screen, askedAt };
}

async function pass(seconds: number) {
  await act(async () => {});
  for (let second = 0; second < seconds; second++) {
    await act(() => vi.advanceTimersByTimeAsync(1000));
  }
}

test('repeats with growing pauses, from the start after news, and not once the screen is gone', async () => {
  const { askedAt, rerender, unmount } = openFailingWith(503);
  await pass(80);
  rerender(1);
  await pass(2);
  unmount();
  await pass(60);
  expect(askedAt).toEqual([0, 1, 4, 14, 44, 74, 80, 81]);
});

test('leaves a refusal alone', async () => {
  const { askedAt } = openFailingWith(403);
  await pass(5);
  expect(askedAt).toEqual([0]);
});
