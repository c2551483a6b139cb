import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { TextInput } from 'react-native';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';

import { AppSheet } from './sheet';
import { SheetHost } from './sheet-host';

const screenFocus = vi.hoisted(() => ({ focused: true }));
vi.mock('expo-router', () => ({ useIsFocused: () => screenFocus.focused }));
vi.mock('react-native-safe-area-context', () => ({
  useSafeAreaInsets: () => ({ top: 0, bottom: 0 }),
}));

beforeEach(() => {
  screenFocus.focused = true;
});

afterEach(cleanup);

const ADDRESS = 'Красный проспект, 1';

const sheet = (props: { locked?: boolean; visible?: boolean } = {}) => (
  <SheetHost>
    <AppSheet visible title="Доставка" onClose={() => undefined} {...props}>
      <TextInput accessibilityLabel="Адрес" />
    </AppSheet>
  </SheetHost>
);

async function typedInto() {
  const shown = render(sheet());
  fireEvent.change(await screen.findByLabelText('Адрес'), { target: { value: ADDRESS } });
  return shown;
}

it('a sheet keeps what was typed into it while it is locked', async () => {
  const { rerender } = await typedInto();
  rerender(sheet({ locked: true }));
  expect(screen.queryByDisplayValue(ADDRESS)).not.toBeNull();
});

it('a sheet keeps what was typed into it while another screen covers it', async () => {
  const { rerender } = await typedInto();
  screenFocus.focused = false;
  rerender(sheet());
  expect(screen.queryByRole('dialog')).toBeNull();

  screenFocus.focused = true;
  rerender(sheet());
  expect(screen.getByRole('dialog', { name: 'Доставка' })).toBeTruthy();
  expect(screen.queryByDisplayValue(ADDRESS)).not.toBeNull();
});
