/*
 * Walks one rider through putting off and then accepting a renewed consent, moving the time with
 * `reopenAt` between visits. The sheet is dismissed on the first visit, stays away six days after
 * `WEDNESDAY_MORNING` and is back at eight. The steps share one rider and one `sheet` locator, so
 * their order matters.
 */
import { reopenAt, stopClock } from '../support/clock';
import { expect, test, WEDNESDAY_MORNING } from '../support/park';
import { signedIn } from '../support/sign-in';

const DAY_MS = 86_400_000;

test('a rider who accepted earlier consents is asked for the new ones, and can put it off', async ({
  page,
  park,
}) => {
  await signedIn(page, park, '9130000009');
  await page.goto('/home');
  const sheet = page.getByRole('dialog', { name: 'Обновили Согласие' });
  await expect(sheet.getByText(/^Код для входа теперь приходит по СМС/)).toBeVisible();
  await sheet.getByRole('button', { name: 'Не сейчас' }).click();
  await expect(sheet).toBeHidden();

  await reopenAt(page, park, WEDNESDAY_MORNING + 6 * DAY_MS);
  // By the time that another tab has opened, a sheet would have come.
  await page.getByRole('tab', { name: 'Профиль' }).click();
  await expect(page.getByRole('button', { name: /^Выйти/ })).toBeVisible();
  await expect(sheet).toBeHidden();

  await reopenAt(page, park, WEDNESDAY_MORNING + 8 * DAY_MS, '/home');
  await sheet.getByRole('checkbox', { name: /пуш-уведомлениями$/ }).click();
  // Stands still, so that the sheet is seen while it closes.
  await stopClock(page);
  // Waiting starts before the press, since a request sent at once would otherwise be missed.
  const patch = page.waitForRequest((request) => request.method() === 'PATCH');
  await sheet.getByRole('button', { name: 'Принять' }).click();
  expect((await patch).postDataJSON()).toEqual({
    pdnVersion: '2026-11-08',
    consentAds: true,
    adsVersion: '2026-10-25',
  });
  await expect(page.getByText('Согласие принято')).toBeAttached();
  // The closing sheet must keep its text, not go blank, while the clock stands.
  await expect(sheet.getByText(/^Код для входа теперь приходит по СМС/)).toBeAttached();
  await page.clock.resume();
  await expect(sheet).toBeHidden();
});
