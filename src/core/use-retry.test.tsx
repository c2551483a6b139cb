/*
 * Checks when a failed load is repeated and when its failure is shown, through `useLoad` as a
 * screen uses it. `open` gives a fetcher that notes the second of each request and answers by
 * `park.status`, which a test may change midway. Fake time starts at 0, so `askedAt` reads as
 * seconds since the screen opened.
 */
import { act, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ApiError } from './http/api-error';
import { useLoad } from './use-load';

/** The screen that asks. */
const screen = vi.hoisted(() => ({
  isShown: true,
  onFocus: new Set<() => void>(),
  isFocused: () => screen.isShown,
  addListener(_event: string, run: () => void) {
    screen.onFocus.add(run);
    return () => screen.onFocus.delete(run);
  },
}));
vi.mock('expo-router', () => ({
  useNavigation: () => screen,
  useIsFocused: () => screen.isShown,
}));

beforeEach(() => {
  vi.useFakeTimers({ now: 0 });
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
});
afterEach(() => void vi.useRealTimers());

/** Its first load brings data; from then on `status` is answered, and null brings data again. */
function open(first: number | null) {
  const park = { status: first };
  const askedAt: number[] = [];
  const fetcher = async () => {
    askedAt.push(Date.now() / 1000);
    if (park.status !== null) throw new ApiError(park.status, 'failed');
    return 'data';
  };
  const view = renderHook((tick: number) => useLoad(fetcher, tick), { initialProps: 0 });
  const shown = () => [view.result.current.status, view.result.current.data];
  return { ...view, park, askedAt, shown };
}

async function pass(seconds: number) {
  await act(async () => {});
  for (let second = 0; second < seconds; second++) {
    // Second by second, since React renders and runs effects as each `act` ends: a pause that
    // begins in an effect would start too late if all the time passed in one step.
    await act(() => vi.advanceTimersByTimeAsync(1000));
  }
}

test('repeats with growing pauses, which news of a park that is down don’t shorten', async () => {
  const { askedAt, rerender, unmount } = open(503);
  await pass(20);
  rerender(1);
  await pass(31);
  unmount();
  await pass(60);
  // The pauses are 1, 3 and 10 seconds. The new tick asks at 20, amid the next pause, and the one
  // after it lasts 30 seconds instead of starting again from 1.
  expect(askedAt).toEqual([0, 1, 4, 14, 20, 50]);
});

test('leaves a refusal alone', async () => {
  const { askedAt } = open(403);
  await pass(5);
  expect(askedAt).toEqual([0]);
});

test('waits while nobody sees the screen, and asks when it is shown', async () => {
  const { askedAt, park } = open(503);
  await pass(0);
  screen.isShown = false;
  await pass(60);
  expect(askedAt).toEqual([0]);
  park.status = null;
  screen.isShown = true;
  // Nothing renders the hook anew here, so the focus listener alone brings the request; afterwards
  // it has to be gone.
  await act(async () => screen.onFocus.forEach((run) => run()));
  expect(askedAt).toEqual([0, 60]);
  expect(screen.onFocus.size).toBe(0);
});

test('above data that stand, only a failure that lasts is told, and steadily', async () => {
  const { park, rerender, shown } = open(null);
  await pass(0);
  park.status = 500;
  rerender(1);
  await pass(0);
  // The first failure above data is held back; the repetition a second later fails too, and then
  // it shows.
  expect(shown()).toEqual(['ready', 'data']);
  await pass(1);
  expect(shown()).toEqual(['error', 'data']);
  rerender(2);
  // The load for tick 2 has only begun, and the failure stays on screen until it ends, so the line
  // doesn't flicker.
  expect(shown()).toEqual(['error', 'data']);
  park.status = null;
  await pass(10);
  expect(shown()).toEqual(['ready', 'data']);
});
