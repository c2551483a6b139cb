/*
 * Renders the toast host in a DOM and drives it through the real toast store, with the clock and
 * the keyboard faked. Toasts go in by `showToast`, and the checks read what is on screen or the
 * bottom padding of the outermost layer.
 */
import { act, cleanup, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';

import { keyboard } from '@/platform/keyboard/keyboard';

import { ToastHost } from './toast-host';
import { showToast } from './toast-store';

vi.mock('react-native-safe-area-context', () => ({ useSafeAreaInsets: () => ({ bottom: 0 }) }));

afterEach(() => {
  // Unmounting comes first, so the host clears its timeout on the fake clock that set it.
  cleanup();
  vi.useRealTimers();
});

it('a newer toast replaces the one shown and stays its own full time', () => {
  vi.useFakeTimers();
  render(<ToastHost />);
  const pass = (ms: number) => act(() => vi.advanceTimersByTime(ms));

  act(() => showToast('Первое'));
  pass(1000);
  act(() => showToast('Второе'));
  expect(screen.getByText('Второе')).toBeTruthy();
  // Now 3500 ms in: the first toast's 2600 ms are over, but the second, shown at 1000, is due to
  // go at 3600.
  pass(2500);
  expect(screen.getByText('Второе')).toBeTruthy();
  pass(1000);
  expect(screen.queryByText('Второе')).toBeNull();
});

it('stands above the keyboard while that is up', () => {
  let rise = (_height: number) => {};
  vi.spyOn(keyboard, 'subscribe').mockImplementation((tell) => {
    rise = tell;
    return () => undefined;
  });
  const { container } = render(<ToastHost />);
  const layer = container.firstElementChild as HTMLElement;
  const resting = layer.style.paddingBottom;

  act(() => rise(320));
  expect(parseInt(layer.style.paddingBottom)).toBeGreaterThan(320);
  act(() => rise(0));
  expect(layer.style.paddingBottom).toBe(resting);
});
