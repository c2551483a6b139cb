/*
 * Checks what the /rent page tells riders whose rents are in different states: running, not
 * confirmed, overdue and being bought out. Each test signs in by a phone number whose rent the
 * park already holds, then compares dates and sums with it. Some change prices or the profile
 * through the park's controls while the app stays open, so the page has to take in new data
 * without a fresh load.
 */
import type { Page } from '@playwright/test';
import { batteryPriceKey } from '@tavo/domain/tariffs';
import { button } from '../support/locators';
import { expect, type Park, test } from '../support/park';
import { signedIn } from '../support/sign-in';

async function openRent(page: Page, park: Park, phone: string) {
  await signedIn(page, park, phone);
  await page.goto('/rent');
}

test('a rider sees what one more term costs at the prices of the day', async ({ page, park }) => {
  await openRent(page, park, '9130000002');
  await expect(page.getByText('2 мар — 16 мар')).toBeVisible();
  await expect(page.getByText('Осталось 5 дн.')).toBeVisible();
  await button(page, 'Продлить и оплатить · 11 500 ₽').click();
  const sheet = page.getByRole('dialog', { name: 'Продление аренды' });
  // The next term adds 14 days to 16 March, which gives 30 March, and the sum is 9 100 + 2 400 =
  // 11 500 ₽.
  await expect(sheet).toContainText(/30 мар.*9\s100\s₽.*2\s400\s₽/);
  await sheet.getByRole('button', { name: 'Оплатить 11 500 ₽' }).click();
  await expect(page.getByText(/^Оплата в приложении пока не подключена/)).toBeVisible();
  await expect(sheet).toBeHidden();

  await page.getByRole('tab', { name: 'Главная' }).click();
  // Prices are set in hundredths of a rouble: 250_000 is 2 500 ₽ in place of 2 400 ₽, so the total
  // grows by 100 to 11 600 ₽.
  await park.control('showroom', { prices: { [batteryPriceKey(30, 'twoWeeks')]: 250_000 } });
  await page.getByRole('tab', { name: 'Бронь' }).click();
  await expect(button(page, 'Продлить и оплатить · 11 600 ₽')).toBeVisible();
});

test('a rider who is not confirmed cannot extend', async ({ page, park }) => {
  await openRent(page, park, '9130000013');
  // The button stays active for this rider; pressing it gives the reason instead of the sheet.
  await button(page, /^Продлить и оплатить/).click();
  await expect(page.getByText(/^Продление откроется после подтверждения/)).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();
});

test('an overdue rider sees each rent, however little the server tells', async ({ page, park }) => {
  const phone = '9130000012';
  await openRent(page, park, phone);
  await expect(page.getByText('Просрочено на 2 дня')).toBeVisible();
  await expect(page.getByText('ОТДЕЛЬНАЯ АРЕНДА')).toHaveCount(2);
  await expect(page.getByText('ПЛАНОВОЕ ТО', { exact: true })).toHaveCount(2);
  await expect(page.getByText(/^ТО было 9 марта и ещё не пройдено/)).toBeVisible();

  // Without the list of rents the page falls back to one line with the end date and the sum paid.
  // The next step takes away the start date as well.
  await park.control('profile', { phone, omit: ['rents'] });
  await expect(page.getByText('до 15 мар · 1 600 ₽ оплачено')).toBeVisible();
  await park.control('profile', { phone, set: { rentStartedAt: null } });
  await expect(page.getByText('Уточнит менеджер')).toBeVisible();
  await expect(button(page, 'Взять ещё один байк')).toBeHidden();
});

test.describe('in New York, where it is still Tuesday', () => {
  // The park's day is Wednesday 11 March while the browser's own date is still the 10th, so a
  // calendar built on local time would mark the wrong day as today.
  test.use({ timezoneId: 'America/New_York' });

  test("a buyout's calendar runs by the park's days", async ({ page, park }) => {
    await openRent(page, park, '9130000011');
    await expect(
      page.getByText('Оплачено до 16 мар · следующая оплата 16 мар · 3 500 ₽'),
    ).toBeVisible();
    await expect(page.getByText('Оплачено 11 из 52 недель')).toBeVisible();

    await button(page, 'Открыть календарь аренды').click();
    await expect(page.getByRole('listitem', { name: /сегодня$/ })).toHaveText('11');
    await expect(page.getByRole('listitem', { name: /ближайший день оплаты/ })).toHaveText('16');
    // The rows depend on their order: the second starts in December 2025, where the first stopped.
    // Eleven paid weeks back from 16 March is 29 December 2025, and 52 weeks on from there is 28
    // December 2026, so the calendar ends in those two months and its buttons go dead there.
    for (const [name, presses, month] of [
      ['Предыдущий месяц', 3, 'Декабрь 2025'],
      ['Следующий месяц', 12, 'Декабрь 2026'],
    ] as const) {
      for (let press = 0; press < presses; press += 1) await button(page, name).click();
      await expect(page.getByRole('heading', { name: month })).toBeVisible();
      await expect(button(page, name)).toBeDisabled();
    }
  });
});
