/*
 * Journeys of news that open by themselves over whatever screen is showing. `announce` publishes a
 * piece through the park, either before the page opens or while it listens, and the tests then
 * follow how it is shown, closed and remembered. Time is driven by the page's clock: `read` lets
 * the moment pass in which a fresh piece takes no answer, so it comes before a gesture that is
 * meant to close one.
 */
import type { Page } from '@playwright/test';
import { CONTENT_PATHS } from '@tavo/contract/content';
import { fingerOn } from '../support/finger';
import { turnTo } from '../support/foreground';
import { installed } from '../support/installed';
import { sheet } from '../support/locators';
import { expect, test } from '../support/park';
import { announceMove as announce } from '../support/relocation';
import { openListening } from '../support/sign-in';

const RIDER = '9130000002';
const MANAGER = '9130000004';

/** News that open by themselves take no answer until they have been read. */
const read = (page: Page) => page.clock.runFor(1200);

/**
 * A dialog can offer more than one button of this name, and the first is enough.
 */
const close = (page: Page) =>
  page.getByRole('dialog').getByRole('button', { name: 'Закрыть' }).first().click();

test('news of a move reach rider and staff at once, and never return', async ({
  page,
  park,
  browser,
}) => {
  // The manager's browser is in another time zone, yet both people must read the same 10:00 marked
  // НСК.
  const abroad = await browser.newContext({ timezoneId: 'America/New_York' });
  const manager = await abroad.newPage();
  await Promise.all([
    openListening(page, park, RIDER, '/'),
    openListening(manager, park, MANAGER, '/'),
  ]);
  const id = await announce(park, 'Переезд', true);
  for (const news of [sheet(page, 'Переезд'), sheet(manager, 'Переезд')]) {
    await expect(news.getByText('2026-06-01 10:00 (НСК)')).toBeVisible();
    await expect(news.locator('img[src^="data:image/webp"]')).toBeVisible();
  }
  await abroad.close();

  // Makes saving the closing fail. The piece still leaves the screen, and the closing is sent
  // again when the app returns to the foreground.
  await park.control('fault', { method: 'POST', path: CONTENT_PATHS.view(id), kind: 'error' });
  await close(page);
  await expect(page.getByText('Закрытие не сохранилось')).toBeVisible();
  await expect(sheet(page, 'Переезд')).toBeHidden();
  // Listens before the page is turned away and back, as the repeated request is caused by that
  // return.
  const delivered = page.waitForResponse(`**/${id}/view`);
  await turnTo(page, 'hidden');
  await turnTo(page, 'visible');
  expect((await delivered).ok()).toBe(true);

  // The first is pinned, so it would show in the place of the second.
  await announce(park, 'Ещё новость');
  await page.reload();
  await expect(sheet(page, 'Ещё новость')).toBeVisible();
});

test('the notification of news shows them, whether they were closed before or not', async ({
  page,
  park,
}) => {
  const id = await announce(park, 'Переезд');
  await openListening(page, park, RIDER, '/home');
  await expect(sheet(page, 'Переезд')).toBeVisible();
  // The first visit finds the piece not yet closed, the second comes after the first has closed
  // it. Both must show it and end on the home.
  for (let visit = 0; visit < 2; visit++) {
    await page.goto(`/story?contentId=${id}`);
    await expect(sheet(page, 'Переезд')).toBeVisible();
    await close(page);
    await expect(page).toHaveURL('/home');
  }
});

test('each way of closing takes one piece of news and nothing beneath', async ({ page, park }) => {
  // Announced in reverse, because the latest lies on top: they are met as Первая, Вторая, Третья.
  for (const title of ['Третья', 'Вторая', 'Первая']) await announce(park, title);
  // A `window.open` that gives null makes opening the map fail. Init scripts run on page load, so
  // this has to come before the page is opened.
  await page.addInitScript(() => (window.open = () => null));
  await openListening(page, park, RIDER, '/');
  const finger = await fingerOn(page);
  await expect(page.getByText('U3 pro по цене зимы')).toBeAttached();

  await sheet(page, 'Первая').getByRole('button', { name: 'Открыть карту' }).click();
  await expect(sheet(page, 'Первая').getByText('Не удалось открыть карту')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(sheet(page, 'Вторая')).toBeVisible();
  // The Escape that closed the piece must not also reach the app beneath, which would answer with
  // its hint about leaving.
  expect(await page.getByText(/ещё раз, чтобы выйти/).count()).toBe(0);

  await read(page);
  const handle = { x: 206, y: 103 };
  // Two gestures that fall short: 50 pixels down is too little where 70 closes, and a sideways
  // drag from x = 40 does nothing where the same one from x = 10, at the edge, closes.
  await finger.drag(handle, { dy: 50 });
  await finger.drag({ x: 40, y: 500 }, { dx: 150 });
  await expect(sheet(page, 'Вторая')).toBeVisible();
  await finger.drag(handle, { dx: 20, dy: 70 });
  await expect(sheet(page, 'Третья')).toBeVisible();
  await read(page);
  await finger.drag({ x: 10, y: 500 }, { dx: 150 });
  await expect(page.getByRole('dialog')).toBeHidden();
});

test('a story waits while news lie over it', async ({ page, park, context }) => {
  await openListening(page, park, RIDER, '/story?index=0');
  await expect(page.getByTestId('story-progress').first()).toBeAttached();
  await announce(park, 'Переезд');
  await expect(sheet(page, 'Переезд')).toBeVisible();
  // A minute on the clock would carry a running story past its end. Still being on `/story`
  // afterwards shows that it stood still.
  await context.clock.runFor(60_000);
  await close(page);
  await expect(sheet(page, 'Переезд')).toBeHidden();
  await expect(page).toHaveURL(/\/story/);
});

test('open news give way to the end of this version', async ({ page, park, context }) => {
  await announce(park, 'Переезд');
  await installed(page, 40);
  await openListening(page, park, RIDER, '/');
  await expect(sheet(page, 'Переезд')).toBeVisible();

  // The installed version is 40 and the lowest one allowed becomes 41, so 40 < 41 makes the update
  // compulsory. The app notices on its return after four hours, and the update sheet replaces the
  // news.
  await park.control('versionFile', { versionCode: 42, versionName: '1.4', minVersionCode: 41 });
  await context.clock.fastForward('04:00:00');
  await turnTo(page, 'visible');
  await expect(sheet(page, 'Нужно обновить приложение')).toBeVisible();
  await expect(sheet(page, 'Переезд')).toBeHidden();
});
