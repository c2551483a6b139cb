/*
 * Takes a rider through booking a bike in the browser, from the catalog to the page that says it
 * was sent. `park.control` changes the park behind the page's back: stock runs out or a model is
 * hidden while the confirmation is open. Most tests open the U5, pick tomorrow's noon slot with a
 * shared helper, confirm in the dialog, and check the screen or the body of the POST. Dates rest
 * on the park's day being Wednesday, 11 March 2026, so that tomorrow reads 'чт 12 мар'.
 */
import type { Page } from '@playwright/test';
import { expect, test, travel, WEDNESDAY_MORNING } from './park';
import { signedIn } from './sign-in';

const RIDER = '9130001001';

// The rider is created first, since the sign-in that follows uses the same phone number.
test.beforeEach(async ({ park, page }) => {
  await park.control('newRider', { phone: RIDER, name: 'Смирнова Ольга' });
  await signedIn(page, park, RIDER);
});

test('a rider books a U5 for a week with an extra battery', async ({ page }) => {
  await page.goto('/catalog?modelId=u5');
  await page.getByRole('switch', { name: 'Доп. аккумулятор' }).click();
  // Nothing has picked a capacity yet: turning the switch on must itself choose 30 А·ч.
  await expect(page.getByRole('radio', { name: '30 А·ч' })).toBeChecked();
  await pickTomorrowAtNoon(page);

  // `\s` also matches a no-break space between the digits. The pattern is looked for in the label
  // and the sum together, as `calculated` returns their parent.
  await expect(calculated(page, 'Аренда, неделя')).toHaveText(/4\s800 ₽/);
  await expect(page.getByLabel('СКИДКА −500 ₽')).toBeVisible();
  await expect(calculated(page, 'Итого при получении')).toHaveText(/7\s500 ₽/);

  await page.getByRole('button', { name: 'Забронировать' }).click();
  const sheet = page.getByRole('dialog', { name: 'Подтвердите бронь' });
  await expect(sheet).toContainText('45 А·ч + доп. 30 А·ч');
  await expect(sheet).toContainText(/7\s500 ₽/);
  await sheet.getByRole('button', { name: 'Подтвердить бронь' }).click();

  await expect(page.getByRole('heading', { name: 'Бронь отправлена' })).toBeVisible();
  await expect(sheet).toBeHidden();
  await expect(page.getByText('чт 12 мар, 12:00–15:00')).toBeVisible();
  await page.getByRole('button', { name: 'Готово' }).click();
  await expect(page).toHaveURL(/\/home$/);

  await page.goto('/rent');
  await expect(page.getByText('ZEVOVO U5, 45 А·ч · неделя')).toBeVisible();
});

test('the catalog opens as soon as the network is back', async ({ page, context }) => {
  await page.goto('/home');
  const pickBike = page.getByRole('button', { name: 'Выбрать байк' });
  await expect(pickBike).toBeVisible();
  // Cut off once the home screen stands, so that it is the catalog, not the start, that lacks a
  // network.
  await context.setOffline(true);
  await pickBike.click();
  const retry = page.getByRole('button', { name: 'Повторить' });
  await expect(retry).toBeVisible();
  await context.setOffline(false);
  await retry.click();
  await expect(page.getByLabel('Модель 1 из 5')).toBeVisible();
});

test('the last bike goes to somebody else while the rider confirms', async ({ page, park }) => {
  await page.goto('/catalog?modelId=u5');
  await pickTomorrowAtNoon(page);
  await page.getByRole('button', { name: 'Забронировать' }).click();
  // Taken between the two clicks: with no bike free from the start, the booking button would be
  // disabled and no dialog would open.
  await park.control('showroom', { stock: { 'u5-45': { kind: 'count', free: 0 } } });
  await page.getByRole('button', { name: 'Подтвердить бронь' }).click();

  await expect(page.getByText(/^Эту модель уже успели забронировать/)).toBeInViewport();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(page.getByRole('button', { name: 'Забронировать' })).toBeDisabled();

  await page.getByRole('button', { name: 'Сообщить о поступлении' }).click();
  const sheet = page.getByRole('dialog', { name: 'Ожидать ZEVOVO U5' });
  const join = sheet.getByRole('button', { name: 'Сообщить о поступлении' });
  await expect(join).toBeDisabled();
  await sheet.getByRole('checkbox').click();
  await join.click();
  await expect(page.getByText(/^Сообщим один раз, когда ZEVOVO U5/)).toBeVisible();
  await page.getByRole('button', { name: 'Отменить ожидание' }).click();
  await expect(page.getByRole('button', { name: 'Сообщить о поступлении' })).toBeVisible();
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
  // The clock is set to 2 minutes 50 seconds after the morning. The app is then opened at its
  // root, so it must find the way back to the catalog by itself.
  await travel(park, context, WEDNESDAY_MORNING + 170_000);
  await page.goto('/');
  await expect(page).toHaveURL(/\/catalog$/);
  await expect(page.getByLabel('Модель 3 из 5')).toBeVisible();
  await expect(page.getByLabel('Пожелание менеджеру')).toHaveValue('Позвоните после обеда');
  await expect(page.getByRole('button', { name: '12:00–15:00' })).toHaveAttribute(
    'aria-selected',
    'true',
  );

  await page.getByRole('button', { name: 'Забронировать' }).click();
  await page.getByRole('button', { name: 'Подтвердить бронь' }).click();
  await expect(page.getByRole('heading', { name: 'Бронь отправлена' })).toBeVisible();
  // After a sent booking the same restart must bring back a blank form: the first model instead of
  // the third, and the button for adding a wish instead of its text.
  await restart(page);
  await page.goto('/');
  await expect(page.getByLabel('Модель 1 из 5')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Добавить пожелание' })).toBeVisible();
});

test('the park hides the bike that the rider is booking', async ({ page, park }) => {
  await page.goto('/home');
  await page.getByRole('button', { name: 'Выбрать байк' }).click();
  await swipeTo(page, 'ZEVOVO U5');
  await pickTomorrowAtNoon(page);
  await expect(calculated(page, 'Аренда, неделя')).toHaveText(/4\s800 ₽/);
  await page.getByRole('button', { name: 'Забронировать' }).click();
  await expect(page.getByRole('dialog')).toContainText('ZEVOVO U5');

  // Hidden before the streams are cut, so that a page which asks again after the cut already finds
  // four models.
  await park.control('showroom', { hidden: ['u5'] });
  await park.control('cutStreams');
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(page.getByLabel('Модель 1 из 4')).toBeVisible();
  // The choice falls to the first model left, and the price follows it: 3 300 ₽ a week in place of
  // 4 800 ₽.
  await expect(calculated(page, 'Аренда, неделя')).toHaveText(/3\s300 ₽/);
  await page.getByRole('button', { name: 'Забронировать' }).click();
  await expect(page.getByRole('dialog')).toContainText('ZEVOVO W-33 max+');

  // The wait starts before the click and is awaited after it; started later, it could miss the
  // request.
  const sent = page.waitForRequest((request) => request.method() === 'POST');
  await page.getByRole('button', { name: 'Подтвердить бронь' }).click();
  expect((await sent).postDataJSON()).toMatchObject({ modelId: 'w33-max-30' });
  await expect(page.getByRole('heading', { name: 'Бронь отправлена' })).toBeVisible();
});

test.describe('a browser in New York', () => {
  // The park is still on the 11th for this browser too: a day counted in the browser's own zone
  // could differ from the one that is sent.
  test.use({ timezoneId: 'America/New_York' });

  test('books the same park day', async ({ page }) => {
    await page.goto('/catalog?modelId=u5');
    await expect(page.getByRole('button', { name: 'сегодня' })).toContainText('11');
    await pickTomorrowAtNoon(page);
    await page.getByRole('button', { name: 'Забронировать' }).click();
    const sent = page.waitForRequest((request) => request.method() === 'POST');
    await page.getByRole('button', { name: 'Подтвердить бронь' }).click();
    expect((await sent).postDataJSON()).toMatchObject({ startDate: '2026-03-12' });
    await expect(page.getByRole('dialog')).toBeHidden();
    await expect(page.getByText('чт 12 мар, 12:00–15:00')).toBeVisible();
  });
});

/**
 * Needs the catalog to be open already, with a model chosen.
 */
async function pickTomorrowAtNoon(page: Page) {
  await page.getByRole('button', { name: 'завтра' }).click();
  await page.getByRole('button', { name: '12:00–15:00' }).click();
}

/** Swipes from card to card until the model is in the middle. */
async function swipeTo(page: Page, model: string) {
  const middle = page.getByRole('heading', { name: model, exact: true });
  await expect(page.getByLabel('Модель 1 из 5')).toBeVisible();
  // Looks before it swipes, so a retry does not push the right card away. After a swipe the card
  // has a second to settle before the next round.
  await expect(async () => {
    if (!(await middle.isVisible())) await swipe(page);
    await expect(middle).toBeVisible({ timeout: 1000 });
  }).toPass();
}

async function swipe(page: Page) {
  // A drag of 240 pixels to the left, in five steps, so that the page sees a movement and not a
  // single jump.
  await page.mouse.move(300, 300);
  await page.mouse.down();
  await page.mouse.move(60, 300, { steps: 5 });
  await page.mouse.up();
}

/** The sum beside its label. */
const calculated = (page: Page, label: string) =>
  page.getByText(label, { exact: true }).locator('..');

/** The system ends the app in the background. */
async function restart(page: Page) {
  // The browser's own `visibilityState` cannot be assigned, so a property on the document covers
  // it. It is set before the event goes out, because listeners read it then.
  await page.evaluate(() => {
    Object.defineProperty(document, 'visibilityState', { value: 'hidden', configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  });
  // Leaving drops the document with its memory and the covered property, while the site's storage
  // stays for the next start.
  await page.goto('about:blank');
}
