/*
 * Opens the root and expects the page to show «/».
 */
import { expect, test } from './park';

test('the app starts on the park that serves it', async ({ page }) => {
  await page.goto('/');
  await expect(page.getByText('/', { exact: true })).toBeVisible();
});
