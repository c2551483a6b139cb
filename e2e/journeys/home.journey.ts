/*
 * Checks what a rider sees on the home screen as the bike is booked and issued, as the connection
 * fails, and as the app is left and opened again. The tests change the park over the API or
 * through park.control while the page is open or closed, and then expect the screen to follow. How
 * the news arrives is the point: by the event stream, by a repeated load or by a return to the
 * app, so some tests cut off the other ways first.
 */
import { CHAT_PATHS } from '@tavo/contract/chat';
import { ORDER_PATHS } from '@tavo/contract/orders';
import { U5_BOOKING } from '@tavo/local-park/test-booking';
import { stopClock } from '../support/clock';
import { turnTo } from '../support/foreground';
import { frameByFrame, watchDrawing } from '../support/frames';
import { button } from '../support/locators';
import { expect, test } from '../support/park';
import { callAs, signedIn } from '../support/sign-in';

const NEWCOMER = '9130001001';
const ORLOV = '9130000002';
const MANAGER = '9130000004';

test('the cloth gives way to the bike when the manager issues it', async ({ page, park }) => {
  await park.control('newRider', { phone: NEWCOMER, name: 'Смирнова Ольга' });
  await signedIn(page, park, NEWCOMER);
  // The wait is set up together with the navigation so that the response can't slip by before
  // anyone listens. The stream has to be open, since the changes below are expected without a
  // reload.
  await Promise.all([page.waitForResponse('**/me/events'), page.goto('/home')]);
  await expect(page.getByText('Ваш будущий байк')).toBeVisible();
  // Without a bike the SOS button explains itself in words about the bike and doesn't ask 'Вы
  // уверены?'.
  await page.getByText('SOS', { exact: true }).click();
  await expect(page.getByText('Вы уверены?')).toBeHidden();
  await expect(page.getByText(/^SOS .*байк/)).toBeVisible();

  const { id } = await callAs(park, NEWCOMER, ORDER_PATHS.mine, U5_BOOKING);
  await expect(button(page, /^ВАША БРОНЬ: ZEVOVO U5/)).toBeVisible();
  await expect(button(page, 'Выбрать другой байк')).toBeEnabled();
  // The same booking is posted again: the choice of another bike is open after the first post and
  // closed after the second.
  await callAs(park, NEWCOMER, ORDER_PATHS.mine, U5_BOOKING);
  await expect(button(page, 'Выбрать другой байк')).toBeDisabled();

  for (const status of ['in_progress', 'done'])
    await callAs(park, MANAGER, ORDER_PATHS.status(id), { status });
  await expect(page.getByLabel('7 дней до конца аренды')).toBeVisible();
  await expect(page.getByText('Ваш будущий байк')).toBeHidden();
  await expect(button(page, 'Экстренный вызов')).toBeVisible();
  await expect(button(page, /^Уведомления: /)).toBeVisible();

  // The chat is addressed by the rider's id, which the staff's view of the order supplies.
  const { rider } = await callAs(park, MANAGER, ORDER_PATHS.staffOne(id));
  await callAs(park, MANAGER, CHAT_PATHS.thread(rider.id), { text: 'Хорошей дороги!' });
  // The .+ asks for something after the name, so the bare label of a chat doesn't pass.
  await expect(button(page, /^Чат с парком.+/)).toBeVisible();
});

test('a bike issued while the app was closed is there though the first load fails', async ({
  page,
  park,
}) => {
  await park.control('newRider', { phone: NEWCOMER, name: 'Смирнова Ольга' });
  await signedIn(page, park, NEWCOMER);
  await page.goto('/home');
  await expect(button(page, /^Экстренный вызов — доступен/)).toBeVisible();
  const { id } = await callAs(park, NEWCOMER, ORDER_PATHS.mine, U5_BOOKING);
  // Leaves the app, so that no open page hears of the statuses sent next.
  await page.goto('about:blank');
  for (const status of ['in_progress', 'done'])
    await callAs(park, MANAGER, ORDER_PATHS.status(id), { status });

  // The route reads this flag at each request, so setting it to false later mends the connection
  // without a new route.
  let isDown = true;
  // With the stream cut, the bike can't become known through an event.
  await page.route('**/api/me/events', (route) => route.abort());
  await page.route('**/api/me', (route) =>
    isDown ? route.fulfill({ status: 502, body: '' }) : route.fallback(),
  );
  await page.goto('/home');
  await button(page, 'Экстренный вызов').click();
  await expect(page.getByText('Вы уверены?')).toBeVisible();
  await page.keyboard.press('Escape');
  isDown = false;
  // Nothing reloads the page here; the app has to ask again by itself, and the longer timeout
  // leaves room for that.
  await expect(page.getByLabel('7 дней до конца аренды')).toBeVisible({ timeout: 20_000 });
});

test("a rider reads his rent, his maintenance and his bike's prices", async ({ page, park }) => {
  await signedIn(page, park, ORLOV);
  await page.goto('/home');
  await expect(page.getByLabel('5 дней до конца аренды')).toBeVisible();
  await expect(page.getByText('64%')).toBeVisible();
  await expect(button(page, 'Плановое ТО')).toContainText('через 5 дн.');
  await button(page, 'Ваш байк — подробнее').click();
  // \s also matches the no-break space that may stand inside 4 800.
  await expect(page.getByRole('dialog')).toContainText(/Тарифы\s*Неделя\s*4\s800/);
  await button(page, 'Закрыть').last().click();
  await button(page, 'АРЕНДА ДО 16 мар').click();
  await expect(page).toHaveURL(/\/rent$/);
});

// Makes one test for each pair, so a failure names the account and the text at fault.
for (const [phone, text] of [
  ['9130000011', 'Неделя 9 мар — 16 мар'],
  ['9130000012', 'Просрочено на 2 дня'],
  ['9130000013', 'Аккаунт не подтверждён'],
] as const) {
  test(`the home of ${phone} says "${text}"`, async ({ page, park }) => {
    await signedIn(page, park, phone);
    await page.goto('/home');
    await expect(page.getByText(text, { exact: true })).toBeVisible();
  });
}

test('a return to the app shows what changed without an event', async ({ page, park }) => {
  await signedIn(page, park, ORLOV);
  // A handler that neither answers nor continues leaves the request hanging, so no event arrives
  // and the change can only show on the return.
  await page.route('**/me/events', () => undefined);
  await page.goto('/home');
  await expect(page.getByText('Подтверждён', { exact: true })).toBeVisible();
  await park.control('profile', { phone: ORLOV, set: { verified: false } });
  await turnTo(page, 'hidden');
  await turnTo(page, 'visible');
  await expect(page.getByText('Байк ожидает подтверждения')).toBeVisible();
});

test.describe('on a small phone', () => {
  test.use({ viewport: { width: 360, height: 568 } });

  test('a new rider sees how to get a bike', async ({ page, park }) => {
    await park.control('newRider', { phone: NEWCOMER, name: 'Смирнова Ольга' });
    await signedIn(page, park, NEWCOMER);
    const id = (await park.control('publications'))['Сезон открыт'] ?? '';
    await park.control('unpublish', { id });
    await page.goto('/home');
    await expect(page.getByLabel('U3 pro по цене зимы')).toBeVisible();
    const pick = await page.getByRole('button', { name: 'Выбрать байк' }).boundingBox();
    const tabs = await page.getByRole('tablist').boundingBox();
    // The button has to end above the tabs: at y 400 and height 48 it ends at 448, which passes if
    // the tabs start at 500. A missing box fails the check, as null isn't a number and the tabs'
    // top falls back to 0.
    expect(pick && pick.y + pick.height).toBeLessThan(tabs?.y ?? 0);
  });
});

test.describe('with 3D', () => {
  test.use({ viewport: { width: 360, height: 640 } });

  test('the U5 turns while its tab is shown, and until the park turns 3D off', async ({
    page,
    park,
  }) => {
    const isDrawing = await watchDrawing(page);
    const viewer = page.getByTestId('bike-3d');
    await park.control('show3d', { on: true });
    await signedIn(page, park, ORLOV);
    await Promise.all([page.waitForResponse('**/me/events'), page.goto('/home')]);
    await viewer.waitFor();
    await stopClock(page);
    // So long the bike's still has the screen to itself.
    await page.clock.fastForward(2000);
    await frameByFrame(page, () => viewer.locator('img').isHidden());
    expect(await isDrawing()).toBe(true);

    await page.getByRole('tab', { name: 'Кошелёк' }).click();
    // Drawing is asked about only after the wallet is on the screen, when the tab with the bike
    // has been left.
    await frameByFrame(page, () => page.getByText('СПОСОБ ОПЛАТЫ').isVisible());
    expect(await isDrawing()).toBe(false);

    // 3D goes off while another tab is open. On the return the photo stands in, and the count of 0
    // means that the viewer is gone from the page and not just hidden.
    await park.control('show3d', { on: false });
    await page.getByRole('tab', { name: 'Главная' }).click();
    await frameByFrame(page, () => page.locator('img[src*="photo-u5"]').isVisible());
    await expect(viewer).toHaveCount(0);
  });
});
