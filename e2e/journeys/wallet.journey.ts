/*
 * Follows the rider's wallet when the network, the park or the map gives less than usual. Failing
 * routes stand for an outage, and the tests then check that the page admits what it doesn't know,
 * recovers without a reload and shows kept data with its real age. The last part opens the map
 * from a fixed position and compares it with the pickup point.
 */
import type { Page } from '@playwright/test';
import { ME_PATHS } from '@tavo/contract/me';
import { ORDER_PATHS } from '@tavo/contract/orders';
import { U5_BOOKING } from '@tavo/local-park/test-booking';
import { ru } from '@/i18n';
import { button, tab } from '../support/locators';
import { openMap } from '../support/map';
import { expect, test, travel, WEDNESDAY_MORNING } from '../support/park';
import { callAs, openListening, signedIn } from '../support/sign-in';

const ORLOV = '9130000002';
const BUYOUT = '9130000011';
const FINED = '9130000009';
const NEWCOMER = '9130001001';
const MINUTE = 60_000;

/**
 * Reads the history that the page keeps for use offline; null means nothing is kept.
 */
const kept = (page: Page) => page.evaluate(() => localStorage.getItem('tavo.offline.payments'));

test('a failed history comes by itself, and an unfolded row takes a new payment', async ({
  page,
  park,
}) => {
  await page.route(`**${ME_PATHS.payments}`, (route) => route.fulfill({ status: 500 }));
  await openListening(page, park, BUYOUT, '/wallet');
  await expect(page.getByText('Не удалось загрузить историю оплат.')).toBeVisible();
  // Lets handlers that are still running finish, then clears the way. The page isn't reloaded, so
  // the history has to come by its own retry.
  await page.unrouteAll({ behavior: 'wait' });

  await button(page, /Платежей: 11/).click();
  await park.control('payment', { phone: BUYOUT, rub: 1234 });
  // `\s` also matches the no-break space that can separate thousands and the currency sign.
  await expect(page.getByText(/^1\s234\s₽$/)).toBeVisible();
  await expect(button(page, /Свернуть/)).toBeVisible();
});

test('without the park nobody hears that he has no booking and owes nothing', async ({
  page,
  park,
}) => {
  await park.control('newRider', { phone: NEWCOMER, name: 'Смирнова Ольга' });
  await callAs(park, NEWCOMER, ORDER_PATHS.mine, U5_BOOKING);
  await signedIn(page, park, NEWCOMER);
  await page.goto('/home');
  // The booking must have been shown once before the outage, so the next visit has something it
  // could wrongly deny.
  await expect(button(page, /^ВАША БРОНЬ/)).toBeVisible();
  let isDown = true;
  // One route serves both states: it aborts while `isDown` is true and lets requests through
  // afterwards, so the link returns without touching the page.
  await page.route('**/api/**', (route) => (isDown ? route.abort() : route.fallback()));
  await page.goto('/home');
  await expect(page.getByText(ru.home.unknownHint)).toBeVisible();
  // The title for a rider without a bike would state as a fact what the page can't know now.
  await expect(page.getByText(ru.home.titleNoBikeTop)).toBeHidden();
  await tab(page, 'Кошелёк').click();
  await expect(page.getByText(ru.wallet.finesUnknown)).toBeVisible();

  isDown = false;
  await expect(page.getByText(ru.wallet.finesUnknown)).toBeHidden();
  await tab(page, 'Главная').click();
  await expect(button(page, /^ВАША БРОНЬ/)).toBeVisible();
});

test('a fine that is paid leaves the wallet', async ({ page, park }) => {
  await openListening(page, park, FINED, '/wallet');
  await button(page, 'Не сейчас').click();
  await expect(page.getByText(/К оплате: 2\s200/)).toBeVisible();
  await expect(page.getByText('Порвано сиденье')).toBeHidden();
  await park.control('payFines', { phone: FINED });
  // Paid from the park's side, so the fine has to leave the open page without a reload.
  await expect(page.getByText('Разбита фара')).toBeHidden();
  await expect(page.getByText('обещали оплатить до 15 марта')).toBeVisible();
});

test('without the server the kept history shows its true age, and only to its owner', async ({
  page,
  park,
  context,
}) => {
  const history = page.getByText('2 мар — 16 мар');
  await openListening(page, park, ORLOV, '/wallet');
  // Waits until the history is stored; leaving earlier would give the offline visits nothing to
  // show.
  await expect.poll(() => kept(page)).toBeTruthy();

  // An answer still under way would be kept with the later time.
  await page.goto('about:blank');
  await page.route('**/api/**', (route) => route.abort());
  // Visits at 10:30 and 11:00 must both name 10:00. The second one shows that a visit without an
  // answer doesn't renew the time of the kept data.
  for (const minutes of [30, 60]) {
    await travel(park, context, WEDNESDAY_MORNING + minutes * MINUTE);
    await page.goto('/wallet');
    await expect(history).toBeVisible();
    await expect(page.getByLabel('Нет связи · данные на 10:00')).toBeVisible();
  }
  expect(JSON.parse((await kept(page)) ?? '').savedAt).toBeLessThan(WEDNESDAY_MORNING + MINUTE);

  // The way to the server has to be open again, because the page must hear that the session is
  // revoked before it drops the kept history.
  await page.unroute('**/api/**');
  await park.control('revoke', { phone: ORLOV });
  await page.reload();
  await expect(button(page, 'Войти')).toBeVisible();
  await expect.poll(() => kept(page)).toBeNull();
});

test('without a key the scheme is a picture, and no map code comes', async ({ page, park }) => {
  // Collects addresses from before the page opens, so code fetched during the first load would be
  // found as well.
  const fetched: string[] = [];
  page.on('request', (request) => fetched.push(request.url()));
  await openListening(page, park, ORLOV, '/wallet');
  await button(page, 'Наличными').click();
  await page.getByRole('img', { name: /^Схема проезда/ }).click();
  await expect(button(page, /^Открыть карту/)).toHaveCount(0);
  expect(fetched.filter((url) => url.includes('map-view'))).toEqual([]);
});

test.describe('with a key for the tiles', () => {
  test('the map shows the rider and the pickup point, and the way between them', async ({
    page,
    park,
    context,
  }) => {
    await context.grantPermissions(['geolocation']);
    await context.setGeolocation({ latitude: 55.04, longitude: 82.92, accuracy: 150 });
    // Set on the context and not on the page, because the route link opens a popup, which is a
    // page of its own.
    await context.route('https://yandex.ru/**', (route) => route.fulfill({ body: '' }));
    // The wait has to start before the map opens, or the first tile could be missed.
    const tile = page.waitForResponse(/\/v1\/tiles\/.*apikey=key/);
    await signedIn(page, park, ORLOV);
    await openMap(page, park);
    expect((await tile).ok()).toBe(true);
    // The points differ by 0.01 degrees of latitude on one longitude; a degree is about 111 km, so
    // that is roughly 1.1 km.
    await expect(page.getByText('До пункта примерно 1,1 км')).toBeVisible();

    const [rider, pickup] = [page.getByText('Вы здесь'), page.getByText(/^ТАВО · /)];
    await expect(rider).toBeInViewport({ ratio: 1 });
    await expect(pickup).toBeInViewport({ ratio: 1 });
    await expect(page.getByRole('img', { name: 'Вы здесь' })).toBeVisible();
    await expect(button(page, 'Map marker')).toHaveCount(0);
    // The rider is north of the pickup point and so higher on the screen, where `y` is smaller.
    // The margin of 100 pixels also rules out a map zoomed so far out that the two nearly meet.
    expect((await rider.boundingBox())!.y).toBeLessThan((await pickup.boundingBox())!.y - 100);

    const route = page.waitForEvent('popup');
    await page.getByRole('link', { name: 'Маршрут в Яндекс Картах' }).click();
    await expect(await route).toHaveURL(/rtext=55.04000,82.92000~55.03000,82.92000&rtt=pd$/);
    await button(page, 'Закрыть карту').click();
    await expect(rider).toBeHidden();
  });

  test('a refused position is explained', async ({ page, park, context }) => {
    // An empty list grants nothing, so the request for a position is refused.
    await context.grantPermissions([]);
    await signedIn(page, park, ORLOV);
    await openMap(page, park);
    await expect(page.getByText('Доступ к геопозиции запрещён')).toBeVisible();
    await expect(button(page, 'Попробовать снова')).toBeVisible();
    await expect(page.getByRole('link', { name: 'Открыть в Яндекс Картах' })).toBeVisible();
  });
});
