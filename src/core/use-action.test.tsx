/*
 * Renders the hook alone and checks its three duties: one action at a time, a failure shown or
 * handed on, and a countdown when the park asks for a wait. Actions run inside `act`, so that
 * `result.current` shows the state after them.
 */
import { act, renderHook } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { ru } from '@/i18n';
import { ApiError } from './http/api-error';
import { parkClock } from './park-now';
import { useAction } from './use-action';

const offline = () => Promise.reject(new ApiError(0, 'network'));

test('of two presses within one tick only the first runs', async () => {
  const { result } = renderHook(() => useAction());
  let end = () => {};
  const task = vi.fn(() => new Promise<void>((resolve) => (end = resolve)));
  // Both presses use the same render, so the second can't yet see `busy` as true; the hook has to
  // remember the first in some other way. The name stays 'save'.
  act(() => {
    void result.current.run(task, { name: 'save' });
    void result.current.run(task, { name: 'remove' });
  });
  expect(task).toHaveBeenCalledOnce();
  expect(result.current).toMatchObject({ busy: true, running: 'save' });

  await act(async () => end());
  expect(result.current).toMatchObject({ busy: false, running: null });
});

test('a failure is told until the next action, or handed to who asked for it', async () => {
  const { result } = renderHook(() => useAction());
  await act(() => result.current.run(offline));
  expect(result.current).toMatchObject({ busy: false, error: ru.errors.network });

  const onFailure = vi.fn();
  // The new action clears the earlier text, and with `onFailure` given no new one takes its place.
  await act(() => result.current.run(offline, { onFailure }));
  expect(onFailure).toHaveBeenCalledWith(new ApiError(0, 'network'));
  expect(result.current.error).toBeNull();
});

test('a wait that the park asks for counts down, also through a sleep, and ends', async () => {
  vi.useFakeTimers();
  const { result } = renderHook(() => useAction());
  await act(() => result.current.run(() => Promise.reject(new ApiError(429, 'cooldown', 60))));
  // Sleep moves only the settable clock, and the second awake lets the countdown notice it. Of 60
  // seconds 0, 1, 32 and 63 have passed, which leaves 60, 59, 28 and nothing.
  const texts = [[0], [1_000], [1_000, 30_000], [1_000, 30_000]].map(([awake = 0, asleep = 0]) => {
    vi.setSystemTime(Date.now() + asleep);
    act(() => void vi.advanceTimersByTime(awake));
    return result.current.error;
  });
  // Before the check, so that a failure here doesn't leave fake timers behind.
  vi.useRealTimers();
  expect(texts).toEqual([
    'Повторить можно через 60 с',
    'Повторить можно через 59 с',
    'Повторить можно через 28 с',
    null,
  ]);
});

test('a wait ends on time, though the phone is set back meanwhile', async () => {
  vi.useFakeTimers();
  // Gives the park's clock a server time to go by before the phone's own is changed.
  parkClock.ask()(new Headers({ date: new Date().toUTCString() }));
  const { result } = renderHook(() => useAction());
  await act(() => result.current.run(() => Promise.reject(new ApiError(429, 'cooldown', 60))));
  // An hour back on the phone; 61 seconds later the wait of 60 must be over, though the phone
  // shows a time before it began.
  vi.setSystemTime(Date.now() - 3_600_000);
  act(() => void vi.advanceTimersByTime(61_000));
  vi.useRealTimers();
  expect(result.current.error).toBeNull();
});
