/*
 * Follows notifications from the server's event to the screen: the bell with its count, the sheet
 * with its list and filter, the links that pushes open, and the push help page. Events are caused
 * by API calls, with the rider booking and the manager taking the booking, while the browser is
 * signed in as the one who reads them. Several tests first bring the unread count to a known
 * number, since the exact label of the bell is what they check.
 */
import type { Page } from '@playwright/test';
import { NOTIFICATION_PATHS } from '@tavo/contract/notifications';
import { ORDER_PATHS } from '@tavo/contract/orders';
import { PUSH_PATHS } from '@tavo/contract/push';
import { U5_BOOKING } from '@tavo/local-park/test-booking';
import { holdAnswers } from '../support/hold-answers';
import { button, sheet } from '../support/locators';
import { expect, type Park, test } from '../support/park';
import { callAs, openListening, signedIn } from '../support/sign-in';

const RIDER = '9130000002';
const MANAGER = '9130000004';

const sheetOf = (page: Page) => sheet(page, 'Уведомления');

const book = (park: Park) => callAs(park, RIDER, ORDER_PATHS.mine, U5_BOOKING);

test("the bell tells of the manager's step at once, and its card leads to the booking", async ({
  page,
  park,
}) => {
  const { id } = await book(park);
  // Reading everything after the booking brings the count to zero, so the manager's step alone
  // must make it 1.
  await callAs(park, RIDER, NOTIFICATION_PATHS.read, { all: true });
  await openListening(page, park, RIDER, '/home');
  await expect(button(page, 'Уведомления')).toBeVisible();

  await callAs(park, MANAGER, ORDER_PATHS.status(id), { status: 'in_progress' });
  await button(page, 'Уведомления: 1 новое').click();
  await button(page, 'Заявка в работе').click();
  await expect(page).toHaveURL(`/rent?focusOrder=${id}`);
  await expect(sheetOf(page)).toBeHidden();
  // Several buttons may match this name, and a strict expectation fails on more than one, hence
  // last().
  await expect(button(page, 'Уведомления').last()).toBeVisible();
});

test('the unread filter finds what lies on a later page', async ({ page, park }) => {
  const { items } = await callAs(park, RIDER, NOTIFICATION_PATHS.feed);
  const ids = items.map(({ id }: { id: string }) => id);
  // The feed is asked for without a cursor, so these are the ids of its first page. Once they are
  // read, the one unread notification left lies further down, where the filter has to find it.
  await callAs(park, RIDER, NOTIFICATION_PATHS.read, { ids });
  await signedIn(page, park, RIDER);
  await page.goto('/home');

  await button(page, 'Уведомления: 1 новое').click();
  await button(page, 'Только непрочитанные').click();
  await sheetOf(page)
    .getByText(/^\d+ января/)
    .click();
  await button(page, 'Назад').click();
  // Opening the notification has read it, so the filtered list is empty on the way back.
  await expect(page.getByText('Непрочитанных уведомлений нет')).toBeVisible();

  await sheetOf(page).getByRole('button', { name: 'Закрыть' }).click();
  await expect(sheetOf(page)).toBeHidden();
  await button(page, 'Уведомления').click();
  await expect(button(page, 'Только непрочитанные')).toBeVisible();
});

test('what comes while all is being read stays unread', async ({ page, park }) => {
  const { id } = await book(park);
  await signedIn(page, park, RIDER);
  await page.goto('/home');
  // The colon matches the bell only while it shows a count.
  await page.getByRole('button', { name: /^Уведомления: / }).click();

  // The answer is held back so that the manager's step surely lands between the press and its
  // completion. The hold must be in place before the press, and the new card must be on screen
  // before the release.
  const release = await holdAnswers(page, `**${NOTIFICATION_PATHS.readSnapshot}`);
  await button(page, '✓ Прочитать все').click();
  await expect(button(page, '✓ Прочитать все')).toBeDisabled();
  await callAs(park, MANAGER, ORDER_PATHS.status(id), { status: 'in_progress' });
  await expect(button(page, 'Заявка в работе')).toBeVisible();
  await release();

  await button(page, 'Только непрочитанные').click();
  // The bell is behind the open sheet. Looking it up by label and asking only that it be attached
  // works even if the sheet hides it from the accessibility tree, which a search by role would
  // skip.
  await expect(page.getByLabel('Уведомления: 1 новое')).toBeAttached();
  await expect(button(page, 'Заявка в работе')).toBeVisible();
});

test('in a long list a failure is seen where the rider pressed', async ({ page, park }) => {
  await signedIn(page, park, RIDER);
  await page.goto('/home');
  await page.getByRole('button', { name: /^Уведомления: / }).click();
  const failure = sheetOf(page).getByRole('alert');

  await page.route(`**${NOTIFICATION_PATHS.readSnapshot}`, (route) =>
    route.fulfill({ status: 500 }),
  );
  await button(page, '✓ Прочитать все').click();
  // An alert that is scrolled out of sight would still count as visible; toBeInViewport demands
  // that it be on the screen.
  await expect(failure).toBeInViewport();
  await button(sheetOf(page), 'Повторить').click();
  await expect(failure).toBeHidden();

  // Now only further pages fail. The click scrolls to 'Показать ещё', so the alert has to show
  // there.
  await page.route(/cursor=/, (route) => route.fulfill({ status: 500 }));
  await button(page, 'Показать ещё').click();
  await expect(failure).toBeInViewport();
});

// Both runs open the same push, the one sent to the manager. For the manager the path is a prefix
// that the order's id completes; for the rider it is the whole address.
for (const [who, phone, path] of [
  ['opens the order for a manager', MANAGER, '/staff-order/'],
  ['leads a rider home', RIDER, '/home'],
] as const) {
  test(`the link of a new order's push ${who}, and is acknowledged once`, async ({
    page,
    park,
  }) => {
    const { id } = await book(park);
    const [push] = await park.control('pushes', { phone: MANAGER });
    const acknowledged: unknown[] = [];
    // Listening starts before the page opens, so no acknowledgement is missed.
    page.on('request', (request) => {
      if (request.url().endsWith(PUSH_PATHS.ack)) acknowledged.push(request.postDataJSON());
    });

    await signedIn(page, park, phone);
    await page.goto(`/push?route=${push?.route}&id=${push?.id}&pid=${push?.pid}`);
    await expect(page).toHaveURL(phone === MANAGER ? path + id : path);
    const landmark = phone === MANAGER ? page.getByText(/ZEVOVO U5/) : page.getByRole('tab');
    await expect(landmark.first()).toBeVisible();
    // This check does not retry, so it comes after the landmark has appeared. A second
    // acknowledgement by then would make the array longer and fail it.
    expect(acknowledged).toEqual([{ id: push?.pid }]);
  });
}

test('a browser registers nothing, and the help screen says that it has no pushes', async ({
  page,
  park,
}) => {
  await signedIn(page, park, RIDER);
  await page.goto('/push-help');
  await expect(page.getByText('На этом устройстве уведомления не поддерживаются')).toBeVisible();
  await button(page, 'Проверить уведомления').click();
  await expect(page.getByText(/^Этот телефон не зарегистрирован/).first()).toBeVisible();
});

test('the help screen opens the consent that pushes need, with no tabs beneath it', async ({
  page,
  park,
}) => {
  await park.control('pushConsent', { phone: RIDER, edition: '2026-10-06' });
  await signedIn(page, park, RIDER);
  await page.goto('/push-help');
  await button(page, 'Проверить уведомления').click();
  await button(page, 'Открыть Согласие').click();
  // A click waits until the button itself would receive it, so tabs lying over the button would
  // fail this step.
  await button(page, 'Принять').click();
  await expect(page.getByText('Согласие принято')).toBeVisible();
});
