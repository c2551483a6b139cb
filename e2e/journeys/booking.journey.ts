/*
 * Covers the rider's booking together with what can go wrong around it: stock and prices that
 * change or fail to load, answers that get lost, and restarts halfway. Each test signs in a new
 * rider, fills the form in the catalog and confirms in a sheet. Faults come from two places:
 * `park.control` changes what the park does, while `page.route` spoils what travels between page
 * and park. Tests with lost answers end by counting the bookings under /rent, since a repeat must
 * not leave two.
 */
import type { Locator, Page, Request, Route } from '@playwright/test';
import { FINANCE_PATHS } from '@tavo/contract/finance';
import { ORDER_PATHS } from '@tavo/contract/orders';
import { pickTomorrowAtNoon } from '../support/booking';
import { turnTo } from '../support/foreground';
import { expect, test, travel, WEDNESDAY_MORNING } from '../support/park';
import { signedIn } from '../support/sign-in';

const RIDER = '9130001001';

// Runs before the faults of a test are set, so the sign-in itself meets none of them.
test.beforeEach(async ({ park, page }) => {
  await park.control('newRider', { phone: RIDER, name: 'Смирнова Ольга' });
  await signedIn(page, park, RIDER);
});

test('a rider books a U5 for a week with an extra battery', async ({ page }) => {
  await page.goto('/catalog?modelId=u5');
  await page.getByRole('switch', { name: 'Доп. аккумулятор' }).click();
  await expect(page.getByRole('radio', { name: '30 А·ч' })).toBeChecked();
  await pickTomorrowAtNoon(page);

  await expect(calculated(page, 'Аренда, неделя')).toHaveText(/4\s800\s₽/);
  await expect(page.getByLabel('СКИДКА −500 ₽')).toBeVisible();
  // 1 200 ₽ more than the 6 300 ₽ asked further down for the same week without the extra battery.
  await expect(calculated(page, 'Итого при получении')).toHaveText(/7\s500\s₽/);

  await page.getByRole('button', { name: 'Забронировать' }).click();
  const sheet = page.getByRole('dialog', { name: 'Подтвердите бронь' });
  await expect(sheet).toContainText('45 А·ч + доп. 30 А·ч');
  await expect(sheet).toContainText(/7\s500\s₽/);
  await sheet.getByRole('button', { name: 'Подтвердить бронь' }).click();

  await expect(page.getByRole('heading', { name: 'Бронь отправлена' })).toBeVisible();
  await expect(sheet).toBeHidden();
  await expect(page.getByText('чт 12 мар, 12:00–15:00')).toBeVisible();
  await page.getByRole('button', { name: 'Готово' }).click();
  await expect(page).toHaveURL(/\/home$/);

  // Goes by the tab and not by a new load: the running app must already show the booking it has
  // just sent.
  await page.getByRole('tab', { name: 'Бронь' }).click();
  await expect(page.getByRole('heading', { name: 'ZEVOVO U5, 45 А·ч · неделя' })).toBeVisible();
  await expect(calculated(page, 'Итого при получении')).toHaveText(/7\s500\s₽/);
});

test('the catalog opens as soon as the network is back', async ({ page, context }) => {
  await page.goto('/home');
  const pickBike = page.getByRole('button', { name: 'Выбрать байк' });
  await expect(pickBike).toBeVisible();
  await context.setOffline(true);
  await pickBike.click();
  // The button is only looked at, not pressed. When the network returns, the catalog must load on
  // its own.
  await expect(page.getByRole('button', { name: 'Повторить' })).toBeVisible();
  await context.setOffline(false);
  await expect(page.getByLabel('Модель 1 из 5')).toBeVisible();
});

test('the last bike goes to somebody else while the rider confirms', async ({ page, park }) => {
  await page.goto('/catalog?modelId=u5');
  await pickTomorrowAtNoon(page);
  // A last look at the bike: the news will come from below, where the booking bar is.
  await page.getByRole('heading', { name: 'Выбор байка' }).scrollIntoViewIfNeeded();
  await page.getByRole('button', { name: 'Забронировать' }).click();
  // Changed with the sheet already open, so the refusal meets a rider who was allowed to begin.
  await park.control('showroom', { stock: { 'u5-45': { kind: 'count', free: 0 } } });
  await page.getByRole('button', { name: 'Подтвердить бронь' }).click();

  const news = page.getByText(/^Эту модель уже успели забронировать/);
  const book = page.getByRole('button', { name: 'Забронировать' });
  await expect(news).toBeInViewport();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(book).toBeDisabled();
  // Compares the upper edges: the news must stand more than 100 pixels above the booking button.
  // Polled, since the page may still be moving.
  await expect.poll(async () => (await topOf(book)) - (await topOf(news))).toBeGreaterThan(100);

  await page.getByRole('button', { name: 'Сообщить о поступлении' }).click();
  const sheet = page.getByRole('dialog', { name: 'Ожидать ZEVOVO U5' });
  const join = sheet.getByRole('button', { name: 'Сообщить о поступлении' });
  await expect(join).toBeDisabled();
  await sheet.getByRole('checkbox').click();
  await join.click();
  await expect(page.getByText(/^Сообщим один раз, когда ZEVOVO U5/)).toBeVisible();
  await page.getByRole('button', { name: 'Отменить ожидание' }).click();
  await expect(page.getByRole('button', { name: 'Сообщить о поступлении' })).toBeVisible();

  // The U5 is the third model, so one swipe leads to the fourth, and news about the U5 must not
  // follow there.
  await swipeOnTo(page, 4);
  await expect(news).toBeHidden();
});

test('the park stops renting out the bike while the rider confirms, and nobody tells', async ({
  page,
  park,
}) => {
  await page.goto('/catalog?modelId=u5');
  await pickTomorrowAtNoon(page);
  await page.getByRole('button', { name: 'Забронировать' }).click();
  // No stream is cut here, unlike in the test further down where the sheet closes by itself: the
  // rider learns of it by confirming.
  await park.control('showroom', { hidden: ['u5'] });
  await page.getByRole('button', { name: 'Подтвердить бронь' }).click();
  await expect(page.getByText(/^Байк или аккумулятор уже недоступен/)).toBeInViewport();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(page.getByLabel('Модель 1 из 4')).toBeVisible();
});

test('the stock that could not be had at first is asked for again', async ({ page, park }) => {
  const { availability: path } = ORDER_PATHS;
  // 99 times, so that the app's own repeats fail as well, until the faults are cleared.
  await park.control('fault', { method: 'GET', path, kind: 'error', status: 503, times: 99 });
  await page.goto('/catalog?modelId=u5');
  await pickTomorrowAtNoon(page);
  const book = page.getByRole('button', { name: 'Забронировать' });
  await expect(page.getByText(/^Не удалось подтвердить наличие/)).toBeVisible();
  await expect(book).toBeDisabled();
  await park.control('clearFaults');
  // Nothing is pressed or loaded anew in between: the page has to ask for the stock again by
  // itself.
  await expect(book).toBeEnabled();
});

test('a bike that comes back can be booked at once', async ({ page, park }) => {
  const stock = (free: number) =>
    park.control('showroom', { stock: { 'u2-45': { kind: 'count', free } } });
  // None free before the page opens, so the catalog offers the waiting list from the start.
  await stock(0);
  await page.goto('/catalog?modelId=u2');
  await pickTomorrowAtNoon(page);
  await page.getByRole('button', { name: 'Сообщить о поступлении' }).click();
  const sheet = page.getByRole('dialog', { name: 'Ожидать ZEVOVO U2' });
  await sheet.getByRole('checkbox').click();
  await sheet.getByRole('button', { name: 'Сообщить о поступлении' }).click();
  await expect(page.getByText(/^Сообщим один раз, когда ZEVOVO U2/)).toBeVisible();
  await expect(page.getByRole('button', { name: 'Забронировать' })).toBeDisabled();

  // The bike is back before the park's clock moves on by a second, so whatever the park does at
  // the new time already counts it.
  await stock(1);
  await park.control('clock', { now: WEDNESDAY_MORNING + 1000 });
  await expect(page.getByRole('button', { name: 'Забронировать' })).toBeEnabled();
});

test("a booking is confirmed only at the park's own prices", async ({ page, park }) => {
  const { catalogPrices: path } = FINANCE_PATHS;
  // Prices are given in hundredths of a rouble: 950 000 is 9 500 ₽. With the same 1 500 ₽ that lie
  // between 4 800 ₽ and 6 300 ₽ elsewhere, the total comes to 11 000 ₽.
  await park.control('showroom', { prices: { 'rent:u5-45:week': 950_000 } });
  await park.control('fault', { method: 'GET', path, kind: 'error', status: 503, times: 99 });
  await page.goto('/catalog?modelId=u5');
  await pickTomorrowAtNoon(page);
  // Matches the end of a sum, such as '800 ₽' in '4 800 ₽'. While the park's prices are unknown,
  // no such sum may be shown.
  await expect(page.getByText(/\d{3}\s₽/)).toHaveCount(0);
  await page.getByRole('button', { name: 'Забронировать' }).click();
  const sheet = page.getByRole('dialog', { name: 'Подтвердите бронь' });
  const confirm = sheet.getByRole('button', { name: 'Подтвердить бронь' });
  await expect(sheet.getByRole('alert')).toHaveText(/^Не удалось загрузить цены парка/);
  await expect(confirm).toBeDisabled();

  // The sheet stays open: the prices must arrive in it and free the button, without a second try
  // by the rider.
  await park.control('clearFaults');
  await expect(sheet).toContainText(/Итого при получении11\s000\s₽/);
  await confirm.click();
  await expect(page.getByRole('heading', { name: 'Бронь отправлена' })).toBeVisible();
});

test('a park without a price list rents at the built-in prices', async ({ page }) => {
  // A 404 is an answer: the park has no price list, and the built-in prices hold. The 503 in the
  // test before leaves the prices unknown and blocks the confirmation.
  await page.route(`**${FINANCE_PATHS.catalogPrices}`, (route) => route.fulfill({ status: 404 }));
  await page.goto('/catalog?modelId=u5');
  await pickTomorrowAtNoon(page);
  await page.getByRole('button', { name: 'Забронировать' }).click();
  const sheet = page.getByRole('dialog', { name: 'Подтвердите бронь' });
  await expect(sheet).toContainText(/Итого при получении6\s300\s₽/);
  await sheet.getByRole('button', { name: 'Подтвердить бронь' }).click();
  await expect(page.getByRole('heading', { name: 'Бронь отправлена' })).toBeVisible();
});

test('a booking whose answer gets lost is made once, and its sheet waits for the outcome', async ({
  page,
}) => {
  await page.goto('/catalog?modelId=u5');
  await pickTomorrowAtNoon(page);
  await page.getByRole('button', { name: 'Забронировать' }).click();
  // A route that is kept and not answered leaves its request hanging, so the test decides when and
  // how it ends. Other requests to the same path go through.
  const held: Route[] = [];
  await page.route(`**${ORDER_PATHS.mine}`, (route) =>
    isBooking(route.request()) ? void held.push(route) : route.fallback(),
  );
  await page.getByRole('button', { name: 'Подтвердить бронь' }).click();
  await expect.poll(() => held).toHaveLength(1);
  // Tried while the first request still hangs: the sheet must not close, as the alert below is
  // looked for inside it.
  await page.getByRole('button', { name: 'Закрыть' }).click({ position: { x: 20, y: 20 } });

  // Dropped without having been passed on, so the park knows nothing of this booking and the rider
  // may send again.
  await held[0]?.abort();
  await expect(page.getByRole('dialog').getByRole('alert')).toHaveText(/^Бронь не ушла/);
  await page.getByRole('button', { name: 'Подтвердить бронь' }).click();
  await expect.poll(() => held).toHaveLength(2);

  // This one reaches the park.
  await held[1]?.fetch();
  // The park has the booking, the page gets an error. The app must find out by other means that it
  // was made, and say so.
  await held[1]?.abort();
  await expect(page.getByRole('heading', { name: 'Бронь отправлена' })).toBeVisible();
  await page.goto('/rent');
  await expect(page.getByText('ZEVOVO U5, 45 А·ч · неделя')).toHaveCount(1);
});

test('a corrected booking leads to the first one, which arrived without a word', async ({
  page,
}) => {
  await page.goto('/catalog?modelId=u5');
  await pickTomorrowAtNoon(page);
  await page.getByRole('button', { name: 'Забронировать' }).click();
  // While this holds, a booking reaches the park but its answer is lost, and reading the bookings
  // fails too. The page therefore cannot discover the first one before the rider corrects the
  // form.
  let isCutOff = true;
  await page.route(`**${ORDER_PATHS.mine}*`, async (route) => {
    if (!isCutOff) return route.fallback();
    if (isBooking(route.request())) await route.fetch();
    return route.abort();
  });
  const sheet = page.getByRole('dialog');
  await sheet.getByRole('button', { name: 'Подтвердить бронь' }).click();
  await expect(sheet.getByRole('alert')).toHaveText(/^Бронь не ушла/);
  await sheet.getByRole('button', { name: 'Изменить' }).click();
  // Makes the second booking differ from the first, so it is not a plain repeat. The park's first
  // booking must win, and the rider is led to it.
  await page.getByRole('switch', { name: 'Доп. аккумулятор' }).click();
  isCutOff = false;
  await page.getByRole('button', { name: 'Забронировать' }).click();
  await sheet.getByRole('button', { name: 'Подтвердить бронь' }).click();

  await expect(page.getByRole('heading', { name: 'Ваша бронь уже у нас' })).toBeVisible();
  await page.getByRole('button', { name: 'Открыть бронь' }).click();
  await expect(page.getByText('ZEVOVO U5, 45 А·ч · неделя')).toHaveCount(1);
  await expect(page.getByRole('button', { name: 'Поменять модель / АКБ / срок' })).toBeVisible();
});

test("a proxy's answer is not taken for a booking", async ({ page }) => {
  await page.goto('/catalog?modelId=u5');
  await pickTomorrowAtNoon(page);
  await page.getByRole('button', { name: 'Забронировать' }).click();
  // A success by its status, but without any field of an order: the app has to look at the content
  // before it reports a booking.
  await page.route(`**${ORDER_PATHS.mine}`, (route) =>
    isBooking(route.request()) ? route.fulfill({ json: {} }) : route.fallback(),
  );
  await page.getByRole('button', { name: 'Подтвердить бронь' }).click();
  await expect(page.getByRole('dialog').getByRole('alert')).toHaveText(/^Бронь не ушла/);
});

test("the catalog gets to hear the park's events though the profile failed at first", async ({
  page,
  park,
}) => {
  // Hits the profile itself, not the event stream below the same path, which must still open.
  await park.control('fault', { method: 'GET', path: '/me', kind: 'error', status: 503 });
  const stream = page.waitForResponse('**/me/events');
  await page.goto('/catalog');
  expect((await stream).ok()).toBe(true);
});

test('a half-filled booking survives a restart, a sent one stays sent', async ({
  page,
  park,
  context,
}) => {
  await page.goto('/catalog?modelId=u5');
  await pickTomorrowAtNoon(page);
  await page.getByRole('button', { name: 'Добавить пожелание' }).click();
  await page.getByLabel('Пожелание менеджеру').fill('Позвоните после обеда');

  await restart(page);
  // 170 000 ms, close to three minutes, pass between the end of the app and its next start.
  await travel(park, context, WEDNESDAY_MORNING + 170_000);
  await page.goto('/');
  // The router adds a query of its own when it lays the tabs beneath.
  await expect(page).toHaveURL(({ pathname }) => pathname === '/catalog');
  // The U5 again, though the address opened was the bare root: the model comes from the kept
  // draft.
  await expect(page.getByLabel('Модель 3 из 5')).toBeVisible();
  await expect(page.getByLabel('Пожелание менеджеру')).toHaveValue('Позвоните после обеда');
  await expect(page.getByRole('button', { name: '12:00–15:00' })).toHaveAttribute(
    'aria-selected',
    'true',
  );

  await page.getByRole('button', { name: 'Забронировать' }).click();
  await page.getByRole('button', { name: 'Подтвердить бронь' }).click();
  await expect(page.getByRole('heading', { name: 'Бронь отправлена' })).toBeVisible();
  await restart(page);
  await page.goto('/');
  // Back at the first model with no wish filled in: a booking that was sent leaves no draft
  // behind.
  await expect(page.getByLabel('Модель 1 из 5')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Добавить пожелание' })).toBeVisible();
});

test('a booking whose answer gets lost is made once, though the app ends before the next try', async ({
  page,
}) => {
  await page.goto('/catalog?modelId=u5');
  await pickTomorrowAtNoon(page);
  await page.getByRole('button', { name: 'Забронировать' }).click();
  // Stays in place until the app has ended, so this run cannot learn that its booking arrived.
  await page.route(`**${ORDER_PATHS.mine}*`, async (route) => {
    if (isBooking(route.request())) await route.fetch();
    return route.abort();
  });
  await page.getByRole('button', { name: 'Подтвердить бронь' }).click();
  await expect(page.getByRole('dialog').getByRole('alert')).toHaveText(/^Бронь не ушла/);
  await restart(page);
  // Lifted while the blank page is open; the next start then meets a working network from its
  // first request.
  await page.unrouteAll();

  await page.goto('/');
  // Day and slot are not picked again: they come from the draft. The booking sent from it must be
  // recognised as the one the park already has, so one remains.
  await page.getByRole('button', { name: 'Забронировать' }).click();
  await page.getByRole('button', { name: 'Подтвердить бронь' }).click();
  await expect(page.getByRole('heading', { name: 'Бронь отправлена' })).toBeVisible();
  await page.goto('/rent');
  await expect(page.getByText('ZEVOVO U5, 45 А·ч · неделя')).toHaveCount(1);
});

test('the park hides the bike that the rider is booking', async ({ page, park }) => {
  await page.goto('/home');
  await page.getByRole('button', { name: 'Выбрать байк' }).click();
  // Card by card, as each swipe checks the place it has reached before the next begins.
  await swipeOnTo(page, 2);
  await swipeOnTo(page, 3);
  await pickTomorrowAtNoon(page);
  await expect(calculated(page, 'Аренда, неделя')).toHaveText(/4\s800\s₽/);
  await page.getByRole('button', { name: 'Забронировать' }).click();
  await expect(page.getByRole('dialog')).toContainText('ZEVOVO U5');

  await park.control('showroom', { hidden: ['u5'] });
  // Follows the hiding, so that a page which connects again finds the shorter list. The sheet must
  // then close, as its bike is gone.
  await park.control('cutStreams');
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(page.getByLabel('Модель 1 из 4')).toBeVisible();
  await expect(calculated(page, 'Аренда, неделя')).toHaveText(/3\s300\s₽/);
  await page.getByRole('button', { name: 'Забронировать' }).click();
  await expect(page.getByRole('dialog')).toContainText('ZEVOVO W-33 max+');

  const sent = page.waitForRequest(isBooking);
  await page.getByRole('button', { name: 'Подтвердить бронь' }).click();
  // The rider confirmed the W-33 max+, so its id must be sent and not that of the hidden U5.
  expect((await sent).postDataJSON()).toMatchObject({ modelId: 'w33-max-30' });
  await expect(page.getByRole('heading', { name: 'Бронь отправлена' })).toBeVisible();
});

test.describe('a browser in New York', () => {
  // Sets the browser's zone apart from the park's day: 'today' must still be the 11th, and
  // tomorrow must go out as 2026-03-12.
  test.use({ timezoneId: 'America/New_York' });

  test('books the same park day', async ({ page }) => {
    await page.goto('/catalog?modelId=u5');
    await expect(page.getByRole('button', { name: 'сегодня' })).toContainText('11');
    await pickTomorrowAtNoon(page);
    await page.getByRole('button', { name: 'Забронировать' }).click();
    const sent = page.waitForRequest(isBooking);
    await page.getByRole('button', { name: 'Подтвердить бронь' }).click();
    expect((await sent).postDataJSON()).toMatchObject({ startDate: '2026-03-12' });
    await expect(page.getByRole('dialog')).toBeHidden();
    await expect(page.getByText('чт 12 мар, 12:00–15:00')).toBeVisible();
  });
});

/** Swipes to the next card, which is the one at `place`. */
async function swipeOnTo(page: Page, place: number) {
  // Brought into view first and measured after, since scrolling changes the position. The drag
  // runs 100 pixels above the dots.
  const dots = page.getByLabel(/^Модель \d из/);
  await dots.scrollIntoViewIfNeeded();
  const y = (await topOf(dots)) - 100;
  await page.mouse.move(380, y);
  await page.mouse.down();
  // From 380 to 20, that is 360 pixels to the left, in steps that the carousel can follow.
  await page.mouse.move(20, y, { steps: 8 });
  await page.mouse.up();
  await expect(page.getByLabel(`Модель ${place} из`)).toBeVisible();
}

/**
 * An element without a box gives NaN. No comparison with NaN holds, so a polled check goes on
 * waiting instead of passing.
 */
const topOf = async (element: Locator) => (await element.boundingBox())?.y ?? NaN;

/**
 * The method tells a booking from a reading of the same path. An address with a query or a longer
 * path does not count.
 */
const isBooking = (request: Request) =>
  request.method() === 'POST' && request.url().endsWith(ORDER_PATHS.mine);

/** The sum beside its label. */
const calculated = (page: Page, label: string) =>
  page.getByText(label, { exact: true }).locator('..');

/** The system ends the app in the background. */
async function restart(page: Page) {
  // The app hears that it goes to the background before its page is taken away, which is its last
  // chance to store something.
  await turnTo(page, 'hidden');
  await page.goto('about:blank');
}
