import type { Page } from '@playwright/test';
import type { Park } from './park';

/**
 * Starts the page on a device where the number is signed in already. Ask before the first
 * `goto`: whatever the browser had stored is gone.
 */
export async function signedIn(page: Page, park: Park, phone: string) {
  const refreshToken = await park.control('signIn', { phone });
  await page.context().setStorageState({
    cookies: [],
    origins: [
      {
        origin: park.url,
        localStorage: [{ name: 'tavo.refreshToken', value: refreshToken }],
      },
    ],
  });
}
