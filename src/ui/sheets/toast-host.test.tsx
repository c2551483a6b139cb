import { act, cleanup, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';

import { ToastHost } from './toast-host';
import { showToast } from './toast-store';

vi.mock('react-native-safe-area-context', () => ({ useSafeAreaInsets: () => ({ bottom: 0 }) }));

afterEach(() => {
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
  pass(2500);
  expect(screen.getByText('Второе')).toBeTruthy();
  pass(1000);
  expect(screen.queryByText('Второе')).toBeNull();
});
