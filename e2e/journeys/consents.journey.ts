import { expect, test, travel, WEDNESDAY_MORNING } from '../support/park';
import { signedIn } from '../support/sign-in';

const DAY_MS = 86_400_000;

test('a rider who accepted earlier consents is asked for the new ones, and can put it off', async ({
  page,
  park,
  context,
}) => {
  await signedIn(page, park, '9130000009');
  await page.goto('/home');
  const sheet = page.getByRole('dialog', { name: 'Обновили Согласие' });
  await expect(sheet.getByText(/^Код для входа теперь приходит по СМС/)).toBeVisible();
  await sheet.getByRole('button', { name: 'Не сейчас' }).click();
  await expect(sheet).toBeHidden();

  const openAfter = async (days: number) => {
    // A page cut off while it renews its tokens would lose the new ones.
    await page.goto('about:blank');
    await travel(park, context, WEDNESDAY_MORNING + days * DAY_MS);
    await page.goto('/home');
  };
  await openAfter(6);
  // By the time that another tab has opened, a sheet would have come.
  await page.getByRole('tab', { name: 'Профиль' }).click();
  await expect(page.getByRole('button', { name: /^Выйти/ })).toBeVisible();
  await expect(sheet).toBeHidden();

  await openAfter(8);
  await sheet.getByRole('checkbox', { name: /пуш-уведомлениями$/ }).click();
  // Stands still, so that the sheet is seen while it closes.
  await context.clock.pauseAt(WEDNESDAY_MORNING + 8 * DAY_MS + 60_000);
  const patch = page.waitForRequest((request) => request.method() === 'PATCH');
  await sheet.getByRole('button', { name: 'Принять' }).click();
  expect((await patch).postDataJSON()).toEqual({
    pdnVersion: '2026-11-08',
    consentAds: true,
    adsVersion: '2026-10-25',
  });
  await expect(page.getByText('Согласие принято')).toBeAttached();
  await expect(sheet.getByText(/^Код для входа теперь приходит по СМС/)).toBeAttached();
  await context.clock.resume();
  await expect(sheet).toBeHidden();
});
