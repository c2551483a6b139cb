/*
 * Plays through a subscription that the server refuses because the bike is available again, from
 * the first tap to the toast.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { ru } from '@/i18n';
import type { AppSheetProps } from '@/ui/sheets/sheet';
import { toastStore } from '@/ui/sheets/toast-store';
import { stock } from '../stock/stock';
import { waitlist } from './waitlist';
import { WaitlistButton } from './waitlist-button';

// Draws the sheet's content and footer in place, and only while it is visible, so the test can
// reach the checkbox and buttons directly.
vi.mock('@/ui/sheets/sheet', () => ({
  AppSheet: ({ visible, children, footer }: AppSheetProps) =>
    visible && (
      <>
        {children}
        {footer}
      </>
    ),
}));

it('looks at the stock again when there is nothing to wait for any more', async () => {
  vi.spyOn(waitlist, 'subscribe').mockRejectedValue(new ApiError(409, 'already_available'));
  // With the refresh replaced, the stock store's error stays null, which the toast depends on.
  vi.spyOn(stock, 'refresh').mockResolvedValue();
  render(<WaitlistButton modelId="u2" modelName="ZEVOVO U2" />);
  fireEvent.click(screen.getByRole('button'));
  fireEvent.click(screen.getByRole('checkbox'));
  // Two elements bear this label once the sheet is open: the button that opened it and the one in
  // the footer, which subscribes.
  const [, join] = screen.getAllByLabelText(ru.waitlist.join);
  await act(async () => join && fireEvent.click(join));
  expect(stock.refresh).toHaveBeenCalled();
  expect(toastStore.getState().text).toBe(ru.waitlist.backInStock);
});
