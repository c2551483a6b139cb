/*
 * Checks with fake timers that the outcome page keeps asking for the state of the call while it is
 * open and stops once it is closed.
 */
import { cleanup, render } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { SosSent } from './sos-outcome';

const refresh = vi.hoisted(() => vi.fn());

vi.mock('../sos', () => ({ sos: { refresh }, useSos: () => null }));
// The page's content isn't drawn at all, yet its effects still run, and they are what is tested.
vi.mock('@/ui/screens/screens', () => ({ AppScreen: () => null }));
vi.mock('expo-router', () => ({ useIsFocused: () => true }));

afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

it('asks how the call stands at once and every half minute, until the rider leaves', () => {
  vi.useFakeTimers();
  const { unmount } = render(<SosSent onClose={() => {}} />);
  vi.advanceTimersByTime(29_999);
  expect(refresh).toHaveBeenCalledTimes(1);
  // That makes 60 000 ms in all: one request on opening, then one at 30 000 and one at 60 000.
  vi.advanceTimersByTime(30_001);
  expect(refresh).toHaveBeenCalledTimes(3);

  unmount();
  vi.advanceTimersByTime(60_000);
  expect(refresh).toHaveBeenCalledTimes(3);
});
