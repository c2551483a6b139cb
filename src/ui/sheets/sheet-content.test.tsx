import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { TextInput } from 'react-native';
import { afterEach, expect, it, vi } from 'vitest';

import { AppSheet } from './sheet';
import { SheetHost } from './sheet-host';

vi.mock('expo-router', () => ({ useIsFocused: () => true }));
vi.mock('react-native-safe-area-context', () => ({
  useSafeAreaInsets: () => ({ top: 0, bottom: 0 }),
}));

afterEach(cleanup);

it('a sheet keeps what was typed into it while it is locked', async () => {
  const sheet = (locked: boolean) => (
    <SheetHost>
      <AppSheet visible locked={locked} onClose={() => undefined}>
        <TextInput accessibilityLabel="Адрес" />
      </AppSheet>
    </SheetHost>
  );
  const { rerender } = render(sheet(false));
  const field = await screen.findByLabelText('Адрес');
  fireEvent.change(field, { target: { value: 'Красный проспект, 1' } });
  rerender(sheet(true));
  expect(screen.queryByDisplayValue('Красный проспект, 1')).not.toBeNull();
});
