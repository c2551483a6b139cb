import type { Page } from '@playwright/test';

/** Keeps the answers of a call back until they are released. */
export async function holdAnswers(page: Page, url: string) {
  let release = () => {};
  let isReleased = false;
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  await page.route(url, async (route) => {
    // One that is still on its way here when the journey ends would fail it.
    if (isReleased) return route.fallback();
    const response = await route.fetch();
    await released;
    await route.fulfill({ response });
  });
  return async () => {
    const answered = page.waitForResponse(url);
    isReleased = true;
    release();
    await answered;
  };
}
