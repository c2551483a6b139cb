/*
 * Runs `useNow` and `useParkDay` on a fake clock that starts 20 seconds before the park's
 * midnight, and checks what makes them render anew: a period's end, a return to the app, a
 * corrected clock.
 */
import { act, renderHook } from '@testing-library/react';
import { nskMoment } from '@tavo/domain/park-time';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { parkClock } from './park-now';
import { useNow, useParkDay } from './use-now';

const BEFORE_MIDNIGHT = nskMoment('2026-03-12', 0) - 20_000;

beforeEach(() => void vi.useFakeTimers({ now: BEFORE_MIDNIGHT }));
afterEach(() => void vi.useRealTimers());

const pass = (ms: number) => act(() => vi.advanceTimersByTime(ms));

test('minutes and days begin on time', () => {
  const { result } = renderHook(() => useNow(60_000));
  // The first wait is what remains of the minute, not a full period: 60,000 less the 40,000
  // already gone is 20,000 ms.
  pass(19_999);
  expect(result.current).toBe(BEFORE_MIDNIGHT);
  pass(1);
  expect(result.current).toBe(BEFORE_MIDNIGHT + 20_000);
  pass(60_000);
  expect(result.current).toBe(BEFORE_MIDNIGHT + 80_000);
});

test('who comes back reads the time at once', () => {
  const { result } = renderHook(() => useNow(60_000));
  // Asleep, a phone runs no timer.
  vi.setSystemTime(BEFORE_MIDNIGHT + 3_600_000);
  act(() => void document.dispatchEvent(new Event('visibilitychange')));
  expect(result.current).toBe(BEFORE_MIDNIGHT + 3_600_000);
});

test("the park's day changes once the park's own clock is surely past midnight", () => {
  const { result } = renderHook(useParkDay);
  const today = result.current;
  pass(20_000);
  // The tick at midnight itself still reads the old day; the one a minute later reads the next.
  expect(result.current).toBe(today);
  pass(60_000);
  expect(result.current).toBe(today + 1);
});

test('an answer that puts the clock right shows at once', () => {
  const { result } = renderHook(() => useNow(60_000));
  const parkTime = new Date(BEFORE_MIDNIGHT - 14_400_000);
  // Puts the park's clock four hours back. Setting it ticks at once, so the new time shows though
  // no timer has run.
  act(() => parkClock.ask()(new Headers({ date: parkTime.toUTCString() })));
  expect(result.current).toBeLessThan(parkTime.getTime() + 2_000);
});
