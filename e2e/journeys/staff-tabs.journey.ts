/*
 * Checks in a browser where staff land after signing in, which tabs they get, and how the badge on
 * the SOS tab follows calls for help. Each test signs in through the park fixture before it opens
 * an address, then reads the result from the tab bar or the URL. Calls for help go in as the rider
 * without a second browser page, so a badge change has to reach the staff page by itself. The last
 * two tests cover the border with the rider's side, from both directions.
 */
import type { Page } from '@playwright/test';
import { SOS_PATHS } from '@tavo/contract/sos';
import { expect, test } from '../support/park';
import { callAs, signedIn } from '../support/sign-in';

const RIDER = '9130000002';
const TECHNICIAN = '9130000003';
const MANAGER = '9130000004';
const VIEWING_MANAGER = '9130000006';

const tabs = (page: Page) => page.getByRole('tab');
/**
 * Matches only text made of digits with an optional plus, such as "2" or "99+", so the tab's own
 * label is never taken for the badge.
 */
const badge = (page: Page, name: string) => page.getByRole('tab', { name }).getByText(/^\d+\+?$/);
const callForHelp = (park: Parameters<typeof callAs>[0]) =>
  callAs(park, RIDER, SOS_PATHS.mine, { geoStatus: 'denied' });

for (const { who, phone, home, names } of [
  {
    who: 'a technician',
    phone: TECHNICIAN,
    home: '/sos-calls',
    names: ['SOS', 'Мастерская', 'Детали', 'Статистика'],
  },
  {
    who: 'a manager',
    phone: MANAGER,
    home: '/orders',
    names: ['Брони', 'SOS', 'Мастерская', 'Клиенты', 'Ещё'],
  },
]) {
  test(`${who} starts on ${home}`, async ({ page, park }) => {
    await signedIn(page, park, phone);
    await page.goto('/');
    await expect(page).toHaveURL(new RegExp(`${home}$`));
    // The count rules out extra tabs, which the loop over the names would not notice.
    await expect(tabs(page)).toHaveCount(names.length);
    for (const name of names) await expect(page.getByRole('tab', { name })).toBeVisible();
  });
}

test('a link to the tickets opens them in the workshop', async ({ page, park }) => {
  await signedIn(page, park, MANAGER);
  await page.goto('/tickets?status=new');
  await expect(page).toHaveURL(/\/workshop\?dir=tickets&status=new$/);
  await expect(page.getByRole('radio', { name: 'Новые' })).toBeInViewport();
});

test('a reload opens the same staff tab', async ({ page, park }) => {
  await signedIn(page, park, MANAGER);
  await page.goto('/more');
  // The first pass checks the tab after a direct opening, the second after a reload.
  for (let visit = 0; visit < 2; visit += 1) {
    await expect(page.getByRole('tab', { name: 'Ещё', selected: true })).toBeVisible();
    await expect(page).toHaveURL(/\/more$/);
    await page.reload();
  }
});

test('a call for help raises the badge, also one made while the stream was cut', async ({
  page,
  park,
}) => {
  await signedIn(page, park, MANAGER);
  await page.goto('/');
  // Wait for the tab first: toBeHidden also passes when nothing is rendered yet, so on its own it
  // would prove nothing about the badge.
  await expect(page.getByRole('tab', { name: 'SOS' })).toBeVisible();
  await expect(badge(page, 'SOS')).toBeHidden();

  await callForHelp(park);
  await expect(badge(page, 'SOS')).toHaveText('1');

  // The first call has already been counted, so reaching 2 shows that the page catches up after
  // losing its stream.
  await park.control('cutStreams');
  await callForHelp(park);
  await expect(badge(page, 'SOS')).toHaveText('2');
});

test('a call for help raises the badge though its first load fails', async ({ page, park }) => {
  await signedIn(page, park, MANAGER);
  // Start waiting before the navigation, or the response could arrive unnoticed. Awaiting it
  // before the call for help means the stream has been answered by then.
  const stream = page.waitForResponse('**/admin/events');
  await page.goto('/more');
  await stream;
  await callForHelp(park);
  await expect(badge(page, 'SOS')).toHaveText('1');

  // Set only once the badge shows 1, so that the 503 hits the load caused by the second call and
  // not the earlier one.
  await park.control('fault', { method: 'GET', path: SOS_PATHS.staff, kind: 'error', status: 503 });
  await callForHelp(park);
  await expect(badge(page, 'SOS')).toHaveText('2');
});

test('a rider finds no way into the staff screens', async ({ page, park }) => {
  const staffCalls: string[] = [];
  // Listens from before the sign-in, so the empty list at the end covers all three visits: the
  // rider is sent home without one request for staff data.
  page.on('request', (request) => {
    if (request.url().includes('/api/admin/')) staffCalls.push(request.url());
  });
  await signedIn(page, park, RIDER);
  for (const path of ['/staff-client/1', '/orders', '/support-faq-edit']) {
    await page.goto(path);
    await expect(page).toHaveURL(/\/home$/);
  }
  expect(staffCalls).toEqual([]);
});

test('staff without a rider card get back from the rider view to their panel', async ({
  page,
  park,
}) => {
  await signedIn(page, park, VIEWING_MANAGER);
  await page.goto('/');
  await expect(page.getByText(/^Карточка сотрудника ещё не пришла/)).toBeVisible();
  await page.getByRole('button', { name: 'Режим клиента — вернуться в панель' }).click();
  await expect(page).toHaveURL(/\/orders$/);
  await expect(page.getByRole('tab', { name: 'Брони' })).toBeVisible();
});
