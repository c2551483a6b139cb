/*
 * Checks when `KeepInView` asks the frame around it to scroll, with a mock in place of the
 * context's function, and how an `ErrorLine` inside it is announced.
 */
import { cleanup, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { afterEach, expect, it, vi } from 'vitest';
import { ErrorLine } from '../display/error-line';
import { KeepInView, RevealContext } from './keep-in-view';

// `screen` searches the whole document, so what one test has rendered must be gone before the
// next.
afterEach(cleanup);

it('scrolls to each new message, but not away from the field that settles it', () => {
  const reveal = vi.fn();
  const form = (message?: string) => (
    <RevealContext value={reveal}>
      <KeepInView message={message}>
        <Text>{message}</Text>
      </KeepInView>
    </RevealContext>
  );
  const { rerender } = render(form());
  rerender(form('Проверьте адрес почты'));
  expect(reveal).toHaveBeenCalledTimes(1);
  // Clearing the message doesn't scroll, but it does make the same text count as new when it comes
  // back.
  rerender(form());
  expect(reveal).toHaveBeenCalledTimes(1);
  rerender(form('Проверьте адрес почты'));
  expect(reveal).toHaveBeenCalledTimes(2);
});

it('a wait that counts down is shown once, and read out once', () => {
  const reveal = vi.fn();
  const form = (message: string) => (
    <RevealContext value={reveal}>
      <KeepInView message={message}>
        <ErrorLine text={message} />
      </KeepInView>
    </RevealContext>
  );
  const { rerender } = render(form('Повторить можно через 60 с'));
  const alert = screen.getByRole('alert');
  expect(alert.getAttribute('aria-live')).toBe('polite');
  // Only the number differs from the first text, so it is no news: the line shows 59, but there is
  // no second scroll and the live region is switched off.
  rerender(form('Повторить можно через 59 с'));
  expect(alert.textContent).toContain('59');
  expect(alert.getAttribute('aria-live')).toBe('off');
  expect(reveal).toHaveBeenCalledTimes(1);
});
