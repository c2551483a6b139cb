/*
 * Drives the app in a browser through the life of a sign-in: the start, the renewal of the token,
 * starts on a dead or hanging network, and the sign-out. Tests with a signed-in person call
 * `signedIn` before the first `goto`, so that the app finds the sign-in when it starts. They steer
 * the server side with `park.control` and the network with `page.route`, and judge by the screen,
 * by localStorage and by the calls counted. Routes and waits for a call come before the step that
 * sets the call off, since Playwright reports nothing that has already passed.
 */
import type { Page, Route } from '@playwright/test';
import { AUTH_PATHS } from '@tavo/contract/auth';
import { ME_PATHS } from '@tavo/contract/me';
import { ru } from '@/i18n';
import { turnTo } from '../support/foreground';
import { holdAnswers } from '../support/hold-answers';
import { tab } from '../support/locators';
import { expect, test, travel, WEDNESDAY_MORNING } from '../support/park';
import { signedIn } from '../support/sign-in';

const RIDER = '9130000002';
const MANAGER = '9130000004';
const MINUTE = 60_000;

const welcome = (page: Page) => page.getByRole('button', { name: 'Войти' });

/** Counts the calls of a path from now on. */
function countCalls(page: Page, path: string) {
  // The array is handed out while still empty and the listener goes on filling it, so a test can
  // look at the same array before and after a step.
  const calls: string[] = [];
  page.on('request', (request) => {
    // Compares the whole path without its query: `/api/me?x=1` counts for `/me`, `/api/me/orders`
    // does not.
    if (new URL(request.url()).pathname === `/api${path}`) calls.push(request.method());
  });
  return calls;
}

/**
 * The function runs in the browser, where the test's variables don't exist, so the key goes along
 * as an argument. A missing key gives null.
 */
const stored = (page: Page, key: string) =>
  page.evaluate((name) => localStorage.getItem(name), key);

test('a newcomer is welcomed', async ({ page }) => {
  await page.goto('/');
  await expect(welcome(page)).toBeVisible();
  await expect(page).toHaveURL(/\/welcome$/);
});

test('a reload stays signed in', async ({ page, park }) => {
  await signedIn(page, park, RIDER);
  await page.goto('/');
  await expect(tab(page, 'Главная')).toBeVisible();
  await page.reload();
  await expect(tab(page, 'Главная')).toBeVisible();
});

for (const { who, phone, screen, lists } of [
  {
    who: 'a manager',
    phone: MANAGER,
    screen: '/orders',
    lists: ['/admin/orders', '/admin/sos', '/admin/tickets'],
  },
  {
    who: 'a rider',
    phone: RIDER,
    screen: '/catalog',
    lists: ['/me', '/me/orders', '/me/waitlist', '/catalog/availability', '/content'],
  },
]) {
  test(`the lists of ${who} share one refresh of an expired token`, async ({ page, park }) => {
    /** Each list has been answered, with a token other than this one. */
    const listsLoaded = (butWith?: string) =>
      Promise.all(
        lists.map((path) =>
          page.waitForResponse(
            (answer) =>
              new URL(answer.url()).pathname === `/api${path}` &&
              answer.ok() &&
              answer.request().headers().authorization !== butWith,
          ),
        ),
      );
    const refreshes = countCalls(page, AUTH_PATHS.refresh);
    await signedIn(page, park, phone);
    // Set up before `goto`, or fast answers would be missed. Without an argument `butWith` is
    // undefined, so any call with an authorization header counts once it is answered well.
    const firstLoad = listsLoaded();
    const stream = page.waitForResponse(/api\/(me|admin)\/events/);
    await page.goto(screen);
    await firstLoad;
    // The request of the event stream shows which token the first load used; the second load
    // counts only answers to calls with another one.
    const { authorization: expired } = (await stream).request().headers();
    expect(refreshes).toHaveLength(1);

    await park.control('expireAccess');
    const secondLoad = listsLoaded(expired);
    for (const name of ['ready', 'content.changed']) await park.control('event', { name });
    await secondLoad;
    // The start took one refresh, so the total goes from 1 to 2, although for the rider five lists
    // are loaded again.
    expect(refreshes).toHaveLength(2);
    await expect(page).toHaveURL(new RegExp(`${screen}$`));
    await expect(page.getByText(/пошло не так|Нет связи/)).toBeHidden();
  });
}

test('a sign-in that the park has ended leaves nothing of the rider behind', async ({
  page,
  park,
}) => {
  await signedIn(page, park, RIDER);
  await page.goto('/');
  await expect(tab(page, 'Главная')).toBeVisible();
  // The kept copy has to exist first; otherwise its absence at the end would prove nothing.
  await expect.poll(() => stored(page, 'tavo.offline.profile')).toBeTruthy();
  const riderCode = await stored(page, 'tavo.offline.owner');

  // Ended before the event is sent, so that whatever the app asks because of the event already
  // meets the ended sign-in.
  await park.control('revoke', { phone: RIDER });
  await park.control('event', { phone: RIDER, name: 'rider.updated' });
  await expect(welcome(page)).toBeVisible();
  await expect(page).toHaveURL(/\/welcome$/);
  await expect.poll(() => stored(page, 'tavo.refreshToken')).toBeNull();
  // Searches the names as well as the values of all that is stored, so a key with the rider's code
  // in it fails the test too.
  await expect
    .poll(() => page.evaluate(() => JSON.stringify(localStorage)))
    .not.toContain(riderCode);
});

test('without the server the app shows what it kept, and how old it is', async ({
  page,
  park,
  context,
}) => {
  await signedIn(page, park, RIDER);
  await page.goto('/');
  await expect(tab(page, 'Главная')).toBeVisible();
  await expect.poll(() => stored(page, 'tavo.offline.profile')).toBeTruthy();

  // Closed first: an answer that is still on its way would be kept with the later time.
  await page.goto('about:blank');
  // Exact, because `данные на 10:00` is also the tail of the longer label, and the two states must
  // be told apart.
  const notice = (label: string) => page.getByLabel(label, { exact: true });
  const isOffline = notice('Нет связи · данные на 10:00');
  const isOld = notice('данные на 10:00');
  const loginPage = { contentType: 'text/html', body: '<!doctype html><h1>Войдите в сеть</h1>' };
  // Each row holds the minutes since the morning, the way the calls fail, and the notice expected.
  // A login page with status 200 and a 401 in plain text both count as no connection and must not
  // sign the rider out; a 502 only makes the data old.
  for (const [minutes, answer, told] of [
    [10, (route: Route) => route.fulfill(loginPage), isOffline],
    [15, (route: Route) => route.fulfill({ status: 502 }), isOld],
    [20, (route: Route) => route.fulfill({ status: 401, body: 'Unauthorized' }), isOffline],
    [25, (route: Route) => route.abort(), isOffline],
  ] as const) {
    // The routes pile up from round to round. Playwright tries the newest first, so each round
    // gets its own answer.
    await page.route('**/api/**', answer);
    // Counted from the morning, not from the last round: 10, 15, 20 and 25 minutes, while the
    // notice keeps saying 10:00.
    await travel(park, context, WEDNESDAY_MORNING + minutes * MINUTE);
    await page.goto('/');
    await expect(tab(page, 'Главная')).toBeVisible();
    await expect(told).toBeVisible();
  }

  // That the park is there brings no data.
  let breakOff = () => {};
  const isBroken = new Promise<void>((resolve) => (breakOff = resolve));
  // Calls hang until `breakOff` runs and then fail. The health route is added after this one and
  // so wins for its path: the park can be reached, yet no data comes.
  await page.route('**/api/**', (route) => isBroken.then(() => route.abort()));
  await page.route('**/api/health', (route) => route.fulfill({ json: { ok: true } }));
  await page.clock.fastForward(15_000);
  await expect(isOffline).toBeHidden();
  breakOff();
  await expect(isOld).toBeVisible();

  const freshProfile = page.waitForResponse(`**/api${ME_PATHS.me}`);
  await page.unrouteAll();
  await page.clock.fastForward(15_000);
  await freshProfile;
  await expect(page.getByLabel(/Нет связи|данные на/)).toBeHidden();
});

test('on a network that hangs a start goes on with what it kept', async ({ page, park }) => {
  await signedIn(page, park, RIDER);
  await page.goto('/');
  await expect.poll(() => stored(page, 'tavo.offline.profile')).toBeTruthy();
  await page.goto('about:blank');

  const profiles = countCalls(page, ME_PATHS.me);
  const answerRenewal = await holdAnswers(page, `**/api${AUTH_PATHS.refresh}`);
  await page.goto('/');
  await expect(tab(page, 'Главная')).toBeVisible();
  // The tab came from the kept copy: the profile isn't asked for until the renewal has been
  // answered.
  expect(profiles).toEqual([]);
  await answerRenewal();
  await expect.poll(() => profiles).not.toEqual([]);
  await expect(tab(page, 'Главная')).toBeVisible();
});

test('lost answers to a renewal throw nobody out', async ({ page, park }) => {
  await signedIn(page, park, RIDER);
  let isLossy = true;
  let lost = 0;
  await page.route(`**/api${AUTH_PATHS.refresh}`, async (route) => {
    // The renewal does reach the park and is answered there; only the answer gets lost, so the two
    // sides may differ on what happened.
    const response = await route.fetch();
    if (!isLossy) return route.fulfill({ response });
    lost += 1;
    return route.abort();
  });
  for (const path of ['/', '/wallet']) {
    await page.goto(path);
    // At least two lost answers for each start, so the app has repeated the renewal by itself. The
    // count goes back to 0 for the second path.
    await expect.poll(() => lost).toBeGreaterThan(1);
    lost = 0;
  }
  isLossy = false;
  await expect(tab(page, 'Главная')).toBeVisible();
});

test('a first start without the server goes on by itself', async ({ page, park }) => {
  await signedIn(page, park, RIDER);
  await page.route('**/api/**', (route) => route.abort());
  await page.goto('/');
  await expect(page.getByText(ru.errors.network)).toBeVisible();
  await page.unroute('**/api/**');
  await expect(tab(page, 'Главная')).toBeVisible();
});

for (const [phone, home, path, content] of [
  [MANAGER, 'Брони', '/orders', 'Брони'],
  [RIDER, 'Главная', '/wallet', 'Платежей: 1'],
  [RIDER, 'Главная', '/profile-settings/privacy', 'Настроить публичную карту'],
] as const) {
  test(`${path}, first opened without the server, fills by itself`, async ({ page, park }) => {
    await signedIn(page, park, phone);
    await page.goto('/');
    await expect(tab(page, home)).toBeVisible();
    if (phone === RIDER) await expect.poll(() => stored(page, 'tavo.offline.profile')).toBeTruthy();

    await page.goto('about:blank');
    await page.route('**/api/**', (route) => route.abort());
    await page.goto(path);
    const failure = page.getByText(ru.errors.network);
    await expect(failure).toBeVisible();
    await page.unroute('**/api/**');
    await expect(failure).toBeHidden();
    // The words can stand on the screen more than once, and a locator with several matches would
    // fail; for the manager they also name the tab.
    await expect(page.getByText(content).first()).toBeVisible();
  });
}

// One case on each side of the limit: after 1 minute the app returns to the screen it was left on,
// after 4 it begins at home.
for (const { minutes, path } of [
  { minutes: 1, path: '/wallet' },
  { minutes: 4, path: '/home' },
]) {
  test(`${minutes} min after the system closed it on /wallet, the app opens ${path}`, async ({
    page,
    park,
    context,
  }) => {
    await signedIn(page, park, RIDER);
    await page.goto('/wallet');
    await expect(tab(page, 'Кошелёк')).toBeVisible();
    await turnTo(page, 'hidden');
    // Only the page is closed. Its context lives on, so the new page finds the same localStorage.
    await page.close();

    await travel(park, context, WEDNESDAY_MORNING + minutes * MINUTE);
    const reopened = await context.newPage();
    await reopened.goto('/');
    await expect(tab(reopened, 'Главная')).toBeVisible();
    await expect(reopened).toHaveURL(new RegExp(`${path}$`));
  });
}

test('a sign-out in the middle of calls reaches the park once and closes the way back', async ({
  page,
  park,
}) => {
  await signedIn(page, park, RIDER);
  await page.goto('/');
  await tab(page, 'Профиль').click();
  await expect(page).toHaveURL(/\/profile$/);

  await park.control('fault', { method: 'GET', path: ME_PATHS.me, kind: 'stall' });
  const profileCall = page.waitForRequest(`**/api${ME_PATHS.me}`);
  await park.control('event', { phone: RIDER, name: 'rider.updated' });
  // With its answer stalled, this call is still open when the rider signs out.
  await profileCall;

  const logouts = countCalls(page, AUTH_PATHS.logout);
  await page.getByRole('button', { name: 'Выйти из аккаунта' }).click();
  await expect(welcome(page)).toBeVisible();
  await page.goBack();
  await expect(welcome(page)).toBeVisible();
  await expect(tab(page, 'Главная')).toBeHidden();
  // Counted at the very end, so a second logout set off by going back would show too.
  expect(logouts).toHaveLength(1);
});

test('a sign-out that the app’s end cuts short holds, and the park hears of it', async ({
  page,
  park,
}) => {
  await signedIn(page, park, MANAGER);
  await page.goto('/more');
  await park.control('fault', { method: 'POST', path: AUTH_PATHS.logout, kind: 'stall' });

  const leave = page.getByRole('button', { name: 'Выйти' });
  const unanswered = page.waitForRequest(`**/api${AUTH_PATHS.logout}`);
  await leave.click();
  await expect(leave).toHaveAttribute('aria-busy', 'true');
  const told = (await unanswered).postDataJSON();

  const repeated = page.waitForResponse(`**/api${AUTH_PATHS.logout}`);
  // Loading the app anew cuts off the page that still waits for its logout; the new start has to
  // send the same body again.
  await page.goto('/');
  await expect(welcome(page)).toBeVisible();
  expect((await repeated).request().postDataJSON()).toEqual(told);
  await expect.poll(() => stored(page, 'tavo.owedLogouts')).toBeNull();
});

test('the back button on the home tab asks before it leaves the app', async ({ page, park }) => {
  await signedIn(page, park, RIDER);
  await page.goto('/');
  await expect(page.getByText('Сезон открыт')).toBeVisible();
  // The tab begins to listen for the back button a moment after it is drawn.
  await expect(async () => {
    await page.keyboard.press('Escape');
    await expect(page.getByText('Нажмите «Назад» ещё раз, чтобы выйти')).toBeVisible({
      timeout: 500,
    });
  }).toPass({ timeout: 10_000 });
});
