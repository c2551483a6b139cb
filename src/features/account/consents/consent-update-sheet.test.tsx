import type { Me } from '@tavo/contract/schemas/me';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { profile } from '@/features/account/profile/profile';
import { defaultStorage } from '@/platform/storage/storage';
import type { AppSheetProps } from '@/ui/sheets/sheet';
import { consentPrompt, requestConsentUpdate } from './consent-prompt';
import { ConsentUpdateSheet } from './consent-update-sheet';

// How a sheet follows its screen is the kit's affair; here it only tells where it would open.
vi.mock('@/ui/sheets/sheet', () => ({
  SheetActions: 'div',
  AppSheet: ({ visible, overAnyScreen, footer }: AppSheetProps) =>
    visible && <div data-testid={overAnyScreen ? 'over any screen' : 'on the tabs'}>{footer}</div>,
}));

const shown = () => screen.queryByTestId(/./)?.dataset.testid;
const putOff = () => fireEvent.click(screen.getByRole('button', { name: 'Не сейчас' }));
const start = () => act(async () => void render(<ConsentUpdateSheet />));

afterEach(async () => {
  cleanup();
  profile.reset();
  consentPrompt.setState({ requested: false });
  await defaultStorage.removeItem('tavo.consent.pdn.postponed.v2');
});

it('waits on the tabs and stays put off, but comes over any screen when it is asked for', async () => {
  profile.hydrate({ consents: { pdn: { at: 1, version: '2026-10-20' }, ads: null } } as Me);
  await start();
  expect(shown()).toBe('on the tabs');
  putOff();
  cleanup();

  await start();
  expect(shown()).toBeUndefined();
  act(requestConsentUpdate);
  expect(shown()).toBe('over any screen');
  putOff();
  expect(shown()).toBeUndefined();
});
