import type { Page } from '@playwright/test';
import type { Park } from './park';

/** Opens the wallet's map in a build that has a key, with the local park's tiles. */
export async function openMap(page: Page, park: Park) {
  await page.addInitScript((url) => {
    const env = { EXPO_PUBLIC_WEB_MAP_TILES_KEY: 'key', EXPO_PUBLIC_WEB_MAP_TILES_URL: url };
    Object.assign(window, { process: { env } });
  }, park.url);
  await page.goto('/wallet');
  await page.getByRole('button', { name: 'Наличными' }).click();
  await page.getByRole('button', { name: 'Открыть карту' }).click();
}
