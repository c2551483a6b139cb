/*
 * Feeds the rider's app records it cannot draw and checks that the damage stays local. Both tests
 * let the real request through and spoil its answer on the way to the page, so the park's own data
 * stays intact. The first also lifts the interception and shows that the failed tab recovers on a
 * retry; the second checks that spoiled news does not block the screen.
 */
import { CONTENT_PATHS } from '@tavo/contract/content';
import { ORDER_PATHS } from '@tavo/contract/orders';
import { U5_BOOKING } from '@tavo/local-park/test-booking';
import { installed } from '../support/installed';
import { expect, test } from '../support/park';
import { callAs, signedIn } from '../support/sign-in';

const RIDER = '9130000002';
const MANAGER = '9130000004';
const CONTENT = `**/api${CONTENT_PATHS.live}?*`;

test('a record that cannot be drawn costs its own tab, and no more', async ({ page, park }) => {
  const { id } = await callAs(park, RIDER, ORDER_PATHS.mine, U5_BOOKING);
  // Compares the whole path, so calls about a single order pass untouched. The same test later
  // picks out the reloaded list.
  const orders = (url: URL) => url.pathname === `/api${ORDER_PATHS.mine}`;
  await page.route(orders, async (route) => {
    const list = await (await route.fetch()).json();
    const items = list.items.map((order: object) => ({ ...order, quote: null }));
    await route.fulfill({ json: { ...list, items } });
  });
  // The installed version, 41, is below the published 42, so an update notice is due. It serves as
  // a witness that the rest of the app is drawn beside the failed tab.
  await installed(page, 41);
  await park.control('versionFile', { versionCode: 42, versionName: '1.4', notify: true });
  await signedIn(page, park, RIDER);
  await page.goto('/rent');

  const failure = page.getByText('Что-то пошло не так. Попробуйте ещё раз');
  await expect(failure).toBeVisible();
  await expect(page.getByText('Вышла новая версия 1.4')).toBeVisible();
  await expect(page.getByRole('tab', { name: 'Профиль' })).toBeVisible();

  // Waits for handlers still at work, so that no spoiled list can arrive after this point.
  await page.unrouteAll({ behavior: 'wait' });
  const reloaded = page.waitForResponse((answer) => orders(new URL(answer.url())));
  // The manager's change makes the rider's page ask for the list again. Its body must be complete
  // before the retry, which then has a sound record to draw.
  await callAs(park, MANAGER, ORDER_PATHS.status(id), { status: 'in_progress' });
  await (await reloaded).finished();
  await page.getByRole('button', { name: 'Повторить' }).click();
  await expect(page.getByText('в работе у менеджера')).toBeVisible();
});

test('news that cannot be drawn cover no screen', async ({ page, park }) => {
  await park.control('publish', { title: 'Акция', photo: 'street' });
  const broken = page.waitForResponse(CONTENT);
  await page.route(CONTENT, async (route) => {
    const list = await (await route.fetch()).json();
    const news = { relocation: {}, viewed: false };
    await route.fulfill({ json: list.map((item: object) => ({ ...item, ...news })) });
  });
  await signedIn(page, park, RIDER);
  await page.goto('/wallet');
  await (await broken).finished();
  // The click itself is part of the check: a layer over the screen would catch it, and the address
  // would not change.
  await page.getByRole('tab', { name: 'Профиль' }).click();
  await expect(page).toHaveURL('/profile');
});
