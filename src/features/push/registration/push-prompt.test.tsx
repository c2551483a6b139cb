/*
 * Renders the prompt with its question already due, so that only the profile and the role decide
 * whether it shows.
 */
import type { Me } from '@tavo/contract/schemas/me';
import { act, cleanup, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { session } from '@/core/session/session';
import { profile } from '@/features/account/profile/profile';
import type { ConfirmSheetProps } from '@/ui/sheets/confirm-sheet';
import { PushPrompt } from './push-prompt';

vi.mock('./push', () => ({ usePushPrompt: () => true, usePushHint: () => false }));
// Renders the title only while visible, so finding the text tells whether the sheet is up.
vi.mock('@/ui/sheets/confirm-sheet', () => ({
  ConfirmSheet: ({ visible, title }: ConfirmSheetProps) => visible && title,
}));

const isAsked = () => screen.queryByText('Включить уведомления?') !== null;

it('asks staff at once, but a rider only when he has registered', () => {
  render(<PushPrompt />);
  expect(isAsked()).toBe(false);
  act(() => profile.hydrate({ name: 'Орлов' } as Me));
  expect(isAsked()).toBe(true);

  cleanup();
  // Clears the profile, so that the second half rests on the role alone.
  act(profile.reset);
  session.store.setState({ role: 'technician' });
  render(<PushPrompt />);
  expect(isAsked()).toBe(true);
});
