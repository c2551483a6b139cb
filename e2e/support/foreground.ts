import type { Page } from '@playwright/test';

/** The visitor turns to another app, or comes back; a closed page counts as left. */
export async function turnTo(page: Page, state: 'hidden' | 'visible') {
  await page.evaluate((visibilityState) => {
    Object.defineProperty(document, 'visibilityState', {
      value: visibilityState,
      configurable: true,
    });
    document.dispatchEvent(new Event('visibilitychange'));
  }, state);
}
