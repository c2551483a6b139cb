/*
 * Runs the app in a browser whose 3D interfaces are switched off and checks that pictures take the
 * place of the canvas, that a booking still goes through and that the map screen keeps its link
 * and footer.
 */
import type { Page } from '@playwright/test';
import { findBrowser } from '../../scripts/browser';
import { openMap } from '../support/map';
import { expect, test } from '../support/park';
import { signedIn } from '../support/sign-in';

const RIDER = '9130001001';

// Launch options belong to the browser and not to a page, so they are set for the whole file.
// Without a found browser, `undefined` leaves Playwright its own choice.
test.use({
  launchOptions: { executablePath: findBrowser() ?? undefined, args: ['--disable-3d-apis'] },
});

/**
 * Must be waiting before the step that tries to draw, hence `Promise.all` below. Without this
 * proof of a refusal, a missing canvas could just mean that nothing has tried yet.
 */
const glRefused = (page: Page) =>
  page.waitForEvent('console', (message) => /creating WebGL context/i.test(message.text()));

test('a phone that cannot draw in 3D keeps logo and still, and books', async ({ page, park }) => {
  await park.control('show3d', { on: true });
  await page.addInitScript(() => localStorage.setItem('tavo.geoAskedOnce', '1'));
  await Promise.all([glRefused(page), page.goto('/')]);
  await expect(page.locator('canvas')).toHaveCount(0);
  await expect(page.getByRole('img', { name: 'ТАВО' })).toBeVisible();

  await park.control('newRider', { phone: RIDER, name: 'Смирнова Ольга' });
  await signedIn(page, park, RIDER);
  await page.goto('/catalog?modelId=u5');
  await Promise.all([glRefused(page), page.getByRole('button', { name: '3D' }).click()]);
  await expect(page.locator('canvas')).toHaveCount(0);
  await expect(page.getByTestId('bike-3d').locator('img')).toBeVisible();

  // Goes through the booking in order: day, time, booking, confirmation. Exact names keep a button
  // from matching a longer label that contains the word.
  for (const name of ['завтра', '12:00–15:00', 'Забронировать', 'Подтвердить бронь']) {
    await page.getByRole('button', { name, exact: true }).click();
  }
  await expect(page.getByRole('heading', { name: 'Бронь отправлена' })).toBeVisible();
});

test('the map keeps its route button and its footer', async ({ page, park }) => {
  await signedIn(page, park, '9130000002');
  await openMap(page, park);
  await expect(page.locator('.maplibregl-map')).toBeAttached();
  await expect(page.getByRole('link', { name: 'Открыть в Яндекс Картах' })).toBeVisible();
  await expect(page.getByText(/геопозици/)).toBeVisible();
});
