import { render } from '@testing-library/react';
import { Text } from 'react-native';
import { expect, it, vi } from 'vitest';
import { KeepInView, RevealContext } from './keep-in-view';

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
  rerender(form());
  expect(reveal).toHaveBeenCalledTimes(1);
  rerender(form('Проверьте адрес почты'));
  expect(reveal).toHaveBeenCalledTimes(2);
});
