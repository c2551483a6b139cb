import { gzipSync } from 'node:zlib';
import { expect, test } from './park';

/** One and a half times what an app with one word on its screen needs. */
const MAX_KB = 420;

/**
 * Screens behind the sign-in, sheets, gestures and the animation library come after it. If this
 * fails, something of `src/shell` or the welcome screen imports them: often by way of the kit's
 * entry, `@/ui/kit`, in place of a single file beside it.
 */
test('the first screen waits for little code', async ({ page }) => {
  const script = page.waitForResponse(/\/js\/web\/index-\w+\.js$/);
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Войти' })).toBeVisible();
  expect(gzipSync(await (await script).body()).length / 1024).toBeLessThan(MAX_KB);
});

test('fonts that fail to load keep nobody out', async ({ page }) => {
  await page.route('**/*.ttf', (route) => route.abort());
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Войти' })).toBeVisible();
});
