/*
 * Plays one long story on two pages at once, the rider's and the desk's, and checks that what is
 * done on one shows on the other while it stays open. The steps build on each other and can't be
 * reordered or run alone: the bike that is released in the first is booked in the second, changed
 * in the third and cancelled in the fourth, and the rider who pays off his bike in the fifth is
 * deleted in the last. The fault on the prices is set before either page opens and is lifted in
 * the second step.
 */
import { BLACKLIST_PATHS } from '@tavo/contract/blacklist';
import { FINANCE_PATHS } from '@tavo/contract/finance';
import { ADMIN_PATHS } from '@tavo/contract/staff';
import { pickTomorrowAtNoon } from '../support/booking';
import { composer } from '../support/chat';
import { button, sheet, tab } from '../support/locators';
import { expect, test, WEDNESDAY_MORNING } from '../support/park';
import { callAs, openListening } from '../support/sign-in';

/** Buys his bike out: 11 of 52 weeks at 3 500 ₽ are paid. */
const KARIMOV = '9130000011';
const NAME = 'Каримов Тимур';
const FOMIN = '9130000301';
const OWNER = '9130000005';
const COLLEAGUE = '9130000004';

/** A whole life at the park, on two phones that are never reloaded. */
test("what one side does shows at once on the other's open screen", async ({
  page: rider,
  otherPage: desk,
  park,
}) => {
  const { catalogPrices: path } = FINANCE_PATHS;
  // Set before the pages open, so that the rider's first load of the prices fails already. The
  // high `times` lets it outlast repeated loads until `clearFaults`.
  await park.control('fault', { method: 'GET', path, kind: 'error', status: 503, times: 999 });
  await Promise.all([
    openListening(rider, park, KARIMOV, '/catalog?modelId=u2'),
    openListening(desk, park, OWNER, '/workshop'),
  ]);

  await test.step('the bike that he waits for comes back', async () => {
    await button(rider, 'Сообщить о поступлении').click();
    await rider.getByRole('checkbox').click();
    await button(sheet(rider), 'Сообщить о поступлении').click();
    await expect(button(rider, 'Отменить ожидание')).toBeVisible();

    await button(desk, /^ZEVOVO U2 аа\d+ в ремонте/).click();
    await button(desk, 'Выпустить на линию').click();
    // The `$` keeps out «Выпустить на линию», which goes on after the word. Of the buttons that do
    // end in it, the last is pressed.
    await button(desk, /выпустить$/i)
      .last()
      .click();
    await expect(desk.getByText('На линии — не в мастерской')).toBeVisible();
    await button(desk, 'Назад').click();
    await park.control('clock', { now: WEDNESDAY_MORNING + 60_000 });
    await expect(button(rider, 'Отменить ожидание')).toBeHidden();
    // Both buttons have to be gone. Without this second check the step would also pass if the
    // screen had just gone back to offering the wait, as if there were still no bike.
    await expect(button(rider, 'Сообщить о поступлении')).toBeHidden();
  });

  await test.step("nothing is booked until the park's prices are known", async () => {
    await pickTomorrowAtNoon(rider);
    await button(rider, 'Забронировать').click();
    await expect(sheet(rider)).toContainText('Не удалось загрузить цены парка');
    await expect(button(rider, 'Подтвердить бронь')).toBeDisabled();
    await park.control('clearFaults');
    // The click waits until the button is enabled, so this also proves that the open sheet gets
    // the prices by itself once the fault is lifted.
    await button(rider, 'Подтвердить бронь').click();
    await button(rider, 'Готово').click();
  });

  // A locator is looked up anew at each use, so it can be made here, before the desk has turned to
  // its bookings, and serves both this step and the next.
  const card = desk.getByRole('article', { name: NAME });
  await test.step('both change the booking, and he reads what it will cost', async () => {
    await tab(rider, 'Бронь').click();
    await button(rider, 'Поменять модель / АКБ / срок').click();
    const change = sheet(rider, 'Поменять бронь');
    // The rider's sheet is open and its box is ticked before the desk changes the term, so the
    // change has to reach a form that is already in use.
    await change.getByRole('checkbox').click();
    await tab(desk, 'Брони').click();
    await button(card, 'Изменить').click();
    await sheet(desk).getByRole('radio', { name: 'месяц' }).click();
    await button(desk, 'Сохранить').click();
    // Waits for the desk's term to arrive in the sheet. Read any earlier, the sum below could
    // still be that of the old term.
    await expect(change.getByRole('radio', { name: 'месяц' })).toBeChecked();
    // Takes a text that is a sum and nothing else, such as «4 800 ₽»; `\s` also matches a
    // non-breaking space. The sum that is read here is then looked for on the rider's screen and
    // on the desk's card, so all three must agree.
    const total = change.getByText(/^\d+\s\d{3}\s₽$/);
    const sum = await total.innerText();
    await button(rider, 'Сохранить').click();
    await expect(rider.getByText('Бронь изменена', { exact: true })).toBeVisible();
    await expect(change).toBeHidden();
    await expect(rider.getByText(sum, { exact: true })).toBeVisible();
    await expect(card).toContainText(`Итого при получении${sum}`);
  });

  await test.step('the booking that he is moving is cancelled', async () => {
    await button(rider, 'Перенести дату').click();
    await button(rider, 'пт, 13 мар').click();
    await button(card, 'Отменить').click();
    await desk.getByPlaceholder(/^Например: передумал/).fill('Байк сломан');
    await button(desk, 'Отменить бронь').click();
    // The rider saves his new date after the card has left the desk, so his save is sure to meet a
    // booking that is cancelled already.
    await expect(card).toBeHidden();
    await button(rider, 'Сохранить').click();
    await expect(rider.getByText('Бронь отменена', { exact: true })).toBeVisible();
    await expect(sheet(rider)).toBeHidden();
  });

  await test.step('he pays off his own bike', async () => {
    const pay = button(rider, /^Оплатить неделю/);
    await expect(pay).toBeVisible();
    // Of 52 weeks 11 are paid, which leaves 41: 41 × 3 500 = 143 500 ₽, the whole rest in one
    // payment.
    await park.control('payment', { phone: KARIMOV, rub: 41 * 3500 });
    await expect(rider.getByText('выкуп оплачен')).toBeVisible();
    await expect(pay).toBeHidden();
    await tab(rider, 'Главная').click();
    await expect(rider.getByText(/оплаты/)).toHaveCount(0);
  });

  await test.step("another client's bike is swapped under its checklist", async () => {
    await tab(desk, 'Мастерская').click();
    await button(desk.getByRole('group', { name: 'Фомин Глеб' }), /^Начать/).click();
    await button(desk, 'Остальное в порядке').click();
    // The bike is swapped while the checklist is open and filled in. The first save therefore
    // doesn't go through but tells of the other bike, and the second one, pressed with that known,
    // is taken.
    const title = await park.control('swapBike', { phone: FOMIN });
    await button(desk, 'Сохранить ТО').click();
    // The last word of the title is compared: a title in the form of «ZEVOVO U2 аа12» would give
    // «аа12».
    await expect(desk.getByText(/^У клиента теперь другой байк: /)).toContainText(
      title.split(' ').at(-1)!,
    );
    await button(desk, 'Сохранить ТО').click();
    await expect(desk.getByText('ТО отмечено, итог — в истории байка')).toBeVisible();
  });

  await test.step('a colleague deletes him while he is written to', async () => {
    await tab(desk, 'Клиенты').click();
    await desk.getByPlaceholder('Имя, телефон или номер байка').fill(NAME);
    await desk.getByRole('button', { name: NAME }).click();
    await button(desk, 'Написать').click();
    await composer(desk).fill('Приходите');
    // The colleague finds the rider by his phone, since the deletion needs his id. He acts through
    // the API, so the desk's page has no part in it and must learn of it while a message is half
    // written.
    const { items } = await callAs(park, COLLEAGUE, `${ADMIN_PATHS.clients}?q=${KARIMOV}`);
    const deletion = BLACKLIST_PATHS.deleteRider(items[0].riderId, false);
    await callAs(park, COLLEAGUE, deletion, undefined, 'DELETE');
    await expect(desk.getByText(/^Не найдено/)).toBeVisible();
    await expect(composer(desk)).toBeHidden();
    // The deletion reaches the other phone too: the rider's open app falls back to signing in.
    await expect(button(rider, 'Войти')).toBeVisible();
  });
});
