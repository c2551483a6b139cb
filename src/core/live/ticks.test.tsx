/*
 * Checks the counting of ticks, then `useOnNews` in a rendered hook whose focus the test switches
 * through `view`.
 */
import { act, renderHook } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { bumpTick, countLiveEvent, tickOf, useOnNews } from './ticks';

/**
 * `vi.mock` is lifted above the imports, so what its factory uses must be lifted as well.
 */
const view = vi.hoisted(() => ({ isSeen: true }));
vi.mock('expo-router', () => ({ useIsFocused: () => view.isSeen }));

test('a screen reloads on its own events, and on any stream that opened anew', () => {
  const counters = ['order.created', 'sos.created', 'ready', 'order.created'].reduce(bumpTick, {});
  expect(tickOf(counters, ['order.created', 'order.updated'])).toBe(3);
  expect(tickOf(counters, ['ticket.created'])).toBe(1);
});

test('news that come while the screen is hidden cost one run, when it is seen again', () => {
  const run = vi.fn();
  const screen = renderHook(() => useOnNews(run, 'rider.updated'));
  const hear = (...types: string[]) => act(() => types.forEach(countLiveEvent));
  hear('order.created');
  expect(run).not.toHaveBeenCalled();
  hear('rider.updated');
  expect(run).toHaveBeenCalledTimes(1);

  view.isSeen = false;
  // Changing `view` renders nothing by itself, so the hook must be rendered again to notice it.
  screen.rerender();
  // The counters go on rising, but the hook holds the value last seen, so four events end in one
  // run.
  hear('rider.updated', 'ready', 'rider.updated');
  hear('ready');
  expect(run).toHaveBeenCalledTimes(1);
  view.isSeen = true;
  screen.rerender();
  expect(run).toHaveBeenCalledTimes(2);
});
