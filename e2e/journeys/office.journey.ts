/*
 * Drives the staff screens in a browser: the bell and its feed, the tiles with their figures, the
 * journal, the branches and the views of lower roles. A test signs a member in by phone number,
 * usually opens /more, reads figures with `figure`, acts, and then reads them again or counts the
 * rows behind a tile. `callAs` acts as any member without the page, so a change can come from
 * someone else while the screen is open. Most figures are read first and compared afterwards, so
 * that the tests do not depend on the exact seed.
 */
import type { Page } from '@playwright/test';
import { DEPOSITS_PATHS } from '@tavo/contract/deposits';
import { FINANCE_PATHS } from '@tavo/contract/finance';
import { ORDER_PATHS } from '@tavo/contract/orders';
import { ADMIN_PATHS } from '@tavo/contract/staff';
import { STAFF_FEED_PATHS } from '@tavo/contract/staff-feed';
import { U5_BOOKING } from '@tavo/local-park/test-booking';
import { button, sheet, tile } from '../support/locators';
import { expect, type Park, test } from '../support/park';
import { callAs, signedIn } from '../support/sign-in';

const RIDER = '9130001001';
const TECHNICIAN = '9130000003';
const MANAGER = '9130000004';
const OWNER = '9130000005';
const PROFIT = 'Чистая прибыль за всё время';

/**
 * `parseInt` takes the leading digits and stops at the first other character, so "12" followed by
 * a label gives 12, while "7 500" would give 7 and a text without a leading number gives NaN. It
 * reads once, so a figure that is still loading or about to change needs `expect.poll` around it.
 */
const figure = async (page: Page, label: string) => parseInt(await tile(page, label).innerText());
/**
 * The same step is used in the manager's view and in the technician's, so the pattern accepts
 * either name of the tab.
 */
const toMore = (page: Page) => page.getByRole('tab', { name: /Ещё|Статистика/ }).click();

/**
 * The rider has to exist before a call can be made in her name, hence the order of the two steps.
 * The id returned lets a test check that a link led to this very order.
 */
async function book(park: Park): Promise<string> {
  await park.control('newRider', { phone: RIDER, name: 'Смирнова Ольга' });
  return (await callAs(park, RIDER, ORDER_PATHS.mine, U5_BOOKING)).id;
}

test('a booking rings the bell, and each member reads for himself', async ({ page, park }) => {
  // Asks the server and not the page, so the counts of two members can be compared while only one
  // of them has a screen open.
  const unread = async (phone: string) => (await callAs(park, phone, STAFF_FEED_PATHS.feed)).unread;
  await signedIn(page, park, MANAGER);
  await page.goto('/more');
  // Both starting values must be taken before the booking, or there would be nothing to measure
  // the rise against.
  const [news, orders] = [await unread(MANAGER), await figure(page, 'Новые брони')];
  await expect(button(page, `Уведомления: новых ${news}`)).toBeVisible();

  const id = await book(park);
  const [risen, owners] = [await unread(MANAGER), await unread(OWNER)];
  // Not `news + 1`, because `book` also creates a rider, and a new rider can be news of her own.
  expect(risen).toBeGreaterThan(news);
  await expect.poll(() => figure(page, 'Новые брони')).toBe(orders + 1);
  await button(page, `Уведомления: новых ${risen}`).click();
  await page.getByText(/^Смирнова Ольга: /).click();
  await expect(page).toHaveURL(new RegExp(`/staff-order/${id}$`));
  // Opening one notice marks just that one as read: a count of 5 becomes 4. The mark reaches the
  // server after the click, so the count is polled.
  await expect.poll(() => unread(MANAGER)).toBe(risen - 1);
  // The owner's count has to stay as it was, since a read mark belongs to one member and not to
  // the notice.
  expect(await unread(OWNER)).toBe(owners);

  await page.goBack();
  // Without `times` the fault spoils a single request: the first press below fails and the same
  // press repeated succeeds.
  await park.control('fault', { method: 'POST', path: STAFF_FEED_PATHS.read, kind: 'error' });
  await button(page, /Прочитать все/).click();
  await expect(page.getByText('Не удалось отметить прочитанным')).toBeVisible();
  await button(page, /Прочитать все/).click();
  await button(page, 'Только непрочитанные').click();
  await expect(page.getByText('Непрочитанных уведомлений нет')).toBeVisible();
  await button(page, 'Закрыть').click();
  // The anchors matter: a bell that still had a count would be named "Уведомления: новых …" and
  // would not match.
  await expect(button(page, /^Уведомления$/)).toBeVisible();
});

test('each tile leads to a list as long as its figure', async ({ page, park }) => {
  await signedIn(page, park, MANAGER);
  await page.goto('/more');

  const free = await figure(page, 'Свободные байки');
  await tile(page, 'Свободные байки').click();
  await expect(sheet(page, 'Парк').getByRole('article')).toHaveCount(free);
  // An open sheet lies over the tiles, so it has to be gone before the next one is pressed.
  await sheet(page, 'Парк').getByText('Закрыть').click();
  await expect(sheet(page, 'Парк')).toBeHidden();

  const newcomers = await figure(page, 'Новые за неделю');
  await tile(page, 'Новые за неделю').click();
  const rows = sheet(page, 'Новые за неделю').getByText(/^в приложении с/);
  await expect(rows).toHaveCount(newcomers);
  await rows.first().click();
  // The client's card opens while the list's sheet is still there, and both are dialogs, so the
  // card is told apart by a text of its own. It is closed first, then the sheet beneath it.
  const card = page.getByRole('dialog').filter({ hasText: 'Личный номер' });
  await card.getByRole('button', { name: 'Закрыть' }).last().click();
  await expect(card).toBeHidden();
  await sheet(page, 'Новые за неделю').getByRole('button', { name: 'Закрыть' }).last().click();
  await expect(rows).toHaveCount(0);

  const overdue = await figure(page, 'Просрочка');
  await tile(page, 'Просрочка').click();
  await expect(page).toHaveURL(/\/clients$/);
  await expect(page.getByText('просрочка', { exact: true })).toHaveCount(overdue);

  await toMore(page);
  const taken = await figure(page, 'Брони в работе');
  await tile(page, 'Брони в работе').click();
  await expect(page.getByRole('radio', { name: 'В работе', checked: true })).toBeVisible();
  await expect(page.getByRole('article')).toHaveCount(taken);
});

test('a figure that no event told of is right on the return to it', async ({ page, park }) => {
  // The list needs at least one unverified client, as the first one is verified further down.
  const { items } = await callAs(park, OWNER, `${ADMIN_PATHS.clients}?tab=unverified`);
  await signedIn(page, park, MANAGER);
  await page.goto('/more');
  const waiting = await figure(page, 'Ждут подтверждения');
  // The page must leave the tiles before the client is verified, because the test is about the
  // figure being read anew on the return.
  await page.getByRole('tab', { name: 'Клиенты' }).click();
  await callAs(park, OWNER, ADMIN_PATHS.riderActions(items[0].riderId), { action: 'verify' });
  await toMore(page);
  await expect.poll(() => figure(page, 'Ждут подтверждения')).toBe(waiting - 1);
});

test('the tiles of the workshop and of SOS, and a deposit, lead on', async ({ page, park }) => {
  await signedIn(page, park, MANAGER);
  await page.goto('/more');

  const pending = await figure(page, 'Записи без ответа');
  await tile(page, 'Записи без ответа').click();
  await expect(page).toHaveURL(/\/workshop\?.*booking=pending/);
  // Only articles that await an answer are counted, so the number must equal the tile's even if
  // the list holds other records.
  await expect(page.getByRole('article').filter({ hasText: /ждёт подтверждения/i })).toHaveCount(
    pending,
  );

  await toMore(page);
  await tile(page, 'Новые вызовы SOS').click();
  await expect(page).toHaveURL(/\/sos-calls\?status=new$/);

  await toMore(page);
  await tile(page, 'Единиц в ремонте').click();
  await expect(page).toHaveURL(/\/staff-workshop-list\?kind=inRepair$/);

  await button(page, 'Назад').click();
  await tile(page, 'Касса залогов').click();
  await button(page, 'Волкова Алина Романовна').click();
  await expect(page.getByRole('heading', { name: 'Волкова Алина Романовна' })).toBeVisible();
});

test('a profit that failed to load comes by itself', async ({ page, park }) => {
  // Set before the page opens, so that the first load meets it. Nothing below reloads or presses
  // anything: the sum can appear only if the app asks again by itself.
  await park.control('fault', { method: 'GET', path: FINANCE_PATHS.netProfit, kind: 'error' });
  await signedIn(page, park, OWNER);
  await page.goto('/more');
  await expect(tile(page, PROFIT)).toContainText('₽');
});

test('a branch has figures of its own, and never those of another', async ({ page, park }) => {
  async function choose(branch: string) {
    await button(page, /^Филиал: /).click();
    await sheet(page, 'Филиал').getByRole('button', { name: branch }).click();
    // Waiting for the sheet to go makes sure that the next step meets the page and not the sheet.
    await expect(sheet(page, 'Филиал')).toBeHidden();
  }
  await signedIn(page, park, OWNER);
  await page.goto('/more');
  await expect(tile(page, PROFIT)).toContainText('платежи минус расходы');

  await choose('Филиал Север');
  // The choice of branch has to outlive a reload. Afterwards the profit is explained by the
  // branch's income, no longer by payments minus expenses.
  await page.reload();
  await expect(tile(page, PROFIT)).toContainText('доходы филиала');
  // Polled because the tile may have no number yet right after the reload, which `figure` would
  // turn into NaN.
  await expect.poll(() => figure(page, 'Байки в аренде')).toBe(4);
  await tile(page, 'Байки в аренде').click();
  await expect(sheet(page, 'Парк').getByRole('article')).toHaveCount(4);
  await sheet(page, 'Парк').getByText('Закрыть').click();

  for (const path of [FINANCE_PATHS.netProfit, DEPOSITS_PATHS.deposits, ADMIN_PATHS.metrics]) {
    // One failure would be healed by a repeated request, as the profit test shows, so nine are
    // ordered for each path. They must be in place before the switch of branch sends its requests.
    await park.control('fault', { method: 'GET', path, kind: 'error', times: 9 });
  }
  await choose('Центр');
  await expect(page.getByText('CRM не отвечает')).toHaveCount(2);
  await expect(page.getByRole('alert')).toBeVisible();
  // With no answer for the new branch, a sum left on the screen could only be the former branch's.
  await expect(page.getByText('₽')).toHaveCount(0);
});

test('the journal tells of an issue and opens its order', async ({ page, park }) => {
  const id = await book(park);
  // The order passes through the statuses one after another, and the second change is the one that
  // the journal's newest entry describes below.
  for (const status of ['in_progress', 'done'])
    await callAs(park, MANAGER, ORDER_PATHS.status(id), { status });
  await signedIn(page, park, OWNER);
  await page.goto('/more');
  await button(page, 'Весь журнал').click();
  const entries = page.getByRole('dialog').getByRole('button', { name: /подробности события$/ });
  await expect(entries).toHaveCount(50);
  await button(page, 'Показать ещё').click();
  // `nth` counts from zero, so 50 is the 51st entry, which the first page of 50 cannot contain.
  await expect(entries.nth(50)).toBeAttached();

  await entries.first().click();
  // The words run together because the text is read without the gaps of the layout: "Было" with "в
  // работе", then "Стало" with "байк выдан".
  await expect(sheet(page, 'Подробности события')).toContainText('Былов работеСталобайк выдан');
  await button(page, 'Открыть бронь').click();
  await expect(page).toHaveURL(new RegExp(`/staff-order/${id}$`));
  await page.goBack();
  await expect(button(page, 'Весь журнал')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a link opens the overdue rents only for who may see them', async ({
  page,
  otherPage: technician,
  park,
}) => {
  await signedIn(page, park, MANAGER);
  await signedIn(technician, park, TECHNICIAN);
  await Promise.all([page, technician].map((one) => one.goto('/staff-feed?overdue=rent')));
  await expect(sheet(page, 'Просрочена оплата')).toContainText('Просрочено 2 дня');
  await sheet(page, 'Просрочена оплата').getByRole('button', { name: 'Закрыть' }).last().click();
  // Closing the sheet also drops the query from the address.
  await expect(page).toHaveURL(/\/staff-feed$/);

  await button(technician, 'Плановое ТО').click();
  await expect(sheet(technician, 'Плановое ТО')).toContainText('ТО сегодня');
  // Checked only after another sheet has shown its content, so that the zero is not merely that of
  // a page still loading.
  await expect(technician.getByText('Просрочена оплата')).toHaveCount(0);
});

test('the owner looks at the app as each lower role, and comes back', async ({ page, park }) => {
  const viewAs = (name: string) => page.getByRole('radio', { name, exact: true }).click();
  await signedIn(page, park, OWNER);
  await page.goto('/more');
  await expect(tile(page, PROFIT)).toContainText('₽');

  await viewAs('Менеджер');
  await expect(page).toHaveURL(/\/orders$/);
  await expect(page.getByText('менеджер · вы владелец')).toBeVisible();
  await toMore(page);
  await expect(tile(page, 'Касса залогов')).toContainText('₽');
  // The deposits tile has its sum by now, so the manager's tiles are on the screen and the missing
  // profit is a real absence.
  await expect(tile(page, PROFIT)).toHaveCount(0);

  await viewAs('Техник');
  await expect(page).toHaveURL(/\/sos-calls$/);
  await toMore(page);
  await expect(page.getByRole('heading', { name: 'Статистика' })).toBeVisible();
  await expect(button(page, 'График мастерской')).toBeVisible();
  await expect(tile(page, 'Касса залогов')).toHaveCount(0);

  await viewAs('Клиент');
  await expect(page.getByRole('tab', { name: 'Профиль' })).toBeVisible();
  await page.getByText('← В панель').click();
  await expect(page).toHaveURL(/\/orders$/);
  // An exact match, because "менеджер · вы владелец" from the borrowed view contains the same
  // word.
  await expect(page.getByText('владелец', { exact: true })).toBeVisible();
});
