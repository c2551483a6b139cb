/*
 * Drives the rider's /rent page in a browser while API calls play whoever is not at the screen.
 * Bookings are made by API before the page shows them, and the manager moves a booking along by
 * API while the page stays open, so the expectations that follow also prove that the page keeps up
 * without a reload. The steps of a test build on one another: each starts from the booking and the
 * open sheet that the last one left.
 */
import { ORDER_PATHS } from '@tavo/contract/orders';
import type { RiderOrderPage } from '@tavo/contract/schemas/orders';
import { U5_BOOKING } from '@tavo/local-park/test-booking';
import { button, sheet } from '../support/locators';
import { expect, type Park, test } from '../support/park';
import { callAs, signedIn } from '../support/sign-in';

const NEWCOMER = '9130001001';
const REGULAR = '9130000002';
const MANAGER = '9130000004';

async function bookU5(park: Park): Promise<string> {
  const { id } = await callAs(park, NEWCOMER, ORDER_PATHS.mine, U5_BOOKING);
  return id;
}

// The history test signs in as another rider but needs this one too: its last step follows a link
// to a booking that belongs to the newcomer.
test.beforeEach(({ park }) =>
  park.control('newRider', { phone: NEWCOMER, name: 'Смирнова Ольга' }),
);

test('a rider moves and changes a booking until the manager takes it', async ({ page, park }) => {
  const id = await bookU5(park);
  const manager = (step: object) => callAs(park, MANAGER, ORDER_PATHS.status(id), step);
  await signedIn(page, park, NEWCOMER);
  await page.goto('/rent');
  await expect(page.getByText('7 500 ₽', { exact: true })).toBeVisible();

  await button(page, 'Перенести дату').click();
  await expect(button(page, 'Сохранить')).toBeDisabled();
  await button(page, 'пт, 13 мар').click();
  await button(page, 'Сохранить').click();
  await expect(page.getByText('Дата брони изменена')).toBeVisible();
  // The date sheet has to be gone before the next one opens, because both have a 'Сохранить'
  // button.
  await expect(page.getByRole('dialog')).toBeHidden();

  const change = sheet(page, 'Поменять бронь');
  await button(page, 'Поменять модель / АКБ / срок').click();
  await button(page, 'ZEVOVO W-33 max+').click();
  await change.getByText('месяц').click();
  await expect(change).toContainText('15 500 ₽');
  await button(page, 'Сохранить').click();
  await expect(change).toBeHidden();
  // An array makes toHaveText demand exactly these three entries in this order: the booking, then
  // one entry for each saved change. The pattern 10:0\d leaves room for the minutes a run takes,
  // and \s matches a non-breaking space in a sum as well as a plain one.
  await expect(page.getByRole('listitem')).toHaveText([
    /Бронь отправлена11 мар 2026, 10:0\d.*чт 12 мар.*7\s500\s₽/,
    /Вы изменили бронь.*U5.*пт 13 мар, 12:00–15:00/,
    /Вы изменили бронь.*W-33 max\+ 30ah · месяц.*15\s500\s₽/,
  ]);

  // A model that is out of stock can still be picked; the refusal comes on saving, and it closes
  // the sheet.
  await button(page, 'Поменять модель / АКБ / срок').click();
  await button(page, 'ZEVOVO U2').click();
  await button(page, 'Сохранить').click();
  await expect(page.getByText('Этого байка или аккумулятора сейчас нет в наличии')).toBeVisible();
  await expect(change).toBeHidden();

  await button(page, 'Поменять модель / АКБ / срок').click();
  await change.getByText('две недели').click();
  // The manager steps in while the sheet is open with a new term picked. Waiting for the new
  // status before saving makes sure that the save comes too late and is refused.
  await manager({ status: 'in_progress' });
  await expect(page.getByText('в работе у менеджера')).toBeVisible();
  await button(page, 'Сохранить').click();
  await expect(page.getByText(/^Бронь уже подтвердил менеджер/)).toBeVisible();
  await expect(change).toBeHidden();
  // The pattern matches all four booking actions, so the exact list proves that moving and
  // changing are gone while calling and cancelling remain.
  await expect(
    page.getByRole('button', { name: /Перенести|Поменять|Позвонить|Отменить/ }),
  ).toHaveText(['Позвонить в парк', 'Отменить бронь']);

  // The rent runs a month, 11 March to 11 April: the term last saved, not the two weeks refused
  // above. It counts from the day of the hand-over, not from the booked 13 March.
  await manager({ status: 'done' });
  await expect(page.getByText('11 мар — 11 апр')).toBeVisible();
  await expect(page.getByText('Ваши брони')).toBeHidden();
  await expect(button(page, 'Экстренный вызов')).toBeVisible();

  await manager({ status: 'cancelled', reason: 'Ошиблись клиентом' });
  await expect(page.getByText('Активной аренды нет')).toBeVisible();
  await expect(page.getByText('11 мар — 11 апр')).toBeHidden();
  await button(page, 'Экстренный вызов — доступен после выдачи байка').click();
  await expect(page.getByText('SOS доступен после выдачи байка')).toBeVisible();
});

test('a rider with two bookings cancels one, and may book again', async ({ page, park }) => {
  await bookU5(park);
  await bookU5(park);
  await signedIn(page, park, NEWCOMER);
  await page.goto('/rent');
  await expect(page.getByText('У вас уже две брони — новая после них')).toBeVisible();
  await expect(button(page, 'Выбрать байк')).toBeDisabled();

  await button(page, 'Отменить бронь').first().click();
  // The confirming button has the same name as the one on the card, so it is looked up inside the
  // sheet.
  await sheet(page, 'Отменить бронь?').getByRole('button', { name: 'Отменить бронь' }).click();
  await expect(page.getByText('Бронь отменена')).toBeVisible();
  await expect(button(page, 'Завершённые и отменённые брони')).toBeVisible();
  await button(page, 'Выбрать байк').click();
  await expect(page).toHaveURL(/\/catalog$/);
});

test('a rider reads earlier bookings, and follows a link to one', async ({ page, park }) => {
  await signedIn(page, park, REGULAR);
  await page.goto('/rent');
  await button(page, 'Завершённые и отменённые брони').click();
  const history = sheet(page, 'Завершённые и отменённые брони');
  await expect(history.getByRole('list')).toHaveCount(10);
  await expect(history).toContainText(/выдача отменена.*Оплату вернули/);
  // The wait is set up before the click, or a quick answer could be missed. Only requests for a
  // further page carry a cursor.
  const secondPage = page.waitForResponse(/orders\?.*cursor=/);
  await button(page, 'Показать более ранние брони').click();
  const { items } = (await (await secondPage).json()) as RiderOrderPage;
  await expect(history.getByRole('list')).toHaveCount(12);
  await expect(button(page, 'Показать более ранние брони')).toBeHidden();

  // A stream that opens anew reloads the orders.
  const reloadedPage = page.waitForResponse(/orders\?.*cursor=/);
  // Waiting for a request with a cursor shows that the second page is loaded again too, so the
  // list keeps its 12 bookings and does not fall back to 10.
  await park.control('cutStreams');
  await reloadedPage;
  await expect(history.getByRole('list')).toHaveCount(12);

  const card = sheet(page, 'Бронь');
  // Only the first request fails, so 'Повторить' gets through to the server.
  await page.route(/orders\?limit=50/, (route) => route.fulfill({ status: 500 }), { times: 1 });
  // The link names the last booking of the second page, one that the first ten do not include.
  await page.goto(`/rent?focusOrder=${items.at(-1)?.id}`);
  await card.getByRole('button', { name: 'Повторить' }).click();
  await expect(card).toContainText('ZEVOVO W-33 max+, 30 А·ч · неделя');
  await card.getByRole('button', { name: 'Закрыть' }).click();
  await expect(card).toBeHidden();
  // Coming back by the tabs must give a plain /rent, or the closed card would open again.
  await page.getByRole('tab', { name: 'Главная' }).click();
  await page.getByRole('tab', { name: 'Бронь' }).click();
  await expect(page).toHaveURL(/\/rent$/);
  await button(page, 'Открыть календарь аренды').click();
  await expect(page.getByRole('dialog')).toHaveAccessibleName('Аренда до 16 марта');

  await page.goto(`/rent?focusOrder=${await bookU5(park)}`);
  await expect(card).toContainText('Эта карточка больше недоступна.');
});
