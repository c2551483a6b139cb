import { cleanup, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { afterEach, expect, it, vi } from 'vitest';

import { AppModal } from './app-modal';
import { showToast, toastStore } from './toast-store';

/**
 * `vi.mock` is lifted above the imports, so the object its factory reads must be lifted too. Tests
 * change the field and then rerender, since the change alone redraws nothing.
 */
const screenFocus = vi.hoisted(() => ({ focused: true }));
vi.mock('expo-router', () => ({ useIsFocused: () => screenFocus.focused }));
vi.mock('react-native-safe-area-context', () => ({ useSafeAreaInsets: () => ({ bottom: 0 }) }));

afterEach(cleanup);

const modal = (unasked = false) => (
  <AppModal label="Карта" animation="none" unasked={unasked} onClose={() => {}}>
    <Text>Схема</Text>
  </AppModal>
);

it('covers no other screen that comes over its own, and returns with its own', () => {
  const { rerender } = render(modal());
  screenFocus.focused = false;
  rerender(modal());
  expect(screen.queryByText('Схема')).toBeNull();
  screenFocus.focused = true;
  rerender(modal());
  expect(screen.queryByText('Схема')).not.toBeNull();
});

// A window that was asked for ends the toast in an effect as it mounts, so the text is null; one
// that opens unasked leaves it. `render` flushes effects, so the store can be read at once.
it.each([
  [false, null],
  [true, 'Сохранено'],
])('when it opens by itself (%s) the toast before it reads %s', (unasked, text) => {
  showToast('Сохранено');
  render(modal(unasked));
  expect(toastStore.getState().text).toBe(text);
});
