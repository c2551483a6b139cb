/*
 * Checks that screens which stay open keep up with the park after their event stream is cut. A
 * test opens a screen that listens, makes the stream's address or the whole API fail where it
 * needs to, and calls `cutStreams`, so that the page has to connect again. News is then made
 * through `callAs`, outside the page, and has to show there without a reload. Where a route is
 * used, it is set before the cut, or the page could connect again before the failure is in place.
 */
import type { Page, Route } from '@playwright/test';
import { AUTH_PATHS } from '@tavo/contract/auth';
import { CHAT_PATHS } from '@tavo/contract/chat';
import type { StaffChatThread } from '@tavo/contract/schemas/chat';
import { SOS_PATHS } from '@tavo/contract/sos';
import { turnTo } from '../support/foreground';
import { tab } from '../support/locators';
import { expect, type Park, test } from '../support/park';
import { seededPath } from '../support/seeds';
import { callAs, openListening } from '../support/sign-in';

const RIDER = '9130000002';
const MANAGER = '9130000004';
const OWNER = '9130000005';

const callForHelp = (park: Park) => callAs(park, RIDER, SOS_PATHS.mine, { geoStatus: 'denied' });
/**
 * Matches a text made of digits alone, so the tab's own label is passed over and the count is what
 * gets compared.
 */
const sosBadge = (page: Page) => tab(page, 'SOS').getByText(/^\d+$/);

// The two failures differ for the page: a 502 ends the request at once, while the empty handler
// never settles it, so the page sees neither an answer nor an error.
for (const { fate, answer } of [
  { fate: 'is refused', answer: (route: Route) => route.fulfill({ status: 502 }) },
  { fate: 'gets no answer', answer: () => {} },
]) {
  test(`staff whose event stream ${fate} still hear of a call for help`, async ({ page, park }) => {
    await openListening(page, park, MANAGER, '/orders');
    await expect(tab(page, 'SOS')).toBeVisible();
    await page.route('**/admin/events', answer);
    // Listened for before the cut, or a quick reconnect could be missed. Waiting for it proves
    // that the page has already met the failing route when help is called for.
    const isTried = page.waitForRequest('**/admin/events');
    await park.control('cutStreams');
    await isTried;

    await callForHelp(park);
    await page.clock.fastForward(30_000);
    await expect(sosBadge(page)).toHaveText('1');

    await turnTo(page, 'hidden');
    await callForHelp(park);
    await turnTo(page, 'visible');
    // Five seconds here against thirty above: coming back to the front has to bring the second
    // call without the long wait.
    await page.clock.fastForward(5000);
    await expect(sosBadge(page)).toHaveText('2');
  });
}

test('a rider without an event stream still hears from the park', async ({ page, park }) => {
  await openListening(page, park, RIDER, '/chat');
  await expect(page.getByText('Буду завтра к 15:00')).toBeVisible();
  await page.route('**/me/events', (route) => route.abort());
  await park.control('cutStreams');
  const { items } = await callAs(park, MANAGER, CHAT_PATHS.threads);
  const thread = items.find(({ rider }: StaffChatThread) => rider.name.startsWith('Орлов'));
  await callAs(park, MANAGER, CHAT_PATHS.thread(thread.rider.id), { text: 'Байк готов' });
  await page.clock.fastForward(30_000);
  await expect(page.getByText('Байк готов')).toBeVisible();
});

test('a network that goes while nobody presses is told of above a card too', async ({
  page,
  park,
}) => {
  await openListening(page, park, OWNER, await seededPath(park, OWNER, '/staff-order/[id]'));
  const notice = page.getByLabel('Нет связи', { exact: true });
  await expect(page.getByText('Константинопольский').first()).toBeVisible();
  await page.route('**/api/**', (route) => route.abort());
  await park.control('cutStreams');
  await expect(notice).toBeVisible();

  // With the routes gone requests get through again, and the page's clock is moved on by 15 s for
  // it to notice.
  await page.unrouteAll();
  await page.clock.fastForward(15_000);
  await expect(notice).toBeHidden();
});

test('a role that is changed on another device arrives with the stream', async ({ page, park }) => {
  await openListening(page, park, OWNER, '/sos-calls');
  await expect(tab(page, 'Клиенты')).toBeVisible();
  // The role is set outside the page, which still shows the owner's tabs. The cut makes it connect
  // again, and the tabs have to change without a reload.
  await callAs(park, OWNER, AUTH_PATHS.viewRole, { role: 'technician' });
  await park.control('cutStreams');
  await expect(tab(page, 'Детали')).toBeVisible();
  await expect(tab(page, 'Клиенты')).toBeHidden();

  // As a rider he gets no stream of the staff's: the refusal renews his sign-in.
  await callAs(park, OWNER, AUTH_PATHS.viewRole, { role: 'rider' });
  await expect(page.getByRole('button', { name: /вернуться в панель/ })).toBeVisible();
});
