import type { Page } from '@playwright/test';
import { expect, type Park, travel } from './park';

/** From here on, time passes in the page only when the journey says so. */
export async function stopClock(page: Page) {
  // A slow machine may need longer than the leap for the way back into the page. The clock stands
  // all the same after such a try, so the next one comes in time.
  await expect(async () => {
    await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 1000);
  }).toPass();
}

/**
 * Closes the app, and opens it again at another moment. Left open, it would renew its tokens at the
 * leap, and lose the new ones when it is cut off before they arrive.
 */
export async function reopenAt(page: Page, park: Park, time: number, path = page.url()) {
  await page.goto('about:blank');
  await travel(park, page.context(), time);
  await page.goto(path);
}
