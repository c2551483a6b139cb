/*
 * Checks when ConsentUpdateSheet is visible, depending on the tabs, on a put-off kept in storage
 * and on a request through consentPrompt. Profile, prompt and storage outlive a single render, so
 * afterEach clears them.
 */
import type { Me } from '@tavo/contract/schemas/me';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { profile } from '@/features/account/profile/profile';
import { defaultStorage } from '@/platform/storage/storage';
import type { AppSheetProps } from '@/ui/sheets/sheet';
import { consentPrompt, requestConsentUpdate } from './consent-prompt';
import { ConsentUpdateSheet } from './consent-update-sheet';

// The dialog exists only while visible and holds just the footer, where the button for putting off
// is.
vi.mock('@/ui/sheets/sheet', () => ({
  SheetActions: 'div',
  AppSheet: ({ visible, footer }: AppSheetProps) => visible && <div role="dialog">{footer}</div>,
}));

const shown = () => screen.queryByRole('dialog') !== null;
const putOff = () => fireEvent.click(screen.getByRole('button', { name: 'Не сейчас' }));
/**
 * Unmounting first makes the new sheet read its put-off from storage again, and the async act lets
 * that read settle before the test looks.
 */
const start = (onTabs: boolean) =>
  act(async () => {
    cleanup();
    render(<ConsentUpdateSheet onTabs={onTabs} />);
  });

afterEach(async () => {
  cleanup();
  profile.reset();
  consentPrompt.setState({ requested: false });
  await defaultStorage.removeItem('tavo.consent.pdn.postponed.v2');
});

it('waits on the tabs and stays put off, but comes over any screen when it is asked for', async () => {
  profile.hydrate({ consents: { pdn: { at: 1, version: '2026-10-20' }, ads: null } } as Me);
  await start(false);
  expect(shown()).toBe(false);
  await start(true);
  expect(shown()).toBe(true);
  putOff();
  await start(true);
  expect(shown()).toBe(false);

  await start(false);
  act(requestConsentUpdate);
  expect(shown()).toBe(true);
  putOff();
  expect(shown()).toBe(false);
});
