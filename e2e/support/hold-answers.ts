import type { Page } from '@playwright/test';

/** Keeps the next answers of a call back until they are released. */
export async function holdAnswers(page: Page, url: string) {
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  await page.route(url, async (route) => {
    const response = await route.fetch();
    await released;
    await route.fulfill({ response });
  });
  return async () => {
    const answered = page.waitForResponse(url);
    release();
    await answered;
  };
}
