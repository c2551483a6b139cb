/*
 * Checks which layer wins when several want the screen: a call for help, an open sheet, a toast
 * and the notice that the app must be updated. Both tests start from an old installed version and
 * raise the required one while something else is open, then move the clock and return to the app
 * so that it looks at the version again.
 */
import type { Locator } from '@playwright/test';
import { ME_PATHS } from '@tavo/contract/me';
import { turnTo } from '../support/foreground';
import { installed } from '../support/installed';
import { button } from '../support/locators';
import { expect, test } from '../support/park';
import { openListening, signedIn } from '../support/sign-in';

const OLD_CONSENTS = '9130000009';
const FOUR_HOURS = 4 * 60 * 60_000;

/** Whether nothing covers the middle of it; toasts let touches through, so ask by their ink. */
const isOnTop = (target: Locator) =>
  target.evaluate((element: HTMLElement) => {
    // elementFromPoint passes over elements with pointer-events none, so a toast could never be
    // found without this.
    element.style.pointerEvents = 'auto';
    const { x, y, width, height } = element.getBoundingClientRect();
    // Compares what lies at the middle, for example (150, 40) for a box of 100 by 40 at (100, 20).
    // A hit on a child counts too; outside the viewport the hit is null and the answer is false.
    return element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
  });

test('the end of this version waits until a call for help is over', async ({
  page,
  park,
  context,
}) => {
  // 40 is below the minVersionCode of 41 set later, so this app becomes too old during the test.
  await installed(page, 40);
  await openListening(page, park, '9130000002', '/rent');
  await button(page, 'Экстренный вызов').click();
  await park.control('versionFile', { versionCode: 42, versionName: '1.4', minVersionCode: 41 });
  await context.clock.fastForward(FOUR_HOURS);
  // Listening starts before the return to the app, or the response might be missed. Waiting for
  // its end proves that the news came while the call for help was still open.
  const told = page.waitForResponse(/version/);
  await turnTo(page, 'visible');
  await (await told).finished();
  await page.getByRole('checkbox', { name: 'Да, мне нужна помощь' }).click();
  await button(page, 'Вызвать').click();
  await expect(page.getByText('Сигнал отправлен')).toBeVisible();
  await button(page, 'Закрыть').click();
  await expect(page.getByRole('dialog', { name: 'Нужно обновить приложение' })).toBeVisible();
});

test('an open sheet hides neither a toast nor the end of this version', async ({
  page,
  park,
  context,
}) => {
  await installed(page, 40);
  await signedIn(page, park, OLD_CONSENTS);
  await page.goto('/');
  const sheet = page.getByRole('dialog', { name: 'Обновили Согласие' });
  await expect(sheet).toBeVisible();

  await park.control('fault', { method: 'PATCH', path: ME_PATHS.me, kind: 'error' });
  await sheet.getByRole('button', { name: 'Принять' }).click();
  const toast = page.getByText('Что-то пошло не так. Попробуйте ещё раз');
  // Asks repeatedly, because the toast may still be on its way when the first answer comes.
  await expect.poll(() => isOnTop(toast)).toBe(true);
  await expect(sheet).toBeVisible();

  await park.control('versionFile', {
    versionCode: 42,
    versionName: '1.4',
    minVersionCode: 41,
  });
  await context.clock.fastForward(FOUR_HOURS);
  await turnTo(page, 'visible');
  const stop = page.getByRole('dialog', { name: 'Нужно обновить приложение' });
  await expect.poll(() => isOnTop(stop)).toBe(true);
});
