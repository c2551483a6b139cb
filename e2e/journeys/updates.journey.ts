/*
 * Checks what an installed app shows when the park's version file names a newer build. An
 * installed build below `minVersionCode` is stopped by a dialog, while one that is merely older
 * gets an offer that can be put off.
 */
import { turnTo } from '../support/foreground';
import { installed } from '../support/installed';
import { expect, test } from '../support/park';

const HOUR = 60 * 60_000;

test('a version that no longer works is stopped', async ({ page, park }) => {
  await installed(page, 40);
  await park.control('versionFile', {
    versionCode: 42,
    versionName: '1.4',
    minVersionCode: 41,
  });
  await page.goto('/');
  const stop = page.getByRole('dialog', { name: 'Нужно обновить приложение' });
  await expect(stop).toContainText('Вышла версия 1.4.');
  // Starts waiting before the click, or the popup could open unnoticed.
  const download = page.waitForEvent('popup');
  await stop.getByRole('button', { name: 'Скачать обновление' }).click();
  await expect(await download).toHaveURL(`${park.url}/app/`);
});

test('a newer version can be put off, until it is needed', async ({ page, park, context }) => {
  await installed(page, 41);
  const newer = { versionCode: 42, versionName: '1.4', notify: true };
  await park.control('versionFile', newer);
  await page.goto('/');
  const offer = page.getByText('Вышла новая версия 1.4');
  await expect(offer).toBeVisible();
  await page.getByRole('button', { name: 'Потом' }).click();
  await expect(offer).toBeHidden();
  await expect(page.getByRole('button', { name: 'Войти' })).toBeVisible();

  // The minimum now passes the installed 41, so the offer that was put off becomes a stop. Four
  // hours pass and the page comes to the foreground before the dialog is expected; nothing reloads
  // it.
  await park.control('versionFile', { ...newer, minVersionCode: 42 });
  await context.clock.fastForward(4 * HOUR);
  await turnTo(page, 'visible');
  await expect(page.getByRole('dialog', { name: 'Нужно обновить приложение' })).toBeVisible();
});
