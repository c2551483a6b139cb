import { gzipSync } from 'node:zlib';
import { holdAnswers } from '../support/hold-answers';
import { expect, test } from '../support/park';

/** An app with one word on its screen needs 281. All the app's texts would add 40. */
const MAX_KB = 360;
/** With the 3D code in it, the shared file would be 270 KB larger. */
const SHARED_MAX_KB = 450;

/**
 * Screens behind the sign-in, sheets, gestures and the animation library come after it. If this
 * fails, something of `src/shell` or the welcome screen imports them, or all of `ru`.
 */
test('the first screen waits for little code', async ({ page }) => {
  const script = page.waitForResponse(/\/js\/web\/index-\w+\.js$/);
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Войти' })).toBeVisible();
  expect(gzipSync(await (await script).body()).length / 1024).toBeLessThan(MAX_KB);
});

/** Every later screen waits for this file. What two `import()`s have in common ends up in it. */
test('the code that screens share is light, and has no 3D in it', async ({ page }) => {
  const script = page.waitForResponse('**/__common-*.js');
  await page.goto('/');
  const code = await (await script).body();
  expect(code.includes('WebGLRenderer')).toBe(false);
  expect(gzipSync(code).length / 1024).toBeLessThan(SHARED_MAX_KB);
});

test('fonts that fail to load keep nobody out', async ({ page }) => {
  await page.route('**/*.ttf', (route) => route.abort());
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Войти' })).toBeVisible();
});

test('a screen that asks for late code waits for it, however slow it comes', async ({ page }) => {
  const release = await holdAnswers(page, '**/__common-*.js');
  await page.goto('/');
  // The app notes the question just before it asks for the sheet's code.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('tavo.geoAskedOnce'))).toBe('1');
  await page.clock.runFor(1000);
  await expect(page.getByRole('button', { name: 'Войти' })).toBeVisible();

  await release();
  await expect(page.getByRole('dialog', { name: 'Геопозиция — только для SOS' })).toBeVisible();
});

test('an unknown address leads to the start', async ({ page }) => {
  for (const address of ['/nowhere/at-all', '/_sitemap']) {
    await page.goto(address);
    await expect(page).toHaveURL(/\/welcome$/);
  }
});
