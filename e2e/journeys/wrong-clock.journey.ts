/*
 * Runs the app on phones whose clock is wrong, is corrected midway or passes midnight, and expects
 * the screens to go by the park's time. setClocks gives the park one moment and each phone that
 * moment plus an error of its own. The helpers before the tests each carry one action through and
 * need its screen to be open already. The first journeys compare a wrong phone with a right one,
 * screen by screen; the later ones move the clocks while the app is open.
 */
import type { Page } from '@playwright/test';
import { AUTH_PATHS } from '@tavo/contract/auth';
import { SOS_PATHS } from '@tavo/contract/sos';
import { HOUR_MS, MINUTE_MS, nskMoment } from '@tavo/domain/park-time';
import { button, radio, sheet } from '../support/locators';
import { anotherPhone, expect, moveClocks, type Park, test as base } from '../support/park';
import { postedTo } from '../support/requests';
import { openListening, signedIn } from '../support/sign-in';

/**
 * The midnight journey watches three screens at once, each on a phone with its own sign-in and
 * clock.
 */
const test = base.extend<{ thirdPage: Page }>({ thirdPage: anotherPhone });

const RIDER = '9130000002';
const MANAGER = '9130000004';

/**
 * Minute 810 of the day. Four hours fast, a phone reads 17:30, when the 15:00–17:00 rental and the
 * 16:00 visit booked below would both seem past.
 */
const HALF_PAST_ONE = nskMoment('2026-03-11', 13 * 60 + 30);

const field = (page: Page, name: string) => page.getByRole('textbox', { name });
const catalogBar = (page: Page) => button(page, 'Забронировать');

/**
 * The recap names the day and hours in the park's time, so a booking shifted by the phone's error
 * fails here.
 */
async function confirmBooking(page: Page, recap: string) {
  await catalogBar(page).click();
  await button(page, 'Подтвердить бронь').click();
  await expect(sheet(page)).toBeHidden();
  await expect(page.getByRole('heading', { name: 'Бронь отправлена' })).toBeVisible();
  await expect(page.getByText(recap)).toBeVisible();
}

async function bookWorkshop(page: Page, time: string) {
  await button(page, 'Что случилось?').click();
  await page.getByRole('checkbox', { name: 'Тормоза' }).click();
  await button(page, 'Готово').click();
  await button(page, time).click();
  await button(page, 'Записаться').click();
}

/**
 * Succeeds only when the page itself shows the call as waiting, which the test with the lost
 * answer relies on.
 */
async function callForHelp(page: Page) {
  await button(page, 'Экстренный вызов').click();
  await page.getByRole('checkbox', { name: 'Да, мне нужна помощь' }).click();
  await button(page, 'Вызвать').click();
  await expect(page.getByText('Ждём, пока вызов примут')).toBeVisible();
}

async function publishBanner(page: Page, title: string) {
  await button(page, 'Новая публикация').click();
  await radio(page, 'Баннер').click();
  await field(page, 'Заголовок').fill(title);
  await field(page, 'Текст').fill('Откроемся в понедельник');
  await button(page, 'Опубликовать').click();
}

/** Opens the path on both phones, and compares all that they say. */
async function expectSameScreen([one, other]: [Page, Page], path: string, known: string) {
  await Promise.all([one.goto(path), other.goto(path)]);
  await expect(other.getByText(known).first()).toBeVisible();
  // The phones load at their own pace and a countdown may tick between the two readings, so both
  // are read again until they agree.
  await expect(async () => {
    const [read, expected] = await Promise.all(
      [one, other].map((phone) => phone.locator('body').ariaSnapshot()),
    );
    expect(read).toBe(expected);
  }).toPass({ timeout: 30_000 });
}

for (const [wrong, error] of [
  ['four hours fast', 4 * HOUR_MS],
  ['an hour slow', -HOUR_MS],
] as const) {
  test(`a phone ${wrong} says and does what a right one does`, async ({
    page,
    otherPage,
    park,
  }) => {
    await page.context().grantPermissions(['geolocation']);
    await page.context().setGeolocation({ latitude: 55.03, longitude: 82.92, accuracy: 12 });
    // Comes before the first goto, so that the app already starts under the wrong clock.
    await setClocks(park, HALF_PAST_ONE, [page, error], [otherPage, 0]);
    await signedIn(page, park, RIDER);
    // One account on both phones: what the wrong one books shows on the right one too, and whole
    // screens stay comparable.
    await signedIn(otherPage, park, RIDER);
    const phones: [Page, Page] = [page, otherPage];
    // Recorded from before the first load. A phone that judged its tokens by its own clock could
    // renew them more or less often than the right one.
    const [renewals, expected] = phones.map((phone) => postedTo(phone, AUTH_PATHS.refresh));

    await expectSameScreen(phones, '/home', 'Осталось');
    await expectSameScreen(phones, '/catalog?modelId=u5', '15:00–17:00');
    await button(page, '15:00–17:00').click();
    await confirmBooking(page, 'ср 11 мар, 15:00–17:00');

    await expectSameScreen(phones, '/rent', 'Когда удобно?');
    expect(renewals?.length, 'renewals of the tokens').toBe(expected?.length);
    await bookWorkshop(page, '16:00');
    await expect(page.getByText('Заявка на приём Ср, 11 мар · 16:00')).toBeVisible();
    await callForHelp(page);

    await signedIn(page, park, MANAGER);
    await signedIn(otherPage, park, MANAGER);
    await expectSameScreen(phones, '/sos-calls', 'Орлов');
    await expectSameScreen(phones, '/staff-content', 'Новая публикация');
    await publishBanner(page, 'Пункт закрыт');
    await signedIn(otherPage, park, RIDER);
    await otherPage.goto('/home');
    // Were the banner dated by a phone four hours fast, it would begin at 17:30 and be missing
    // here.
    await expect(otherPage.getByText('Пункт закрыт')).toBeVisible();
  });
}

/**
 * The tests above can use this constant because their bodies run only after the whole module has
 * loaded.
 */
const setClocks = (park: Park, now: number, ...phones: [Page, number][]) =>
  moveClocks(park, { now }, async () => {
    for (const [page, error] of phones) await page.context().clock.setSystemTime(now + error);
  });

test('a phone set right while the app runs finds its call for help at the park', async ({
  page,
  park,
}) => {
  await setClocks(park, HALF_PAST_ONE, [page, -4 * HOUR_MS]);
  await openListening(page, park, RIDER, '/rent');
  await page.route(`**${SOS_PATHS.mine}`, async (route) => {
    // Reading passes through untouched. Any other request reaches the park, but its answer is
    // thrown away, so the app has to find the call by reading.
    if (route.request().method() === 'GET') return route.fallback();
    await route.fetch();
    return route.abort();
  });
  // One minute passes at the park, while the phone's clock leaps from about 09:30 to 13:31.
  await setClocks(park, HALF_PAST_ONE + MINUTE_MS, [page, 0]);
  await callForHelp(page);
});

test('screens that stand open over midnight speak of the new day', async ({
  page: catalog,
  otherPage: rent,
  thirdPage: staff,
  park,
}) => {
  const evening = nskMoment('2026-03-11', 23 * 60 + 50);
  await setClocks(park, evening, [catalog, 0], [rent, 0], [staff, 0]);
  await signedIn(catalog, park, RIDER);
  await signedIn(rent, park, RIDER);
  await signedIn(staff, park, MANAGER);
  await Promise.all([
    catalog.goto('/catalog?modelId=u5'),
    rent.goto('/rent'),
    staff.goto('/workshop'),
  ]);
  const overdue = staff.getByRole('group', { name: 'Громов' });
  await button(catalog, 'завтра').click();
  await button(catalog, '12:00–15:00').click();
  await expect(button(rent, 'Четверг, 12 марта')).toBeVisible();
  await expect(overdue).toContainText('ТО просрочено на 2 дн.');

  // 23:50 plus 11 minutes is 00:01 on the 12th. The park moves first, so that whatever the pages
  // ask at midnight is answered for the new day.
  await park.control('clock', { now: evening + 11 * MINUTE_MS });
  for (const page of [catalog, rent, staff]) await page.context().clock.fastForward(11 * MINUTE_MS);

  // The choice made as «завтра» keeps its date, 12 March, and only its name changes.
  await expect(button(catalog, 'сегодня')).toHaveAttribute('aria-selected', 'true');
  await confirmBooking(catalog, 'чт 12 мар, 12:00–15:00');
  await expect(button(rent, 'Сегодня, четверг, 12 марта')).toBeVisible();
  await expect(overdue).toContainText('ТО просрочено на 3 дн.');
  await bookWorkshop(rent, '11:00');
  await callForHelp(rent);

  await staff.goto('/staff-content');
  await publishBanner(staff, 'Пункт закрыт');
  await button(catalog, 'Готово').click();
  await expect(catalog.getByText('Пункт закрыт')).toBeVisible();
});
