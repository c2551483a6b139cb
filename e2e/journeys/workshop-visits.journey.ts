/*
 * Drives the workshop's screens through the life of a visit: a rider books a slot, and staff
 * confirm, move, refuse, repair or mark it as missed. Several journeys keep a rider's page and a
 * staff page open on one park and expect each to follow the other without a reload. People who
 * have no page of their own act through callAs. The first page starts signed in as RIDER in every
 * test, and some tests sign it in anew before they navigate. The dates are fixed: the current day
 * is 11 March 2026, and the usual slot is the next day at 11:00.
 */
import type { Page } from '@playwright/test';
import { TICKET_PATHS } from '@tavo/contract/tickets';
import { nskMoment } from '@tavo/domain/park-time';
import { holdAnswers } from '../support/hold-answers';
import { button, sheet } from '../support/locators';
import { expect, type Park, test, travel } from '../support/park';
import { callAs, openListening, signedIn } from '../support/sign-in';

const RIDER = '9130000002';
const OTHER_RIDER = '9130000011';
const TECHNICIAN = '9130000003';
const MANAGER = '9130000004';
const OWNER = '9130000005';
/**
 * Has to name the same day as the '2026-03-12' in bookAtEleven, since tests mix bookings made on
 * the form with bookings made through the API.
 */
const THURSDAY = 'Четверг, 12 марта';
const BOOKED = 'Заявка на приём Чт, 12 мар · 11:00';

// The slots are built by nskMoment in the park's time, and the pages must show those same hours; a
// screen that formatted them in the browser's zone would fail here.
test.use({ timezoneId: 'America/New_York' });

test.beforeEach(({ page, park }) => signedIn(page, park, RIDER));

/**
 * Finds a ticket by the rider's name, so a click through onCard needs exactly one such card on the
 * page: Playwright refuses to click when several match.
 */
const card = (page: Page) => page.getByRole('article', { name: 'Орлов Максим' });
const onCard = (page: Page, name: string) => button(card(page), name);
/**
 * A sheet often repeats the name of the button that opened it, as «Отказаться» does; searching in
 * the sheet or on the card keeps the two apart.
 */
const inSheet = (page: Page, name: string) => button(sheet(page), name);

async function book(park: Park, phone: string, slotAt: number): Promise<string> {
  const request = { reasons: ['Тормоза'], text: '', slotAt };
  return (await callAs(park, phone, TICKET_PATHS.mine, request)).id;
}

/**
 * nskMoment takes a day and the minutes since its midnight: 11 * 60 = 660 gives 11:00, the time in
 * BOOKED.
 */
const bookAtEleven = (park: Park, phone: string) =>
  book(park, phone, nskMoment('2026-03-12', 11 * 60));

/**
 * Needs the booking form on screen and stops short of sending it, so that a test can change
 * something between the choice of 11:00 and the press of «Записаться».
 */
async function fillForm(rider: Page) {
  await button(rider, 'Что случилось?').click();
  await rider.getByRole('checkbox', { name: 'Тормоза' }).click();
  await button(rider, 'Готово').click();
  await button(rider, THURSDAY).click();
  await button(rider, '11:00').click();
  await expect(rider.getByText(`${THURSDAY}, 11:00 · Тормоза`)).toBeVisible();
}

test('a rider books, and a technician sees the repair through', async ({
  page: rider,
  otherPage: staff,
  park,
}) => {
  await signedIn(staff, park, TECHNICIAN);
  await Promise.all([rider.goto('/rent'), staff.goto('/tickets')]);
  const badge = staff.getByRole('tab', { name: 'Мастерская' }).getByText(/^\d+$/);
  // Read before the booking, because the park may start with tickets waiting: if the badge says 3
  // now, it must say 4 afterwards.
  const waiting = Number(await badge.textContent());

  await fillForm(rider);
  const ownBike = rider.getByRole('checkbox', { name: 'Записываю свой электровелосипед' });
  // An own bike without a model blocks the booking. The second click takes the tick back, and the
  // day, time and reason chosen before must still be there to send.
  await ownBike.click();
  await expect(button(rider, 'Записаться')).toBeDisabled();
  await expect(rider.getByText(/^Укажите модель своего электровелосипеда/)).toBeVisible();
  await ownBike.click();
  await button(rider, 'Записаться').click();
  await expect(rider.getByText(BOOKED)).toBeVisible();
  await expect(badge).toHaveText(String(waiting + 1));

  await onCard(staff, 'Взять в работу').click();
  await expect(rider.getByText('Техник подтвердил запись')).toBeVisible();
  // A confirmed visit can still be cancelled; once the repair has started, the button must go.
  await expect(button(rider, 'Отменить запись')).toBeVisible();
  await staff.getByRole('radio', { name: 'В работе' }).click();
  await onCard(staff, 'Начать ремонт').click();
  await inSheet(staff, '30 мин').click();
  await expect(rider.getByText('Техник начал ремонт')).toBeVisible();
  await expect(button(rider, 'Отменить запись')).toBeHidden();

  await onCard(staff, 'Ремонт завершён').click();
  // The repair can't be closed until the work is described. Of the two fields, the first is for
  // staff and the second for the client, which the last two checks of this test rely on.
  await expect(inSheet(staff, 'Ремонт завершён')).toBeDisabled();
  await staff.getByPlaceholder(/^Что сделали\?/).fill('Сорвана резьба калипера');
  await staff.getByLabel('Что сделали — для клиента').fill('Заменили тормоз');
  await inSheet(staff, 'Ремонт завершён').click();
  await expect(card(staff)).toBeHidden();
  // The maintenance has an "all" of its own.
  await staff.getByRole('radio', { name: 'Все' }).last().click();
  // This list can hold several tickets of the same rider, hence first(): the one just finished is
  // expected on top.
  await expect(card(staff).first()).toContainText('Сорвана резьба калипера');

  // The row says 11 March although the slot was on the 12th, because the repair was finished a day
  // ahead of it.
  await rider.getByRole('button', { name: /^11 мар · Тормоза · приём состоялся/ }).click();
  const stages = rider.getByRole('dialog', { name: 'Этапы заявки' });
  await expect(stages).toContainText('Что сделал техник: Заменили тормоз');
  // The word stands only in the staff's note, so finding it here would mean that the note had
  // reached the rider.
  await expect(stages).not.toContainText('резьба');
});

test('of two riders who pick one time, the slower sees it taken', async ({ page, park }) => {
  await page.goto('/service');
  await fillForm(page);
  // Booked after the form is filled, so the page learns that 11:00 is gone from the refusal of its
  // own booking.
  const faster = await bookAtEleven(park, OTHER_RIDER);
  await button(page, 'Записаться').click();
  await expect(page.getByText('Это время только что заняли — выберите другое.')).toBeVisible();
  await expect(button(page, '11:00 — занято')).toBeDisabled();

  await button(page, '11:15').click();
  // Now the time is lost without a press: the faster booking moves from 11:00 to 11:15 (660 + 15
  // minutes), which this page has just selected.
  await callAs(park, MANAGER, TICKET_PATHS.booking(faster), {
    type: 'reschedule',
    slotAt: nskMoment('2026-03-12', 11 * 60 + 15),
  });
  // Skips half a minute of the page's time and fires the timers due in it, by which the form must
  // have noticed the change.
  await page.clock.fastForward(30_000);
  await expect(page.getByText('Выбранное время уже недоступно — выберите другое.')).toBeVisible();
  await expect(button(page, 'Записаться')).toBeDisabled();
});

test('a manager confirms and moves a visit, and sees the rider decline', async ({
  page: rider,
  otherPage: staff,
  park,
}) => {
  const id = await bookAtEleven(park, RIDER);
  await signedIn(staff, park, MANAGER);
  // The visit belongs to RIDER, so the link to it must tell this other rider that the card is not
  // available.
  await signedIn(rider, park, OTHER_RIDER);
  await staff.goto(`/staff-ticket/${id}`);
  await onCard(staff, 'Подтвердить запись').click();
  await inSheet(staff, '1 ч').click();
  // The label and its value are separate elements, and their text is joined without a space.
  await expect(card(staff)).toContainText('Займёт1 ч');

  await rider.goto(`/service?focusTicket=${id}`);
  await expect(rider.getByText('Эта карточка больше недоступна.')).toBeVisible();
  await inSheet(rider, 'Закрыть').click();
  await button(rider, THURSDAY).click();
  // An hour from 11:00 takes four quarter-hour slots. The pattern finds any taken time from 10:00
  // to 13:59 and the list must match exactly, so a wrongly taken 10:45 or 12:00 fails as well.
  await expect(rider.getByRole('button', { name: /^1[0-3]:.. — занято/ })).toHaveText(
    ['11:00', '11:15', '11:30', '11:45'].map((time) => `${time}занято`),
  );

  await onCard(staff, 'Перенести').click();
  await inSheet(staff, 'чт 12').click();
  await inSheet(staff, '15:30').click();
  // Looking at Friday and coming back must bring the chosen 15:30 into view again. The visit
  // itself is then moved to 10:30.
  await inSheet(staff, 'пт 13').click();
  await inSheet(staff, 'чт 12').click();
  await expect(inSheet(staff, '15:30')).toBeInViewport();
  await inSheet(staff, '10:30').click();
  await inSheet(staff, 'Перенести на это время').click();
  await expect(card(staff)).toContainText('Перенесли с Чт, 12 мар · 11:00');

  // Replaces the stored token, so the next goto opens the same link as the visit's owner.
  await signedIn(rider, park, RIDER);
  await rider.goto(`/service?focusTicket=${id}`);
  await expect(rider.getByRole('dialog')).toContainText(
    'С Чт, 12 мар · 11:00 на Чт, 12 мар · 10:30',
  );
  await inSheet(rider, 'Закрыть').click();
  // Closing the sheet must also take focusTicket out of the address.
  await expect(rider).toHaveURL(/\/service$/);
  // The first press opens a sheet and the second confirms in it; staff's open card must then
  // change by itself.
  await button(rider, 'Не подходит').click();
  await inSheet(rider, 'Не подходит').click();
  await expect(button(rider, 'Записаться')).toBeVisible();
  await expect(card(staff)).toContainText('клиент отменил');
  await expect(onCard(staff, 'Перенести')).toBeHidden();

  await onCard(staff, 'Карточка').click();
  await staff
    .getByRole('button', { name: /Тормоза · Чт, 5 мар · 12:00 · приём состоялся/ })
    .click();
  // The older visit is the same rider's, so card() now finds that ticket instead of the one
  // declined above.
  await expect(card(staff)).toContainText('Заменил передние колодки');
});

test('a question about a visit names the time that a colleague has moved it to', async ({
  page,
  park,
}) => {
  const id = await bookAtEleven(park, RIDER);
  await openListening(page, park, MANAGER, '/tickets');
  await onCard(page, 'Подтвердить запись').click();
  await expect(sheet(page)).toContainText('Чт, 12 мар · 11:00');
  const slotAt = nskMoment('2026-03-12', 15 * 60);
  // The sheet is open while the owner moves the visit, and must change from 11:00 to 15:00 in
  // place, before the manager confirms anything.
  await callAs(park, OWNER, TICKET_PATHS.booking(id), { type: 'reschedule', slotAt });
  await expect(sheet(page)).toContainText('Чт, 12 мар · 15:00');
});

test('a booking made during a slow load stays on screen', async ({ page }) => {
  await page.goto('/rent');
  await fillForm(page);
  // Asks for a query after the path, so the list is held while a booking, which goes to the same
  // path without one, is not.
  const list = `**/api${TICKET_PATHS.mine}?*`;
  const release = await holdAnswers(page, list);
  // Set up before the clicks, since waitForRequest sees only requests that start after it. Leaving
  // the tab and returning is what makes the page ask again.
  const asked = page.waitForRequest(list);
  await page.getByRole('tab').first().click();
  await page.getByRole('tab').nth(1).click();
  await asked;

  await button(page, 'Записаться').click();
  await expect(page.getByText(BOOKED)).toBeVisible();
  // With the next load failing, nothing could put back what the old answer took away.
  await page.route(list, (route) => route.abort());
  // Listens before the release, or a reload that failed at once could be missed.
  const failed = page.waitForEvent('requestfailed', (call) =>
    call.url().includes(TICKET_PATHS.mine),
  );
  await release();
  await failed;
  // Counts instead of checking visibility: the late answer must neither remove the ticket nor
  // leave it there twice.
  await expect(page.getByText(BOOKED)).toHaveCount(1);
});

test("a filter's tickets don't stand under another's name", async ({ page, park }) => {
  await signedIn(page, park, MANAGER);
  await page.goto('/tickets?booking=no_show');
  const missed = page.getByRole('article').filter({ hasText: 'клиент не пришёл' });
  await expect(missed).toBeVisible();
  // With every staff list failing from here on, nothing arrives to replace the missed visits, so
  // the screen has to drop them itself when the filter changes.
  await page.route(`**/api${TICKET_PATHS.staff}?*`, (route) => route.abort());
  await button(page, 'Неявки ×').click();
  await expect(page.getByRole('radio', { name: 'Новые' })).toBeChecked();
  await expect(missed).toBeHidden();
});

test("special days reach the rider's grid", async ({ page: rider, otherPage: staff, park }) => {
  await signedIn(staff, park, MANAGER);
  await staff.goto('/workshop');
  await button(staff, 'График мастерской').click();
  // This click is what the last line checks: the rider's first time on Friday the 13th becomes
  // 09:30.
  await staff.getByRole('group', { name: 'Пятница' }).getByLabel('Открытие позже').click();
  await button(staff, 'Сохранить неделю').click();
  await expect(button(staff, 'Изменений нет')).toBeDisabled();

  // Added without further choice, a day is a day off; for the 21st own hours are picked first, and
  // they start as 10:00–17:00.
  await button(staff, 'вт, 17 мар').click();
  await button(staff, 'Добавить').click();
  await expect(staff.getByRole('group', { name: 'вт, 17 мар' })).toContainText('выходной');
  await button(staff, 'сб, 21 мар').click();
  await staff.getByRole('radio', { name: 'Свои часы' }).click();
  await button(staff, 'Добавить').click();
  await expect(staff.getByRole('group', { name: 'сб, 21 мар' })).toContainText('10:00–17:00');

  // The park starts with this day already set. Removing it takes two presses, and «Отмена» is
  // offered between them.
  const stocktaking = staff.getByRole('group', { name: 'чт, 19 мар' });
  await stocktaking.getByRole('button', { name: 'Убрать' }).click();
  await expect(stocktaking.getByRole('button', { name: 'Отмена' })).toBeVisible();
  await stocktaking.getByRole('button', { name: 'Убрать' }).click();
  await expect(stocktaking).toBeHidden();

  await rider.goto('/service');
  await expect(button(rider, 'Вторник, 17 марта — выходной')).toHaveText('17вых.');
  // Counts the buttons named with a weekday, a number and the month: 12 in all, the closed 17th
  // among them.
  await expect(rider.getByRole('button', { name: /, \d+ марта/ })).toHaveCount(2 * 6);
  await expect(button(rider, 'Суббота, 21 марта')).toBeVisible();
  await button(rider, 'Пятница, 13 марта').click();
  await expect(rider.getByRole('button', { name: /^\d\d:\d\d/ }).first()).toHaveText('09:30');
});

test('a reply and a refusal reach the rider', async ({ page: rider, otherPage: staff, park }) => {
  const id = await bookAtEleven(park, RIDER);
  await signedIn(staff, park, MANAGER);
  await Promise.all([rider.goto('/service'), staff.goto(`/staff-ticket/${id}`)]);
  await onCard(staff, 'Принять').click();
  await onCard(staff, 'Ответить').click();
  await staff.getByPlaceholder(/^Что сделаем/).fill('Колодки есть');
  await inSheet(staff, 'Отправить').click();
  await expect(rider.getByRole('listitem').last()).toContainText('Колодки есть');

  await onCard(staff, 'Отказать').click();
  // The reason must reach the rider word for word, between «Причина:» and the advice to choose
  // another time.
  await staff.getByPlaceholder(/^Почему отказ/).fill('Техник заболел');
  await inSheet(staff, 'Отказать').click();
  await expect(rider.getByText(/Причина: Техник заболел\. Выберите другое время/)).toBeVisible();
});

test('a technician finishes a booking from before repairs were started', async ({ page, park }) => {
  await signedIn(page, park, TECHNICIAN);
  // The ticket comes from the park's own data, and the filter must leave a single «Взять в
  // работу», as the button is sought on the whole page.
  await page.goto('/tickets?status=replied');
  await button(page, 'Взять в работу').click();
  await expect(button(page, 'Ремонт завершён')).toBeVisible();
  // Checked after the finish button has appeared, because toBeHidden would pass at once on a card
  // that has not changed yet.
  await expect(button(page, 'Начать ремонт')).toBeHidden();
});

test('a technician declines one visit, and marks another as missed once its time has come', async ({
  page: rider,
  otherPage: staff,
  park,
}) => {
  await bookAtEleven(park, RIDER);
  await signedIn(staff, park, TECHNICIAN);
  await Promise.all([rider.goto('/service'), staff.goto('/tickets')]);
  await onCard(staff, 'Отказаться').click();
  await inSheet(staff, 'Отказаться').click();
  await expect(rider.getByText(/Причина: Техник отказался\./)).toBeVisible();
  // The declined visit has to leave the list, while the rider is free to book again below.
  await expect(card(staff)).toBeHidden();

  const slotAt = nskMoment('2026-03-11', 10 * 60 + 45);
  const id = await book(park, RIDER, slotAt);
  await staff.goto(`/staff-ticket/${id}`);
  await onCard(staff, 'Взять в работу').click();
  await expect(onCard(staff, 'Начать ремонт')).toBeVisible();
  await expect(onCard(staff, 'Не пришёл')).toBeHidden();
  // The missed mark is offered only once the slot, 10:45 today, has come. Park and staff are taken
  // to that moment, and one more minute lets the open card notice.
  await travel(park, staff.context(), slotAt);
  await staff.clock.fastForward(60_000);
  await onCard(staff, 'Не пришёл').click();
  await inSheet(staff, 'Не пришёл').click();
  await expect(card(staff)).toContainText('клиент не пришёл');
  await expect(button(rider, /^11 мар · Тормоза · не пришёл/)).toBeVisible();
});

test('a park that knows no start of a repair gets the take as an accept and a confirm', async ({
  page,
  park,
}) => {
  const id = await bookAtEleven(park, RIDER);
  await signedIn(page, park, TECHNICIAN);
  await page.route(`**/api${TICKET_PATHS.staffOne(id)}`, async (route) => {
    // Read afresh for each request, so the answer follows the ticket's real state and lacks only
    // the two fields.
    const ticket = await callAs(park, MANAGER, TICKET_PATHS.staffOne(id));
    // Undefined values are dropped when the answer is turned into JSON, so the page finds the
    // fields absent, not null.
    const unknown = { requiresRepairStart: undefined, repairStartedAt: undefined };
    await route.fulfill({ json: { ...ticket, booking: { ...ticket.booking, ...unknown } } });
  });
  await page.goto(`/staff-ticket/${id}`);
  const accepted = page.waitForRequest(`**/api${TICKET_PATHS.accept(id)}`);
  await onCard(page, 'Взять в работу').click();
  await accepted;
  await expect(page.getByText('Заявка ваша, клиент записан')).toBeVisible();
  await expect(card(page)).toContainText(/в работе.*запись подтверждена/);
  // Lets answers in progress finish, so that a late reload doesn't break off in the handler when
  // the test ends.
  await page.unrouteAll({ behavior: 'wait' });
});
