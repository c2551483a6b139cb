/*
 * Drives the row holds with made-up positions and a fake clock. The module's maps and stores live
 * on from test to test, so rows entered earlier are still drawn later.
 */
import { act, renderHook } from '@testing-library/react';
import type { View } from 'react-native';
import { beforeEach, expect, it, vi } from 'vitest';
import {
  enterRow,
  holdWhatMoves,
  noteEmptied,
  useAreListsAtRest,
  useIsHeld,
} from './steady-places';

/**
 * Views read this at each measurement, so setting a number here moves a row.
 */
const tops = new Map<string, number>();
const enter = (id: string, top: number) => {
  tops.set(id, top);
  const view = { getBoundingClientRect: () => ({ top: tops.get(id) }) } as unknown as View;
  return enterRow('calls', id, view);
};
/**
 * The ids are a fixed list, so the hook runs equally often on each render.
 */
const held = () => {
  const { result } = renderHook(() => ['a', 'b', 'new'].filter((id) => useIsHeld('calls', id)));
  return result.current.join(' ');
};
/**
 * The old places are measured before the change and the new ones in a microtask, which the async
 * `act` lets run.
 */
const redraw = (change: () => void) =>
  act(async () => {
    holdWhatMoves();
    change();
  });
const pass = (ms: number) => act(() => vi.advanceTimersByTime(ms));

beforeEach(() => {
  vi.useFakeTimers();
  return () => vi.useRealTimers();
});

it('holds a row until it has stood in its place for a while', async () => {
  await redraw(() => [enter('a', 0), enter('b', 100)]);
  expect(held()).toBe('');

  // The list already has rows, so the new one is held along with the two that moved by 100 points.
  await redraw(() => [enter('new', 0), tops.set('a', 100), tops.set('b', 200)]);
  expect(held()).toBe('a b new');
  // A phone corrects its scroll after it has drawn: what was read is back.
  tops.set('b', 100);
  pass(200);
  expect(held()).toBe('a new');

  // The end of one hold leaves the next one alone.
  await redraw(() => tops.set('a', 300));
  // At 1250 ms the first hold is over, which frees `new`; the second began at 200 and keeps `a`
  // until 1400.
  pass(1050);
  expect(held()).toBe('a');
  pass(200);
  expect(held()).toBe('');
});

it("holds what comes to a list that was emptied a moment ago, but not a list's first rows", async () => {
  const rowComesAfter = async (list: string, pause: number) => {
    noteEmptied(list);
    pass(pause);
    const view = { getBoundingClientRect: () => ({ top: 0 }) } as unknown as View;
    await redraw(() => enterRow(list, 'next', view));
    return renderHook(() => useIsHeld(list, 'next')).result.current;
  };
  // A list counts as in use for 1200 ms after it was emptied: 500 falls within that, 5000 doesn't.
  expect(await rowComesAfter('orders', 500)).toBe(true);
  expect(await rowComesAfter('visits', 5000)).toBe(false);
});

it('lets lists rest that news would hold for ever', async () => {
  enter('a', 0);
  const { result: isAtRest } = renderHook(useAreListsAtRest);
  let free = 0;
  for (let top = 100; top < 4000; top += 100) {
    if (!isAtRest.current) await redraw(() => tops.set('a', top));
    pass(500);
    if (held() === '') free += 1;
  }
  // After more than 2400 ms of steady news the lists rest for 3000 ms. The last hold takes 1200 of
  // these, so about four passes in six find nothing held.
  expect(free).toBeGreaterThan(15);

  // After a pause the next news are shown at once.
  pass(5000);
  // The pause outlasts the 4200 ms in which news would still count as unbroken.
  await redraw(() => tops.set('a', 0));
  expect(isAtRest.current).toBe(false);
});
