/*
 * Journeys of push notifications on an imitated Android phone, from registering tokens to tapping,
 * acknowledging and clearing them. `park.control('push')` creates a push at the park,
 * `phone.deliver` hands over what is waiting for a number and gives the ids, and `phone.tap` or
 * `phone.launchBy` opens one of them. Tests therefore keep to that order, after the tokens have
 * reached the server. Checks read both sides: the park's tokens and pushes, and the phone's own
 * state such as its tray.
 */
import type { Page } from '@playwright/test';
import { CHAT_PATHS } from '@tavo/contract/chat';
import { ORDER_PATHS } from '@tavo/contract/orders';
import { PUSH_PATHS } from '@tavo/contract/push';
import { U5_BOOKING } from '@tavo/local-park/test-booking';
import { androidPhone } from '../support/android-phone';
import { turnTo } from '../support/foreground';
import { button } from '../support/locators';
import { expect, moveClocks, type Park, test, WEDNESDAY_MORNING } from '../support/park';
import { postedTo } from '../support/requests';
import { callAs, signedIn } from '../support/sign-in';

const RIDER = '9130000002';
const NEXT_RIDER = '9130000009';
const MANAGER = '9130000004';

/**
 * Returns a poll, not a value: the matcher called on it is retried with a fresh reading until it
 * holds, and has to be awaited.
 */
const tokensOf = (park: Park, phone: string) =>
  expect.poll(() => park.control('pushTokens', { phone }));

/** On a phone that allows notifications, with both tokens on the server. */
async function registered(page: Page, park: Park, number: string, path: string) {
  // The phone is in place before the app is opened, so the app meets it at its start.
  const phone = await androidPhone(page, park, { granted: true });
  await signedIn(page, park, number);
  await page.goto(path);
  // Registration goes on after the page has loaded. Waiting for both tokens keeps a later push
  // from being made for a phone the park does not know yet.
  await tokensOf(park, number).toHaveLength(2);
  return phone;
}

/**
 * Has to start on a screen that offers the settings, and comes back to it. The address check in
 * the middle shows that the doubled press went back one screen and not two.
 */
async function riderSwitchesGoogleOff(page: Page) {
  await button(page, /^Настройки$/).click();
  await button(page, /^Уведомления$/).click();
  await page.getByRole('switch', { name: 'Уведомления через Google' }).click();
  // The second press must not leave the screen beneath, too.
  await button(page, /^Назад$/).dblclick();
  await expect(page).toHaveURL('/profile-settings');
  await button(page, /^Назад$/).click();
}

test('a sign-in registers both tokens once, and the app asks for the permission once', async ({
  page,
  park,
}) => {
  const phone = await androidPhone(page, park);
  // A live list that keeps filling as requests are sent. It is created before the sign-in, so the
  // first registrations are in it.
  const sent = postedTo(page, PUSH_PATHS.token);
  await signedIn(page, park, RIDER);
  await page.goto('/home');

  await expect(page.getByRole('dialog', { name: 'Включить уведомления?' })).toBeVisible();
  const { fcmToken, tasks } = await phone.state();
  // Two bodies, one for each token. They differ in that the `fcm` one names its provider.
  expect(sent).toHaveLength(2);
  expect(sent).toContainEqual({ token: 'rustore-token', link: true, managedChat: true });
  expect(sent).toContainEqual({ token: fcmToken, link: true, managedChat: true, provider: 'fcm' });
  expect(tasks).toEqual(['tavo-push-wake']);

  await button(page, 'Разрешить').click();
  await expect(page.getByRole('dialog', { name: 'Ещё один шаг' })).toBeVisible();
  await button(page, 'Показать как').click();
  await expect(page.getByText('✓ Разрешение на уведомления')).toBeVisible();

  // Android refuses a second page while the first is open: that is no failure to report.
  await button(page, 'RuStore: работа в фоне').dblclick();
  await phone.leaveSettings();
  await button(page, 'Автозапуск (Xiaomi)').click();
  // Three presses leave two entries, because the second half of the double press opened nothing.
  expect((await phone.state()).activities).toEqual([
    'android.settings.APPLICATION_DETAILS_SETTINGS package:ru.vk.store',
    'android.intent.action.MAIN',
  ]);
  expect(await page.getByText('RuStore не найден на телефоне').count()).toBe(0);

  // Not even when the permission was taken back since.
  await turnTo(page, 'hidden');
  // The permission goes while the app is in the background, so the app has to look at it again on
  // its return to show the changed mark.
  await phone.forbidNotifications();
  await turnTo(page, 'visible');
  await expect(page.getByText('! Разрешение на уведомления')).toBeVisible();
  await page.goto('/home');
  // Loading the app again registers both tokens again: 2 + 2 = 4 requests.
  await expect.poll(() => sent).toHaveLength(4);
  await page.getByRole('tab', { name: 'Профиль' }).click();
  await expect(button(page, /^Выйти/)).toBeVisible();
  // `toBeHidden` passes at once if nothing is there yet. Moving the clock on by 4 seconds in all
  // gives a delayed question the time to appear first.
  await page.clock.fastForward(3000);
  await page.clock.runFor(1000);
  await expect(page.getByRole('dialog')).toBeHidden();
});

test('a tapped chat push opens the chat once, and reading it clears only the chat from the tray', async ({
  page,
  park,
}) => {
  const phone = await registered(page, park, RIDER, '/home');
  const acknowledged = postedTo(page, PUSH_PATHS.ack);
  const { accountId } = await park.control('push', { phone: RIDER, route: 'wallet' });
  for (const text of ['Байк готов', 'Ждём до шести']) {
    await callAs(park, MANAGER, CHAT_PATHS.thread(accountId), { text });
  }
  const pids = await phone.deliver(RIDER);
  // One wallet push and two messages give three ids in that order. The middle one, the first
  // message, is skipped, and the second is tapped.
  const [wallet, , chat = ''] = pids;

  await phone.tap(chat);
  await expect(page).toHaveURL('/chat');
  // For arrays `toMatchObject` also compares the length, so the wallet push must be alone in the
  // tray. Both messages are gone although one was tapped.
  await expect
    .poll(async () => (await phone.state()).tray)
    .toMatchObject([{ data: { pid: wallet } }]);
  // Each delivered push is acknowledged once and in order; the tap adds no further
  // acknowledgement.
  expect(acknowledged).toEqual(pids.map((id) => ({ id })));

  // A single step back reaches the home, so the tap put the chat there once.
  await page.goBack();
  await expect(page).toHaveURL('/home');
});

test('a push for a chat that is open shows that chat again, with what was typed', async ({
  page,
  park,
}) => {
  const phone = await registered(page, park, RIDER, '/home');
  await button(page, /^Чат с парком/).click();
  const draft = page.getByRole('textbox');
  await draft.fill('Буду через');
  // The first tap comes while the chat is already open, the second leads to another chat, and the
  // third returns to the first. The draft has to survive all three, and one step back must then
  // lead home.
  for (const [route, path] of [
    ['chat', '/chat'],
    ['support', '/support-chat'],
    ['chat', '/chat'],
  ] as const) {
    const { pid } = await park.control('push', { phone: RIDER, route });
    await phone.deliver(RIDER);
    await phone.tap(pid);
    await expect(page).toHaveURL(path);
  }
  await expect(draft).toHaveValue('Буду через');
  await button(page, 'Назад').click();
  await expect(page).toHaveURL('/home');
});

test('pushes over a half-filled sheet, a chat and a form lose nothing of them', async ({
  page,
  park,
}) => {
  const CLIENT = '9130001001';
  await park.control('newRider', { phone: CLIENT, name: 'Смирнова Ольга' });
  // The booking gives the new client an entry in the orders, whose cancel button opens the sheet
  // used below.
  await callAs(park, CLIENT, ORDER_PATHS.mine, U5_BOOKING);
  const phone = await registered(page, park, MANAGER, '/orders');
  const reason = page.getByPlaceholder(/^Например: передумал/);
  const draft = page.getByRole('textbox', { name: 'Сообщение' });
  const note = page.getByPlaceholder(/^Добавить заметку/);
  // `slice(-1)` picks the last of the delivered pushes and leaves the others untapped. An empty
  // delivery taps nothing.
  async function tapNext() {
    for (const pid of (await phone.deliver(MANAGER)).slice(-1)) await phone.tap(pid);
  }
  async function clientWrites() {
    await callAs(park, CLIENT, CHAT_PATHS.mine, { text: 'Вы где?' });
    await tapNext();
  }

  await button(page.getByRole('article', { name: 'Смирнова Ольга' }), 'Отменить').click();
  await reason.fill('Передумала, потому что');
  await clientWrites();
  await draft.fill('Уже иду, бу');
  // This second message arrives while its own chat is open with a half-typed answer, which must
  // stay as it is.
  await clientWrites();
  await expect(draft).toHaveValue('Уже иду, бу');

  await button(page, 'Карточка').click();
  await note.fill('Просила шлем и');
  // The target need not resemble the route's name: `staff-summary` opens `/more`. After each
  // visit, going back must find the note still filled in.
  for (const [route, path] of [
    ['staff-feed', '/staff-feed'],
    ['staff-summary', '/more'],
  ] as const) {
    await park.control('push', { phone: MANAGER, route });
    await tapNext();
    await expect(page).toHaveURL(path);
    await page.goBack();
    await expect(note).toHaveValue('Просила шлем и');
  }
  // Unwinds what the taps piled up, from the card to the chat to the orders. Each layer must still
  // hold its own text.
  await page.goBack();
  await expect(draft).toHaveValue('Уже иду, бу');
  await page.goBack();
  await expect(page).toHaveURL('/orders');
  await expect(reason).toHaveValue('Передумала, потому что');
  await expect(reason).toBeInViewport();
});

// Makes one test for each row while the module loads. `home` is the role's first screen, which
// must lie beneath the one that the push opens.
for (const [number, route, path, home] of [
  [RIDER, 'support', '/support-chat', '/home'],
  [MANAGER, 'staff-feed', '/staff-feed', '/orders'],
] as const) {
  test(`a push that starts the app opens ${path} above ${home}`, async ({ page, park }) => {
    const phone = await registered(page, park, number, home);
    const { pid } = await park.control('push', { phone: number, route });
    await phone.deliver(number);

    await phone.launchBy(pid);
    await expect(page).toHaveURL(path);
    await page.goBack();
    await expect(page).toHaveURL(home);
  });
}

test('a push that starts the app by its tap and by a link opens its screen once', async ({
  page,
  park,
}) => {
  const phone = await registered(page, park, RIDER, '/home');
  const { pid } = await park.control('push', { phone: RIDER, route: 'support' });
  await phone.deliver(RIDER);
  // The same push is announced twice, by its tap and by a link with the same `pid`. If both opened
  // the screen, one step back would land on its copy and not on the home.
  await phone.launchBy(pid, `/push?route=support&pid=${pid}`);
  await expect(page.getByRole('heading', { name: 'Техподдержка' })).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL('/home');
});

test('who ends the other sign-ins at the foot of their list learns that pushes may stop', async ({
  page,
  park,
}) => {
  await registered(page, park, RIDER, '/devices');
  // Set after `registered` has seen both tokens. Failing earlier, the registration could not get
  // that far.
  await park.control('fault', { method: 'POST', path: PUSH_PATHS.token, kind: 'error' });
  const question = page.getByRole('dialog');
  // A reload of the list under the finger takes the press away.
  await expect(async () => {
    // The short limits make a lost press fail within seconds, so that `toPass` can try press and
    // question again together.
    await button(page, 'Завершить все остальные входы').click({ timeout: 2000 });
    await expect(question).toBeVisible({ timeout: 2000 });
  }).toPass();
  await button(question, 'Завершить все остальные входы').click();
  // The message has to be within view, because the button that caused it stands at the foot of a
  // list.
  await expect(page.getByText(/^Не удалось обновить регистрацию/).last()).toBeInViewport();
});

test('the self-check times its push, and staff see the same', async ({
  page,
  otherPage: manager,
  park,
}) => {
  const phone = await registered(page, park, RIDER, '/push-help');
  await expect(page.getByText(/^На этом телефоне уведомления доставляют сервисы/)).toBeVisible();
  const startedAt = WEDNESDAY_MORNING + 120_000;
  // Sets the park's clock and the page's to the same frozen moment, so the seconds compared below
  // do not depend on how fast the test runs.
  const standAt = (now: number) =>
    moveClocks(park, { now, frozen: true }, () => page.clock.setFixedTime(now));

  await standAt(startedAt);
  await button(page, 'Проверить уведомления').click();
  await expect(page.getByText('Ждём уведомление — до 60 секунд').first()).toBeVisible();
  // Right after the press nothing is waiting for the phone yet; the push is there at the next
  // moment set below.
  expect(await phone.deliver(RIDER)).toEqual([]);

  await standAt(startedAt + 23_000);
  const acknowledged = page.waitForResponse(`**${PUSH_PATHS.ack}`);
  await phone.deliver(RIDER);
  // The delivery comes 23 seconds after the press but counts as 3, so the time is measured from a
  // point 20 seconds after the press.
  await expect(page.getByText('Пришло за 3 с').first()).toBeVisible();
  // The staff's page gets its result from the park, so the acknowledgement must have been answered
  // before that page is opened.
  await acknowledged;
  const [push] = await park.control('pushes', { phone: RIDER });
  await signedIn(manager, park, MANAGER);
  await manager.goto(`/staff-client/${push?.accountId}`);
  await expect(manager.getByText('проверка 11.03 10:02 — пришла за 3 с')).toBeVisible();

  await button(page, 'Проверить уведомления').click();
  // The minute runs from the press, not from the arrival: 60 - 23 = 37 seconds are left.
  await expect(page.getByText('Проверять можно раз в минуту — ещё 37 с').first()).toBeVisible();
});

test('the self-check asks for no consent that has been given since', async ({ page, park }) => {
  await signedIn(page, park, NEXT_RIDER);
  // This answer stays the same throughout, so the demand can disappear below through the accepted
  // consent alone, not through a new check.
  await page.route(`**${PUSH_PATHS.test}`, (route) =>
    route.fulfill({ json: { ids: [], devices: 0, consentNeeded: true } }),
  );
  await page.goto('/push-help');
  await button(page, 'Проверить уведомления').click();
  const demand = page.getByText(/когда вы примете обновлённое Согласие/);
  await expect(demand.first()).toBeVisible();
  await button(page, 'Открыть Согласие').click();
  await button(page, 'Принять').click();
  await expect(demand).toHaveCount(0);
  await expect(button(page, 'Открыть Согласие')).toHaveCount(0);
});

test("switching Google off and signing out take the tokens away, and the next rider gets nothing of the first's", async ({
  page,
  park,
}) => {
  const phone = await registered(page, park, RIDER, '/profile');

  await riderSwitchesGoogleOff(page);
  // An exact list: the Google token is gone from the park, while the other one stays. The phone's
  // own copy is checked next.
  await tokensOf(park, RIDER).toEqual(['rustore-token']);
  await expect.poll(async () => (await phone.state()).fcmToken).toBeNull();

  await park.control('push', { phone: RIDER, route: 'wallet' });
  // The remaining token still brings pushes. This one also puts an entry in the tray, which
  // signing out has to clear.
  expect(await phone.deliver(RIDER)).toHaveLength(1);

  // The park would drop the token with the sign-in anyway: the app must not rely on that.
  const removal = page.waitForRequest((request) => request.method() === 'DELETE');
  await button(page, /^Выйти/).click();
  expect((await removal).postDataJSON()).toEqual({ token: 'rustore-token' });
  await expect(page).toHaveURL('/welcome');
  await expect.poll(async () => (await phone.state()).tray).toEqual([]);

  const refreshToken = await park.control('signIn', { phone: NEXT_RIDER });
  // The next rider takes over the same phone: the stored token is what the app signs in with when
  // it is loaded again.
  await page.evaluate((token) => localStorage.setItem('tavo.refreshToken', token), refreshToken);
  await page.goto('/home');
  await tokensOf(park, NEXT_RIDER).toContain('rustore-token');
  // Both riders get a push while one phone is in use. Nothing may arrive for the first, and for
  // the second exactly the push made here.
  await park.control('push', { phone: RIDER, route: 'wallet' });
  const { pid } = await park.control('push', { phone: NEXT_RIDER, route: 'wallet' });
  expect(await phone.deliver(RIDER)).toEqual([]);
  expect(await phone.deliver(NEXT_RIDER)).toEqual([pid]);
});
