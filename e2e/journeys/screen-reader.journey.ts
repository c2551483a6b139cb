/*
 * Checks that every control a screen reader meets has a name, over the app's screens, their main
 * sheets, the sign-in and the registration. The tests come from the route files themselves: the
 * paths under `src/app` become routes, each is opened by a role that may enter it, and its sheets
 * are opened and closed in turn. The sign-in is walked by hand and then compared with the same
 * list of files, so that a new step cannot go unnoticed.
 */
import { readdirSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { belongsTo, LEADS_ELSEWHERE, routesIn } from '../../phone/routes';
import { button, sheet } from '../support/locators';
import { expect, test } from '../support/park';
import { screenReader } from '../support/screen-reader';
import { PHONES, seededPath } from '../support/seeds';
import { openListening, signedIn } from '../support/sign-in';

const NEWCOMER = '9130000001';

/**
 * Read while the module loads and relative to the working directory, so the tests have to be
 * started from the folder that holds `src/app`.
 */
const FILES = readdirSync('src/app', { recursive: true, encoding: 'utf8' })
  .filter((file) => file.endsWith('.tsx'))
  .map((file) => `./${file}`);

/** The first who has a route opens it: of the staff, the senior is offered the most. */
const ROLES = ['rider', 'owner', 'manager', 'technician'] as const;

/** The buttons of a route that open its main sheets. */
const SHEETS: Record<string, (string | RegExp)[]> = {
  '/home': [/^Уведомления: /, 'Ваш байк — подробнее'],
  '/rent': [/^Завершённые и отменённые/, 'Открыть календарь аренды', /^Продлить/, 'Что случилось?'],
  '/bonuses': ['Приведи друга — подробности'],
  '/profile': ['Увеличить QR-код', 'Удалить аккаунт'],
  '/profile-settings/privacy': ['Настроить публичную карту'],
  '/orders': ['Изменить', 'Отменить'],
  '/clients': [/^Рахимова Елена/],
  '/more': [/^Филиал: /, /^Байки в аренде: /, 'Весь журнал'],
  '/staff-ticket/[id]': ['Отказать', 'Перенести'],
  '/staff-part/[id]': ['Изменить', 'Поставить на байк'],
  '/staff-unit/[id]': ['Записать ремонт'],
  '/support-faq-edit': ['Удалить'],
};

test.use({ actionTimeout: 15_000, contextOptions: { reducedMotion: 'reduce' } });

for (const route of routesIn('(app)', FILES)) {
  if (LEADS_ELSEWHERE.includes(route.path)) continue;

  test(`every control of ${route.path} has a name`, async ({ page, park }) => {
    const role = ROLES.find((it) => belongsTo(it, route));
    // A route that no role may open fails here instead of passing unread.
    if (!role) throw new Error('no role opens this route');
    // Turns the pattern into an address that can be opened, with real seeded values for parts such
    // as `[id]`.
    const path = await seededPath(park, PHONES[role], route.path);
    const reader = screenReader(page);
    await openListening(page, park, PHONES[role], path);
    await reader.expectAllNamed();
    // Still being at the requested address proves that this screen was read, and not one it
    // redirected to.
    await expect(page).toHaveURL(path);

    for (const name of SHEETS[route.path] ?? []) {
      await test.step(String(name), async () => {
        await button(page, name).first().click();
        await expect(sheet(page)).toBeVisible();
        await reader.expectAllNamed();
        // The sheet has to be gone before the next name, whose button is on the screen beneath.
        await closeSheet(page);
      });
    }
  });
}

test('every control on the way in has a name', async ({ page, park }) => {
  const reader = screenReader(page);
  const seen: string[] = [];
  async function readAt(path: string) {
    await expect(page).toHaveURL((url) => url.pathname === path);
    await reader.expectAllNamed();
    seen.push(path);
  }

  await page.goto('/');
  // The first reading takes in the sheet that opens over the welcome screen, so it has to be there
  // before `readAt` runs.
  await expect(sheet(page)).toBeVisible();
  await readAt('/welcome');
  await button(page, 'Не сейчас').click();
  await button(page, 'Войти').click();
  await type(page, PHONES.owner);
  await readAt('/phone');
  await button(page, 'Войти звонком').click();
  await readAt('/call');
  await button(page, 'Получить код по СМС').click();
  await readAt('/code');
  // Without a code the empty string types nothing, and the wait for `/password` then fails.
  await type(page, (await park.control('lastCode', { phone: PHONES.owner })) ?? '');
  await readAt('/password');

  const all = routesIn('(auth)', FILES).map(({ path }) => path);
  // Both lists are sorted, so the order of the walk does not matter. A new file in the `(auth)`
  // group makes them differ until its step is added above.
  expect(seen.sort(), 'a new step of the sign-in is walked here').toEqual(all.sort());
});

test('every control of the registration has a name', async ({ page, park }) => {
  const reader = screenReader(page);
  await signedIn(page, park, NEWCOMER);
  await page.goto('/');
  await expect(button(page, 'Начать пользоваться')).toBeVisible();
  await reader.expectAllNamed();
});

/** By its backdrop, the one button without content; a tall sheet leaves no spot of it to tap. */
async function closeSheet(page: Page) {
  // `dispatchEvent` sends the click straight to the element, without the visibility and hit checks
  // of a real press.
  await button(page, 'Закрыть').and(page.locator(':empty')).dispatchEvent('click');
  await expect(sheet(page)).toBeHidden();
}

async function type(page: Page, digits: string) {
  // Digits are pressed one after another on the app's own keypad, so their order is kept.
  for (const digit of digits) await button(page, digit).click();
}
