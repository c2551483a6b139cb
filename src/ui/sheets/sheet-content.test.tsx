/*
 * Checks what becomes of a sheet's content while the sheet is locked, hidden with its screen, or
 * covered by another. The content is drawn by `SheetHost`, apart from the place where `AppSheet`
 * is written, so these tests guard both its state and its ties to the screen that opened it.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { TextInput } from 'react-native';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';

import { hasUnfinishedWork, ScreenKey, useUnfinished } from '../navigation/unfinished';
import { useIsSeen } from '../screens/use-may-move';
import { AppSheet } from './sheet';
import { SheetHost, useCoverWhileOpen } from './sheet-host';

/**
 * Stands for the navigator: a test sets the field and rerenders to cover the screen or bring it
 * back.
 */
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

/**
 * The given props come after `visible` and so override it. The element types stay the same between
 * calls, which lets a rerender update the sheet instead of mounting a new one.
 */
const sheet = (props: { locked?: boolean; visible?: boolean } = {}) => (
  <SheetHost>
    <AppSheet visible title="Доставка" onClose={() => undefined} {...props}>
      <TextInput accessibilityLabel="Адрес" />
    </AppSheet>
  </SheetHost>
);

/**
 * Waits for the field, which need not be there right after the first render. The input holds its
 * text itself, so a remount would lose the address and fail the test.
 */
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
  // The role query skips what is hidden from accessibility, so this shows that the dialog is out
  // of reach, not that its content is unmounted.
  expect(screen.queryByRole('dialog')).toBeNull();

  screenFocus.focused = true;
  rerender(sheet());
  expect(screen.getByRole('dialog', { name: 'Доставка' })).toBeTruthy();
  expect(screen.queryByDisplayValue(ADDRESS)).not.toBeNull();
});

// `ScreenKey` wraps the `AppSheet` but not the host's layer where the content is drawn. The
// unfinished work is found under `delivery` only if the key is carried over to there.
it('a sheet counts what is typed into it to its screen', async () => {
  const Typed = () => {
    useUnfinished(true);
    return 'Красный проспект';
  };
  render(
    <SheetHost>
      <ScreenKey value="delivery">
        <AppSheet visible onClose={() => undefined}>
          <Typed />
        </AppSheet>
      </ScreenKey>
    </SheetHost>,
  );
  await screen.findByText('Красный проспект');
  expect(hasUnfinishedWork([{ key: 'delivery' }])).toBe(true);
});

it('only what stands in the topmost sheet is seen', async () => {
  const Seen = ({ place }: { place: string }) => `${place}: ${useIsSeen() ? 'seen' : 'covered'}`;
  // Opens no real sheet: it just adds its id to the end of the host's open list, which puts it
  // above the form.
  const Question = () => {
    useCoverWhileOpen('question', true);
    return null;
  };
  const places = (isAsking: boolean) => (
    <SheetHost>
      <Seen place="screen" />
      <AppSheet visible onClose={() => undefined}>
        <Seen place="form" />
      </AppSheet>
      {isAsking && <Question />}
    </SheetHost>
  );
  const { rerender } = render(places(false));
  await screen.findByText('form: seen');
  // With the form open, the screen is already covered before the question comes.
  expect(screen.queryByText(/screen: covered/)).not.toBeNull();
  rerender(places(true));
  expect(screen.queryByText('form: covered')).not.toBeNull();
});
