/*
 * Checks the list of sign-ins with two pages signed in as one rider, then for a manager, then on a
 * return from the background. Two of the tests collect requests in a local array through a page
 * listener and compare it at the end, so the listener goes on before the actions it must see.
 * `otherPage` acts as the second device, and its move to `/welcome` shows that its sign-in was
 * ended.
 */
import type { Page } from '@playwright/test';
import { turnTo } from '../support/foreground';
import { button, sheet } from '../support/locators';
import { expect, test } from '../support/park';
import { openListening, signedIn } from '../support/sign-in';

const ORLOV = '9130000002';

/**
 * The list and the sheet use the same button names, so the search stays inside the sheet.
 */
const confirm = (page: Page, name: string) => button(sheet(page), name).click();

test('a rider sees a second sign-in come, ends it, and then his own', async ({
  page,
  otherPage,
  park,
}) => {
  const changes: string[] = [];
  page.on('request', (request) => {
    const call = `${request.method()} ${new URL(request.url()).pathname}`;
    // The first half takes changes under `/api/auth`; the second takes the logout, which is a POST
    // and would not match the first.
    if (/^(PATCH|DELETE) \/api\/auth|logout$/.test(call)) changes.push(call);
  });
  await signedIn(page, park, ORLOV);
  await page.goto('/profile-settings');
  await button(page, 'Устройства и входы').click();
  await expect(page.getByText('Веб-браузер · Chrome')).toBeVisible();
  const endButtons = button(page, 'Завершить вход');
  await expect(endButtons).toHaveCount(1);

  await signedIn(otherPage, park, ORLOV);
  await otherPage.goto('/home');
  await expect(otherPage.getByRole('tab', { name: 'Профиль' })).toBeVisible();
  const phones = page.getByText('Приложение Android').locator('..');
  await phones.getByRole('button', { name: 'Завершить вход' }).click();
  await confirm(page, 'Завершить вход');
  await expect(otherPage).toHaveURL('/welcome');
  await expect(endButtons).toHaveCount(1);

  await button(page, 'Показать ещё').click();
  await expect(button(page, 'Показать ещё')).toBeHidden();
  await expect(async () => {
    await button(page, 'Завершить все остальные входы').scrollIntoViewIfNeeded();
    await expect(page.getByText('Дата входа не сохранена')).toBeVisible({ timeout: 1000 });
  }).toPass();
  await expect(page.getByText('Срок входа истёк')).toBeVisible();

  await button(page, 'Обновить').click();
  await button(page, 'Выйти на этом устройстве').click();
  await confirm(page, 'Выйти на этом устройстве');
  await expect(page).toHaveURL('/welcome');
  // Compares order and number too, so a repeated or extra call fails.
  expect(changes).toEqual([
    'PATCH /api/auth/devices/current',
    expect.stringMatching(/^DELETE \/api\/auth\/devices\//),
    'POST /api/auth/logout',
  ]);
});

test("a manager has a list of sign-ins too, but not a rider's settings", async ({ page, park }) => {
  // Adds another sign-in, so that there is one to end besides the page's own.
  await park.control('signIn', { phone: '9130000004' });
  await signedIn(page, park, '9130000004');
  await page.goto('/devices');
  await button(page, 'Завершить все остальные входы').click();
  await confirm(page, 'Завершить все остальные входы');
  await expect(page.getByText('Завершён', { exact: true })).toBeVisible();
  await expect(page.getByText('Активен')).toHaveCount(1);

  await page.goto('/profile-settings');
  await expect(page).toHaveURL('/orders');
});

test('a return to the app renews the sign-ins, the profile and the news, each once', async ({
  page,
  park,
}) => {
  const loads: string[] = [];
  page.on('request', (request) => {
    if (request.method() === 'GET') loads.push(new URL(request.url()).pathname);
  });
  await openListening(page, park, ORLOV, '/devices');
  await expect(page.getByText('Веб-браузер · Chrome')).toBeVisible();
  // The browser's own "network idle" may never come: the event stream stays open.
  await expect(async () => {
    // If 12 requests were noted and a 13th comes within the second, the check fails and starts
    // over.
    const before = loads.length;
    await page.waitForTimeout(1000);
    expect(loads).toHaveLength(before);
  }).toPass();
  await turnTo(page, 'hidden');

  loads.length = 0;
  await turnTo(page, 'visible');
  await expect.poll(() => loads).toContain('/api/auth/devices');
  await page.waitForTimeout(1000);
  expect(loads).toEqual(expect.arrayContaining(['/api/me', '/api/content']));
  // A set drops repeats, so a path loaded twice makes the list longer than the set and fails.
  expect(loads).toEqual([...new Set(loads)]);
});
