import { act, cleanup, render, screen } from '@testing-library/react';
import { Keyboard } from 'react-native';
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

it('stands above the keyboard while that is up', () => {
  const heard = new Map<string, (event?: object) => void>();
  vi.spyOn(Keyboard, 'addListener').mockImplementation((name, listener) => {
    heard.set(name, listener as () => void);
    return { remove: () => undefined } as never;
  });
  const { container } = render(<ToastHost />);
  const layer = container.firstElementChild as HTMLElement;
  const resting = layer.style.paddingBottom;
  Object.assign(layer, {
    measure: (then: (...box: number[]) => void) => then(0, 0, 400, 900, 0, 0),
  });

  act(() => heard.get('keyboardDidShow')?.({ endCoordinates: { screenY: 580 } }));
  expect(parseInt(layer.style.paddingBottom)).toBeGreaterThan(320);
  act(() => heard.get('keyboardDidHide')?.());
  expect(layer.style.paddingBottom).toBe(resting);
});
