/*
 * Presses the day first, then the time slot, by their visible names.
 */
import type { Page } from '@playwright/test';

export async function pickTomorrowAtNoon(page: Page) {
  await page.getByRole('button', { name: 'завтра' }).click();
  await page.getByRole('button', { name: '12:00–15:00' }).click();
}
