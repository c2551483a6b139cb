/*
 * Tests that saving a new note clears only the text that was sent, not what was typed while the
 * request ran.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { ClientNotes } from './client-notes';

// An empty module is enough, because the fake perform below never runs the call it is given.
vi.mock('../clients-calls', () => ({}));
vi.mock('@gorhom/bottom-sheet', () => ({ useBottomSheetInternal: () => null }));

it('empties the field once a note is saved, but keeps one that was begun meanwhile', async () => {
  const saved: ((isSaved: boolean) => void)[] = [];
  const controls = {
    busy: false,
    running: null,
    // Each save leaves its resolver in the array, so the test decides when the request finishes.
    perform: () => new Promise<boolean>((resolve) => saved.push(resolve)),
    reload: async () => {},
  };
  render(<ClientNotes riderId="r" notes={[]} controls={controls as never} />);
  const field = screen.getByRole<HTMLTextAreaElement>('textbox');
  const type = (value: string) => fireEvent.change(field, { target: { value } });
  // With no notes there is a single button, which keeps this lookup unambiguous.
  const save = () => fireEvent.click(screen.getByRole('button'));

  type('Просил шлем');
  save();
  type('Оплатит завтра');
  await act(async () => saved[0]?.(true));
  expect(field.value).toBe('Оплатит завтра');

  save();
  await act(async () => saved[1]?.(true));
  expect(field.value).toBe('');
});
