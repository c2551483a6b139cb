/*
 * Plays emergency calls from the rider's press through the count of three to the end of the call,
 * in several tests with staff at the other end. The tests hang on the page's clock: `callForHelp`
 * leaves it standing at 3, and a test then runs it past the count, hides the page or leaves the
 * screen; `resume` sets it going again. `openRider` collects the bodies that the rider posts, so
 * that a test can check how many calls really left. Stalled or broken answers stand for a park
 * that can't be heard.
 */
import type { Page } from '@playwright/test';
import { AUTH_PATHS } from '@tavo/contract/auth';
import { LOOK_PATHS } from '@tavo/contract/look';
import { CHAT_PATHS } from '@tavo/contract/chat';
import { CONTENT_PATHS } from '@tavo/contract/content';
import { ME_PATHS } from '@tavo/contract/me';
import type { RiderSos, RiderSosPage } from '@tavo/contract/schemas/sos';
import { SOS_PATHS } from '@tavo/contract/sos';
import { write } from '../support/chat';
import { stopClock } from '../support/clock';
import { turnTo } from '../support/foreground';
import { installed } from '../support/installed';
import { button, sheet } from '../support/locators';
import { openMap } from '../support/map';
import { expect, type Park, test } from '../support/park';
import { announceMove } from '../support/relocation';
import { postedTo } from '../support/requests';
import { callAs, openListening } from '../support/sign-in';

const RIDER = '9130000002';
const TECHNICIAN = '9130000003';
const MANAGER = '9130000004';

const text = (page: Page, words: string) => page.getByText(words, { exact: true });

/** The innermost part of the screen with both the rider's name and a step. */
const riderCard = (page: Page) =>
  page
    .locator('div')
    .filter({ has: page.getByRole('heading', { name: /^Орлов/ }) })
    .filter({ has: button(page, 'Решено') })
    .last();

/** Opens the rider's tabs; gives the bodies of the calls that he sends from now on. */
async function openRider(page: Page, park: Park) {
  // Collecting starts before the app opens, so a call that went out by mistake at the start would
  // count as well.
  const sent = postedTo(page, SOS_PATHS.mine);
  const sosCode = page.waitForResponse(/\/sos-\w+\.js/);
  await openListening(page, park, RIDER, '/rent');
  // Waits until the script whose name begins with `sos-` has arrived whole. The test without a
  // network goes offline right after this and couldn't fetch it any more.
  await (await sosCode).finished();
  return sent;
}

/** Leaves the page's clock standing at the count of 3. */
async function callForHelp(page: Page) {
  await button(page, 'Экстренный вызов').click();
  // The button stays shut until the box is ticked, so one stray press can't start a call.
  await expect(button(page, 'Вызвать')).toBeDisabled();
  await page.getByRole('checkbox', { name: 'Да, мне нужна помощь' }).click();
  // Stopped before the press, so that the count can't run on while the test is still looking at
  // it.
  await stopClock(page);
  // Twice: a busy phone hands both halves of a double press over at once.
  await button(page, 'Вызвать').evaluate((call: HTMLElement) => [call.click(), call.click()]);
  await expect(text(page, 'Отправляем сигнал')).toBeVisible();
}

/** Neither the park's answer to it arrives, nor what the app asks then. */
async function loseNextCall(park: Park) {
  // Each of the two faults is spent on one request, so a test that sends again afterwards gets
  // through.
  await park.control('fault', { method: 'POST', path: SOS_PATHS.mine, kind: 'stall' });
  await park.control('fault', { method: 'GET', path: SOS_PATHS.mine, kind: 'error' });
}

test('the park gets the call with its place, and the rider follows each step', async ({
  page: rider,
  otherPage: technician,
  park,
}) => {
  await rider.context().grantPermissions(['geolocation', 'clipboard-read', 'clipboard-write']);
  await rider.context().setGeolocation({ latitude: 55.030204, longitude: 82.92043, accuracy: 12 });
  // The list is open before the call is made, so the technician has to learn of it without a
  // reload.
  await openListening(technician, park, TECHNICIAN, '/sos-calls');
  const sent = await openRider(rider, park);

  await callForHelp(rider);
  // Two of the three seconds go by and 1 is left, the last number at which the rider can still
  // cancel.
  await rider.clock.runFor(2000);
  await expect(rider.locator('[aria-live=assertive]')).toHaveText('1');
  await button(rider, 'Отмена').last().click();
  // Runs well past the point where the count would have ended; one that went on ticking after the
  // cancel would send here.
  await rider.clock.runFor(10_000);
  await rider.clock.resume();
  await expect(rider).toHaveURL(/\/rent$/);
  expect(sent).toEqual([]);

  await callForHelp(rider);
  for (const count of ['3', '2', '1']) {
    // Read before each second is run: 3 at the start, 2 after one second, 1 after two. The third
    // second ends the count.
    await expect(rider.locator('[aria-live=assertive]')).toHaveText(count);
    await rider.clock.runFor(1000);
  }
  await rider.clock.resume();
  await expect(text(rider, 'Ждём, пока вызов примут')).toBeVisible();
  await button(rider, 'Скопировать данные вызова').click();
  await expect(text(rider, 'Данные вызова скопированы')).toBeVisible();
  // The copied text has five decimal places and the card of the staff six: 55.030204 reads
  // 55.03020 here and 55.030204 there.
  expect(await rider.evaluate(() => navigator.clipboard.readText())).toContain(
    'Координаты: 55.03020, 82.92043 (±12 м)',
  );

  await expect(technician.getByRole('tab', { name: 'SOS' }).getByText(/^\d+$/)).toHaveText('1');
  await expect(riderCard(technician)).toContainText('55.030204, 82.920430');
  await expect(button(technician, 'Карточка')).toHaveCount(0);
  // Set on the context, because the map opens in a page of its own, which a route on the
  // technician's page wouldn't cover. The answer is made up here, so the test doesn't depend on a
  // map site.
  await technician.context().route('**/maps/**', (route) => route.fulfill({ body: '' }));
  const map = technician.waitForEvent('popup');
  await button(technician, 'Место на карте (точность ~12 м)').click();
  // In `pt` the longitude stands first, the other way round from the card.
  await expect(await map).toHaveURL(/\/maps\/\?pt=82\.920430,55\.030204&z=17&l=map$/);
  await (await map).close();

  // Looks the card up again for each step, since its content changes as the call moves on.
  const step = (name: string) => riderCard(technician).getByRole('button', { name }).click();
  await step('Принять');
  await expect(text(rider, 'Вызов принят — с вами скоро свяжутся')).toBeVisible();
  await step('Едем');
  await expect(text(rider, 'К вам едут')).toBeVisible();
  await expect(rider.getByText(/Оставайтесь на месте/)).toBeVisible();
  await step('Решено');
  await button(technician, 'Да, решено').click();
  await expect(text(rider, 'Вызов закрыт')).toBeVisible();
  await expect(rider.getByText(/Оставайтесь на месте/)).toBeHidden();
  // The solved call has to leave the list of open ones and be found under the other filter.
  await expect(text(technician, '55.030204, 82.920430')).toBeHidden();
  await technician.getByRole('radio', { name: 'Решённые' }).click();
  await expect(text(technician, '55.030204, 82.920430')).toBeVisible();
  // One body for the whole test: the cancelled call sent nothing, and the place goes out without
  // rounding.
  expect(sent).toEqual([{ geoStatus: 'granted', lat: 55.030204, lon: 82.92043, accuracyM: 12 }]);
});

test('a phone put away at 3 still calls, once, also without the permission', async ({
  page: rider,
  otherPage: technician,
  park,
}) => {
  await rider.context().grantPermissions([]);
  await openListening(technician, park, TECHNICIAN, '/sos-calls');
  const sent = await openRider(rider, park);

  await button(rider, 'Экстренный вызов').click();
  await expect(rider.getByRole('dialog', { name: 'Вы уверены?' })).toBeVisible();
  // Leaving the question comes first, so that the single body at the end also proves that this
  // sent nothing.
  await rider.keyboard.press('Escape');
  await expect(rider.getByRole('dialog', { name: 'Вы уверены?' })).toBeHidden();

  await callForHelp(rider);
  // The clock stands still, so no count can end here: going into the background must itself send
  // the call.
  await turnTo(rider, 'hidden');
  await expect(riderCard(technician)).toContainText('Места нет: клиент не дал доступ к месту');
  await turnTo(rider, 'visible');
  // With the app in front again ten seconds pass; a count left over from before would send a
  // second call.
  await rider.clock.runFor(10_000);
  await expect(text(rider, 'Сигнал отправлен')).toBeVisible();
  expect(sent).toEqual([{ geoStatus: 'denied' }]);
});

test('without a network the rider is told so, can phone, and sends again', async ({
  page,
  park,
}) => {
  await openRider(page, park);
  // Only after `openRider`, because the app has to be loaded before the network goes.
  await page.context().setOffline(true);
  await callForHelp(page);
  await page.clock.runFor(8000);
  await page.clock.resume();
  await expect(page.getByText(/^SOS не отправлен — нет связи/)).toBeVisible();
  await expect(button(page, 'Позвонить 112')).toBeVisible();
  await expect(button(page, 'Позвонить в парк').last()).toBeVisible();

  await page.context().setOffline(false);
  await button(page, 'Отправить ещё раз').click();
  await expect(text(page, 'Ждём, пока вызов примут')).toBeVisible();
});

test('on a small phone 112 and the park are in sight from the question to the end', async ({
  page,
  park,
}) => {
  await page.setViewportSize({ width: 360, height: 568 });
  await openRider(page, park);
  // Run at every stage: the question, the count, the wait, the failure and the call that got
  // through. `last` picks one where several buttons share the name.
  const expectNumbers = async () => {
    for (const name of ['Позвонить 112', 'Позвонить в парк']) {
      await expect(button(page, name).last()).toBeInViewport({ ratio: 1 });
    }
  };
  await button(page, 'Экстренный вызов').click();
  await expect(button(page, 'Вызвать')).toBeInViewport({ ratio: 1 });
  await expectNumbers();
  await button(page, 'Отмена').click();

  await loseNextCall(park);
  await callForHelp(page);
  await expectNumbers();
  // Three seconds for the count and five of waiting for the stalled answer. The 15 s further down
  // make it 20 s of waiting, by which time the app must have given up.
  await page.clock.runFor(8000);
  await expect(text(page, '…')).toBeVisible();
  await expectNumbers();
  await page.clock.runFor(15_000);
  await page.clock.resume();
  await expect(text(page, 'Сигнал не отправлен')).toBeVisible();
  await expectNumbers();
  await button(page, 'Отправить ещё раз').click();
  await expect(text(page, 'Ждём, пока вызов примут')).toBeVisible();
  await expectNumbers();
});

test('what comes by itself leaves the button free, and waits until the call is over', async ({
  page,
  park,
}) => {
  await page.setViewportSize({ width: 360, height: 568 });
  // Version 41 is installed and the file below offers 42, so there is something to offer. Both are
  // set before the app opens.
  await installed(page, 41);
  await park.control('versionFile', { versionCode: 42, versionName: '1.4', notify: true });
  await openRider(page, park);
  const offer = text(page, 'Вышла новая версия 1.4');
  const alert = button(page, /: Байк готов$/);
  const news = sheet(page, 'Переезд');
  await expect(offer).toBeVisible();
  const { accountId } = await park.control('push', { phone: RIDER, route: 'chat' });
  await callAs(park, MANAGER, CHAT_PATHS.thread(accountId), { text: 'Байк готов' });
  await expect(alert).toBeVisible();
  // Tries two points 45 pixels apart, because a notice could cover just one side of the button. A
  // trial click checks that the point can be pressed and doesn't press it.
  for (const side of [0, 45]) {
    await button(page, 'Экстренный вызов').click({ position: { x: side, y: 23 }, trial: true });
  }

  await button(page, 'Экстренный вызов').click();
  await expect(offer).toBeHidden();
  await expect(alert).toBeHidden();
  const told = page.waitForResponse(`**${CONTENT_PATHS.live}?*`);
  await announceMove(park, 'Переезд');
  // The news has arrived in full while the question is open. That it stays hidden below is then
  // the app holding it back, not a slow answer.
  await (await told).finished();
  await page.getByRole('checkbox', { name: 'Да, мне нужна помощь' }).click();
  await button(page, 'Вызвать').click();
  await expect(text(page, 'Ждём, пока вызов примут')).toBeVisible();
  await expect(news).toBeHidden();
  await button(page, 'Закрыть').click();
  await expect(news).toBeVisible();
});

test('a rider who waits for help sees what staff write, with 112 free beneath it', async ({
  page,
  park,
}) => {
  await page.setViewportSize({ width: 360, height: 568 });
  await openRider(page, park);
  // `text` is the message here and hides the helper of that name.
  const hear = (text: string) =>
    park.control('chatMessages', { phone: RIDER, from: MANAGER, texts: [text] });
  const alert = (text: string) => button(page, `Ответ менеджера: ${text}`);

  await callForHelp(page);
  const told = page.waitForResponse(/me\/chat\?/);
  await hear('Едем');
  // The message has reached the phone, yet it must not show while the count stands at 3.
  await (await told).finished();
  await expect(alert('Едем')).toBeHidden();
  await page.clock.runFor(8000);
  await page.clock.resume();
  await expect(text(page, 'Ждём, пока вызов примут')).toBeVisible();

  const news = page.waitForResponse(`**${CONTENT_PATHS.live}?*`);
  await announceMove(park, 'Переезд');
  await (await news).finished();
  // Once the call is out, a message from staff may show, while the news that came just before
  // still may not.
  await hear('Не видим вас, где вы?');
  await expect(alert('Не видим вас, где вы?')).toBeVisible();
  // A trial click fails if the alert lies over the button, and it dials nothing.
  await button(page, 'Позвонить 112').click({ trial: true });
  await alert('Не видим вас, где вы?').click();
  await expect(page).toHaveURL(/\/chat$/);
  // Called without a body, this reads the rider's calls; the id is needed to close the call as the
  // manager.
  const { items } = (await callAs(park, RIDER, SOS_PATHS.mine)) as RiderSosPage;
  const closed = page.waitForResponse(`**${SOS_PATHS.mine}?*`);
  await callAs(park, MANAGER, SOS_PATHS.status(items[0]!.id), { status: 'false_alarm' });
  await (await closed).finished();
  await write(page, 'Под мостом');
  // The call is over, but the rider is in the chat and hasn't closed the page of the call, so the
  // news goes on waiting.
  await expect(sheet(page, 'Переезд')).toBeHidden();
  await button(page, 'Назад').click();
  await button(page, 'Закрыть').click();
  await expect(sheet(page, 'Переезд')).toBeVisible();
});

test('leaving ends a countdown, but a send that fails later comes after the rider', async ({
  page,
  park,
}) => {
  const sent = await openRider(page, park);
  await callForHelp(page);
  // Back is pressed at 3, before anything was sent, so the call has to end with its screen.
  await page.goBack();
  await expect(text(page, 'Отправляем сигнал')).toBeHidden();
  await page.clock.runFor(10_000);
  await page.clock.resume();
  expect(sent).toEqual([]);

  await loseNextCall(park);
  await callForHelp(page);
  // This time the count runs out first and the call leaves, so going back can no longer take it
  // back.
  await page.clock.runFor(8000);
  await expect.poll(() => sent).toHaveLength(1);
  await page.goBack();
  await expect(text(page, 'Отправляем сигнал')).toBeHidden();
  // Jumps over the wait for the answer. The failure must then come up by itself, although the
  // rider has left the screen.
  await page.clock.fastForward(15_000);
  await page.clock.resume();
  await expect(text(page, 'Сигнал не отправлен')).toBeVisible();
  await button(page, 'Закрыть').click();
  await expect(page).toHaveURL(/\/rent$/);
});

test('a call that fails is told over the map that the rider has opened since', async ({
  page,
  park,
}) => {
  const sent = await openRider(page, park);
  await openMap(page, park);
  await button(page, 'Закрыть карту').click();
  let lose = () => {};
  const lost = new Promise<void>((resolve) => {
    lose = resolve;
  });
  // The star at the end catches the reading with its query as well as the post. Both hang until
  // `lose` runs, which gives the test time to open the map in between.
  await page.route(`**${SOS_PATHS.mine}*`, (route) => lost.then(() => route.abort()));
  await callForHelp(page);
  await page.clock.runFor(8000);
  await page.clock.resume();
  await expect.poll(() => sent).toHaveLength(1);
  await page.goBack();
  await page.getByRole('button', { name: 'Открыть карту' }).click();
  await expect(button(page, 'Закрыть карту')).toBeVisible();

  lose();
  await expect(text(page, 'Сигнал не отправлен')).toBeVisible();
  // The failure must not lie beneath the map, so the map gives way to it.
  await expect(button(page, 'Закрыть карту')).toBeHidden();
  await button(page, 'Позвонить 112').click({ trial: true });
});

test('a sign-in that is lost during the call leaves the rider with 112', async ({ page, park }) => {
  const sent = await openRider(page, park);
  await callForHelp(page);
  await park.control('expireAccess');
  // With the token expired and its renewal refused, the app has no way left to send the call as
  // this rider.
  await page.route(`**/api${AUTH_PATHS.refresh}`, (route) =>
    route.fulfill({ status: 401, json: { error: 'unauthorized' } }),
  );
  await page.clock.runFor(3000);
  await page.clock.resume();

  await expect(page).toHaveURL(/\/welcome$/);
  const lost = page.getByRole('dialog', { name: 'Сигнал не отправлен' });
  await expect(button(page, 'Позвонить 112')).toBeVisible();
  // An array checks the number and the order of the buttons as well as their words.
  await expect(lost.getByRole('button')).toHaveText(['', 'Позвонить 112', 'Позвонить в парк']);
  // From here on this data can't be loaded, and the button for the park has to be there without
  // it.
  await page.route(`**/api${LOOK_PATHS.public}`, (route) => route.abort());
  // The notice outlives a reload as long as it is open. Once closed, it must not return with the
  // second reload below.
  await page.reload();
  await expect(button(page, 'Позвонить в парк')).toBeVisible();
  await button(lost, 'Закрыть').click();
  await expect(lost).toBeHidden();
  await page.reload();
  await expect(button(page, 'Войти')).toBeVisible();
  await expect(lost).toBeHidden();
  expect(sent).toHaveLength(1);
});

/** Ends the app after the call has left, and before any answer. */
async function endDuringCall(page: Page, park: Park) {
  const sent = await openRider(page, park);
  await park.control('fault', { method: 'POST', path: SOS_PATHS.mine, kind: 'stall' });
  await callForHelp(page);
  await page.clock.runFor(8000);
  // The page is closed only after the call is known to have left; any earlier, the app might end
  // during the count.
  await expect.poll(() => sent).toHaveLength(1);
  await page.clock.resume();
  // Opened in the same context, so the new page finds what the closed one had stored.
  const reopened = await page.context().newPage();
  await page.close();
  return reopened;
}

test('an app that ended during the call says once that it got lost', async ({ page, park }) => {
  const reopened = await endDuringCall(page, park);
  await reopened.goto('/');
  await expect(text(reopened, 'Сигнал не отправлен')).toBeVisible();
  await button(reopened, 'Закрыть').click();
  await expect(reopened).toHaveURL(/\/home$/);

  // Waits until the second start has asked for the rider's calls, so that a repeated notice would
  // have had its occasion to appear.
  const asked = reopened.waitForResponse(`**${SOS_PATHS.mine}?*`);
  await reopened.goto('/');
  await asked;
  await expect(button(reopened, 'Экстренный вызов')).toBeVisible();
  await expect(reopened).toHaveURL(/\/home$/);
});

test('an open call keeps its page through a restart and the end of the rent', async ({
  page,
  park,
}) => {
  const reopened = await endDuringCall(page, park);
  // Puts a call into the park on the rider's behalf, as if the stalled one had arrived after all.
  await callAs(park, RIDER, SOS_PATHS.mine, { geoStatus: 'error' });
  await reopened.goto('/');
  await expect(text(reopened, 'Ждём, пока вызов примут')).toBeVisible();
  await button(reopened, 'Закрыть').click();
  await expect(reopened).toHaveURL(/\/home$/);

  await reopened.route(`**/api${ME_PATHS.me}`, async (route) => {
    const response = await route.fetch();
    const me = (await response.json()) as object;
    const noRent = { bikeId: null, bikeTitle: null, rentEndsAt: null };
    // The nulls are spread last and win over the real rent; the rest of the profile stays as the
    // park sent it.
    await route.fulfill({ response, json: { ...me, ...noRent } });
  });
  await reopened.goto('/');
  await expect(text(reopened, 'Выбрать байк')).toBeVisible();
  // While a call is open the button leads back to it, without the question and without a second
  // call.
  await button(reopened, 'Экстренный вызов').click();
  await expect(text(reopened, 'Ждём, пока вызов примут')).toBeVisible();
});

for (const roles of ['known', 'forgotten']) {
  test(`a start that hangs has 112 within seconds, with the roles ${roles}`, async ({
    page,
    park,
  }) => {
    const reopened = await endDuringCall(page, park);
    // A handler that does nothing leaves the calls hanging, so the app doesn't even get an error
    // to act on.
    await reopened.route('**/api/**', () => {});
    if (roles === 'forgotten') {
      // Init scripts run before the app's own code, so the entry is gone by the time the app
      // starts.
      await reopened.addInitScript(() => localStorage.removeItem('tavo.lastRoles'));
    }
    await reopened.goto('/');
    const opened = await reopened.evaluate(() => performance.now());
    await expect(button(reopened, 'Позвонить 112')).toBeVisible();
    await expect(button(reopened, 'Позвонить в парк').last()).toBeVisible();
    // Both times are read in the page, and the limit of 7 s counts from the moment `goto`
    // returned.
    expect((await reopened.evaluate(() => performance.now())) - opened).toBeLessThan(7000);
  });
}

test("a colleague's step shows on the call that a technician has taken", async ({ page, park }) => {
  const { id } = (await callAs(park, RIDER, SOS_PATHS.mine, { geoStatus: 'error' })) as RiderSos;
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await openListening(page, park, TECHNICIAN, `/staff-sos/${id}`);
  await button(page, 'Принять').click();
  // Waits for the technician's own step to show before the manager acts, so that the two can't
  // cross.
  await expect(button(page, 'Едем')).toBeVisible();
  await callAs(park, MANAGER, SOS_PATHS.status(id), { status: 'false_alarm' });
  await expect(text(page, 'ложный вызов')).toBeVisible();
  await expect(page.getByRole('button', { name: /Едем|Решено/ })).toHaveCount(0);

  // This browser has no share sheet.
  await button(page, 'Поделиться местом').click();
  await expect(text(page, 'Данные вызова скопированы')).toBeVisible();
  // The dot doesn't match a line break, so the copied text needs `SOS · ` at its start and the
  // name at the start of the second line.
  expect(await page.evaluate(() => navigator.clipboard.readText())).toMatch(/^SOS · .*\nОрлов/);
});

test('a list that did not load asks again, and meanwhile never says that all is calm', async ({
  page,
  park,
}) => {
  await page.route(`**${SOS_PATHS.staff}`, (route) => route.fulfill({ status: 500, json: {} }));
  await openListening(page, park, TECHNICIAN, '/sos-calls');
  await expect(page.getByRole('alert')).toBeVisible();
  // An empty list and a failed one must not look alike, or staff could overlook an open call.
  await expect(page.getByText('Открытых SOS нет')).toBeHidden();

  // Nothing is reloaded or pressed after this, so the list has to come from the app asking again
  // by itself.
  await page.unrouteAll();
  await expect(text(page, 'едем к клиенту')).toBeVisible();
});
