/*
 * Works the manager's orders desk while others change the same orders: the rider, the owner, or
 * simply the passing of time. Before each test a hook creates the rider and signs the manager in;
 * `book` then places her order through the API and, if asked, has the owner move it to the status
 * that the test starts from. The effect is looked for on the manager's page and, in some tests, on
 * a second page where the rider is signed in. Faults, a cut stream and held answers bring about
 * the failures and races that would not come by themselves.
 */
import type { Page, Response } from '@playwright/test';
import { FINANCE_PATHS } from '@tavo/contract/finance';
import { ME_PATHS } from '@tavo/contract/me';
import { ORDER_PATHS } from '@tavo/contract/orders';
import { WAITLIST_PATHS } from '@tavo/contract/waitlist';
import { U5_BOOKING } from '@tavo/local-park/test-booking';
import { holdAnswers } from '../support/hold-answers';
import { button } from '../support/locators';
import { expect, type Park, test, travel, WEDNESDAY_MORNING } from '../support/park';
import { callAs, signedIn } from '../support/sign-in';

const RIDER = '9130001001';
const NAME = 'Смирнова Ольга';
const MANAGER = '9130000004';
const OWNER = '9130000005';
const HOUR = 3_600_000;

// No page is opened here, so each test can first prepare its order, a watcher or a fault and then
// go to the screen it needs.
test.beforeEach(async ({ park, page }) => {
  await park.control('newRider', { phone: RIDER, name: NAME });
  await signedIn(page, park, MANAGER);
});

const card = (page: Page, name = NAME) => page.getByRole('article', { name });
/**
 * Other orders have buttons of the same names, so a button is always sought inside this rider's
 * card.
 */
const onCard = (page: Page, name: string) => button(card(page), name);
const segment = (page: Page, name: string) => page.getByRole('radio', { name, exact: true });

/**
 * The steps are awaited one by one, as each status starts from the one before: `book(park,
 * 'in_progress', 'done')` gives an issued order, and `book(park)` a new one.
 */
async function book(park: Park, ...steps: string[]): Promise<string> {
  const { id } = await callAs(park, RIDER, ORDER_PATHS.mine, U5_BOOKING);
  for (const status of steps) await ownerMoves(park, id, status);
  return id;
}

/**
 * Done as the owner, so that for the manager's page it is a change made by somebody else.
 */
const ownerMoves = (park: Park, id: string, status: string) =>
  callAs(park, OWNER, ORDER_PATHS.status(id), { status });

/** The bike in the latest profile that the rider's phone has asked for by itself. */
function watchBike(rider: Page) {
  // Only the newest answer is kept, and its body is read when the returned function is called.
  // Before the first answer the result is undefined, which differs from the null of a rider
  // without a bike.
  let latest: Response | undefined;
  rider.on('response', (answer) => {
    if (answer.url().endsWith(`/api${ME_PATHS.me}`)) latest = answer;
  });
  return async () => (await latest?.json())?.bikeId;
}

test('a booking is taken and changed while the rider watches', async ({
  page,
  otherPage: rider,
  park,
}) => {
  await signedIn(rider, park, RIDER);
  await Promise.all([page.goto('/orders'), rider.goto('/rent')]);
  const badge = page.getByRole('tab', { name: 'Брони' }).getByText(/^\d+$/);
  // Taken before the booking, so that the badge can be compared with the number it had plus one.
  const waiting = Number(await badge.textContent());

  await book(park);
  await expect(card(page)).toContainText(/Итого при получении7\s500\s₽/);
  await expect(badge).toHaveText(String(waiting + 1));

  await onCard(page, 'Взял в работу').click();
  await expect(page.getByText('Бронь в работе')).toBeVisible();
  // The desk still shows the new orders, and an order that was taken no longer belongs there.
  await expect(card(page)).toBeHidden();
  await expect(rider.getByText('в работе у менеджера')).toBeVisible();

  await segment(page, 'В работе').click();
  // The locator is resolved at each use, so it serves both openings of the dialog.
  const edit = page.getByRole('dialog', { name: 'Изменить бронь' });
  await onCard(page, 'Изменить').click();
  await edit.getByRole('radio', { name: 'две недели' }).click();
  await expect(edit).toContainText(/13\s000\s₽/);
  await edit.getByRole('button', { name: 'Сохранить' }).click();
  await expect(edit).toBeHidden();
  await expect(card(page)).toContainText(/13\s000\s₽/);
  await expect(rider.getByText(/^13\s000\s₽$/)).toBeVisible();

  await onCard(page, 'Изменить').click();
  // This change is refused. The dialog closes all the same, and the card must show what was last
  // saved: the U5 for two weeks.
  await edit.getByText('ZEVOVO U2', { exact: true }).click();
  await edit.getByRole('button', { name: 'Сохранить' }).click();
  await expect(page.getByText(/^Байк или аккумулятор недоступен/)).toBeVisible();
  await expect(edit).toBeHidden();
  await expect(card(page)).toContainText('ZEVOVO U5 · две недели');
});

test('prices that rise while the desk is open count for what is changed, and only for that', async ({
  page,
  park,
}) => {
  await book(park);
  await page.goto('/orders');
  await expect(card(page)).toContainText(/7\s500\s₽/);
  // The amounts are in hundredths of a rouble, so 900_000 is 9 000 ₽ a week and 1_500_000 is 15
  // 000 ₽ for two.
  const prices = { 'rent:u5-45:week': 900_000, 'rent:u5-45:twoWeeks': 1_500_000 };
  await callAs(park, OWNER, FINANCE_PATHS.prices, { prices });

  const edit = page.getByRole('dialog', { name: 'Изменить бронь' });
  // Waiting has to begin before the click, or a quick answer could slip by unnoticed.
  const asked = page.waitForResponse(`**${FINANCE_PATHS.catalogPrices}`);
  await onCard(page, 'Изменить').click();
  await asked;
  // The new prices have arrived by now, and the unchanged order still costs what it did when
  // booked.
  await expect(edit).toContainText(/7\s500\s₽/);
  await edit.getByRole('radio', { name: 'две недели' }).click();
  // 15 000 ₽ of rent at the new price, and 3 900 ₽ for the rest of the order.
  await expect(edit).toContainText(/18\s900\s₽/);
  // Raised once more while the dialog shows 18 900 ₽. What counts is the price at the moment of
  // saving: 16 000 + 3 900 = 19 900 ₽.
  await callAs(park, OWNER, FINANCE_PATHS.prices, { prices: { 'rent:u5-45:twoWeeks': 1_600_000 } });
  await edit.getByRole('button', { name: 'Сохранить' }).click();
  await expect(page.getByText(/^Бронь изменена, .*Итого при получении: 19\s900\s₽$/)).toBeVisible();
  await expect(card(page)).toContainText(/19\s900\s₽/);
});

test('an issue gives the rider the bike, and can be taken back', async ({
  page,
  otherPage: rider,
  park,
}) => {
  const id = await book(park, 'in_progress');
  await signedIn(rider, park, RIDER);
  // Attached before the rider's page is opened, so that its first request for the profile is seen
  // too.
  const bike = watchBike(rider);
  await Promise.all([page.goto(`/staff-order/${id}`), rider.goto('/rent')]);
  await expect(rider.getByText('в работе у менеджера')).toBeVisible();

  await onCard(page, 'Байк выдан').click();
  const issue = page.getByRole('dialog', { name: 'Байк выдан?' });
  await expect(issue).toContainText('ZEVOVO U5 с доп. аккумулятором — ');
  // The second battery is taken off while the question is open, and the question has to follow:
  // the dash now comes right after "U5".
  await callAs(park, OWNER, ORDER_PATHS.staffOne(id), { extraBattery: false }, 'PATCH');
  await expect(issue).toContainText('ZEVOVO U5 — ');
  await page.getByRole('button', { name: 'Да, выдан' }).click();
  await expect.poll(bike).toBe('u5-45');

  await page.getByRole('button', { name: 'Отменить выдачу' }).click();
  const undo = page.getByRole('dialog', { name: 'Отменить выдачу?' });
  const send = undo.getByRole('button', { name: 'Отменить выдачу' });
  // A reason made of spaces alone does not count.
  await undo.getByPlaceholder(/^Причина/).fill('   ');
  await expect(send).toBeDisabled();
  await undo.getByPlaceholder(/^Причина/).fill('Выдали не тому');
  await send.click();
  await expect(page.getByText('Верните байк в CRM', { exact: true })).toBeVisible();
  await expect(card(page)).toContainText('Причина: Выдали не тому');
  // Null has to come from a newer profile. Having had no answer at all would give undefined and
  // fail.
  await expect.poll(bike).toBeNull();
});

test('a day after the issue the way back leads through the CRM', async ({ page, park }) => {
  await page.goto(`/staff-order/${await book(park, 'in_progress', 'done')}`);
  await page.getByRole('button', { name: 'Отменить выдачу' }).click();
  const undo = page.getByRole('dialog', { name: 'Отменить выдачу?' });
  await undo.getByPlaceholder(/^Причина/).fill('Ошибка');

  // The order was issued at the starting time, so 25 hours later the limit of one day is exceeded
  // by an hour. The sheet was opened in time and stays open, so the refusal comes only on sending.
  await travel(park, page.context(), WEDNESDAY_MORNING + 25 * HOUR);
  await undo.getByRole('button', { name: 'Отменить выдачу' }).click();
  const tooLate = page.getByText('Прошло больше суток после выдачи — оформите возврат в CRM');
  // As a toast, and in place of the button behind the sheet.
  await expect(tooLate).toHaveCount(2);
  // A refusal must not cost the manager the text already typed.
  await expect(undo.getByPlaceholder(/^Причина/)).toHaveValue('Ошибка');

  await undo.getByRole('button', { name: 'Закрыть' }).click();
  await expect(page.getByRole('button', { name: 'Отменить выдачу' })).toHaveCount(0);
});

test('a manager cut off from the stream undoes nothing that the owner did', async ({
  page,
  park,
}) => {
  const id = await book(park);
  const outdated = page.getByText('Бронь уже в другом статусе — экран обновлён');
  // Set before the page is opened, so that it never gets an event and goes on showing the order as
  // it was loaded.
  await page.route('**/api/admin/events', (route) => route.abort());
  await page.goto('/orders');
  await expect(card(page)).toBeVisible();

  await ownerMoves(park, id, 'in_progress');
  // The card still offers this although the owner has already taken the order. The press is
  // answered with the notice, and the refreshed list drops the card.
  await onCard(page, 'Взял в работу').click();
  await expect(outdated).toBeVisible();
  await expect(card(page)).toBeHidden();

  await segment(page, 'В работе').click();
  await onCard(page, 'Отменить').click();
  await page.getByPlaceholder(/^Например: передумал/).fill('Не отвечает');
  // The owner issues the bike while the manager is still writing the reason for a cancellation.
  await ownerMoves(park, id, 'done');
  await page.getByRole('button', { name: 'Отменить бронь' }).click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(outdated).toBeVisible();
  await segment(page, 'Выданы').click();
  // Found among the issued orders, which shows that the late cancellation changed nothing.
  await expect(card(page)).toBeVisible();
});

test('a filter shows only its own orders, also when its load fails', async ({ page, park }) => {
  await book(park);
  // An unknown status in the address falls back to the new orders.
  await page.goto('/orders?status=nonsense');
  await expect(card(page)).toBeVisible();

  // So many failures that repeated requests cannot get through until the faults are cleared.
  await park.control('fault', { method: 'GET', path: ORDER_PATHS.staff, kind: 'error', times: 99 });
  await segment(page, 'Выданы').click();
  await expect(page.getByText('Не удалось загрузить брони.')).toBeVisible();
  // The cards of the previous filter must not stay under the new one when its own load fails.
  await expect(page.getByRole('article')).toHaveCount(0);
  // A later link to other orders must be a change of the route, also from the waiting view.
  await expect(page).toHaveURL(/\/orders\?status=done$/);
  await segment(page, 'Ожидание моделей').click();
  await expect(page).toHaveURL(/\/orders$/);

  await park.control('clearFaults');
  await segment(page, 'Брони').click();
  // The address lost the status in the waiting view, yet the filter chosen before is still
  // remembered.
  await expect(segment(page, 'Выданы')).toBeChecked();
  await segment(page, 'Новые').click();
  await onCard(page, 'Отменить').click();
  await page.getByPlaceholder(/^Например: передумал/).fill(' Передумала ');
  await page.getByRole('button', { name: 'Отменить бронь' }).click();
  await expect(page.getByText('Бронь отменена')).toBeVisible();
  await segment(page, 'Отменены').click();
  await expect(card(page)).toContainText('Причина: Передумала');
});

test('a rider who joins the waitlist shows at once, and a late page is dropped', async ({
  page,
  park,
}) => {
  await page.goto('/orders');
  await segment(page, 'Ожидание моделей').click();
  const u2 = card(page, 'ZEVOVO U2');
  const count = u2.getByText(/^Сейчас ожидают/);
  // Only the digits of the sentence are kept and turned into a number.
  const before = Number((await count.textContent())?.replace(/\D/g, ''));
  const riders = u2.getByRole('button', { name: 'Открыть карточку клиента' });
  const more = u2.getByRole('button', { name: 'Показать ещё' });
  await u2.getByRole('button', { name: 'Клиенты и динамика спроса' }).click();

  // The pattern requires a cursor, so the first page of clients comes through and only the
  // following one is held back.
  const release = await holdAnswers(page, `**/api${WAITLIST_PATHS.clients('u2')}?cursor=*`);
  await more.click();
  await expect(u2.getByRole('button', { name: 'Загружаем…' })).toBeDisabled();
  // She joins while that page is on its way, so its answer describes a list that has changed
  // since.
  await callAs(park, RIDER, WAITLIST_PATHS.mine, { modelId: 'u2', acknowledged: true });
  await expect(count).toHaveText(`Сейчас ожидают: ${before + 1}`);
  await expect(u2).toContainText('2026-03-11 — 1');
  await expect(u2).toContainText(NAME);
  await release();

  // The button is there to be pressed again because the late page was not added. Asked for anew,
  // the rest brings the list to the old count plus one: 12 would become 13, with nobody missing or
  // shown twice.
  await more.click();
  await expect(riders).toHaveCount(before + 1);
  await expect(more).toBeHidden();
});
