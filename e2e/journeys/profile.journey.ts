/*
 * Follows a rider through the profile and the bonuses: inviting a friend, changing personal data
 * and settings, and deleting the account. The tests act through the page and then ask the park
 * directly what it has stored, so a screen that merely looks right does not pass. Failures are
 * staged in three ways: a share dialog that throws, a park that refuses one change, and an answer
 * lost after the change was saved.
 */
import { ME_PATHS } from '@tavo/contract/me';
import { ORDER_PATHS } from '@tavo/contract/orders';
import { U5_BOOKING } from '@tavo/local-park/test-booking';
import { button } from '../support/locators';
import { loseAnswer } from '../support/lose-answer';
import { expect, test } from '../support/park';
import { scanQr } from '../support/qr';
import { callAs, signedIn } from '../support/sign-in';

const ORLOV = '9130000002';

test('a rider invites a friend by the QR code or a shared text', async ({ page, park }) => {
  // Lives in the test and not in the page, so it outlasts navigation. push returns the new length,
  // which the page receives as the number of the attempt.
  const shared: string[] = [];
  // The first dialog is closed unused; the second fails to open.
  await page.exposeFunction('noteShare', (text: string) => shared.push(text));
  // Has to be registered before the page is opened, because it runs ahead of the app's own
  // scripts.
  await page.addInitScript(() => {
    const { noteShare } = window as unknown as { noteShare(text?: string): Promise<number> };
    navigator.share = async (data) => {
      const count = await noteShare(data?.text);
      // The first attempt gets 1 and fails as if the user had closed the dialog, which should pass
      // without a word. The second gets 2 and fails as a real refusal.
      throw new DOMException('', count === 1 ? 'AbortError' : 'NotAllowedError');
    };
  });
  const { riderCode } = await callAs(park, ORLOV, ME_PATHS.me);
  const link = `${park.url}/app/?ref=${riderCode}`;
  await signedIn(page, park, ORLOV);
  await page.goto('/bonuses');
  await button(page, 'Приведи друга — подробности').click();
  await expect.poll(() => scanQr(page.getByRole('dialog'))).toBe(link);

  await button(page, 'Поделиться').click();
  await expect.poll(() => shared).toHaveLength(1);
  // The amount has a no-break space before the currency sign; an ordinary one would not match.
  expect(shared[0]).toContain('Тебе 500\u00a0₽');
  expect(shared[0]).toContain(`Мой код: ${riderCode}. Приложение: ${link}`);
  const failure = page.getByText(`Не получилось поделиться. Ваш код: ${riderCode}`);
  // count() reads at once and does not wait. Hovering first waits until the button is steady and
  // uncovered, so the look for a message comes after the closed dialog.
  await button(page, 'Поделиться').hover();
  expect(await failure.count()).toBe(0);
  await button(page, 'Поделиться').click();
  await expect(failure).toBeVisible();
});

test('a rider changes the e-mail, the consents and the theme', async ({ page, park }) => {
  // Asks the park anew at each call, which lets it be polled until a change has been saved.
  const me = () => callAs(park, ORLOV, ME_PATHS.me);
  await signedIn(page, park, ORLOV);
  await page.goto('/profile');
  await button(page, 'Личные данные').click();
  // Sets an address and then clears it. The emptied field must reach the park as null and not as
  // an empty string.
  for (const email of ['maxim@example.ru', null]) {
    await button(page, 'Изменить').click();
    await page.getByRole('textbox').fill(email ?? '');
    await button(page, 'Сохранить').click();
    await expect.poll(me).toMatchObject({ email });
  }
  await expect(button(page, 'Добавить')).toBeDisabled();

  await button(page, 'Настройки').click();
  await button(page, 'Уведомления').click();
  const ads = page.getByRole('switch', { name: 'Акции и новости ТАВО' });
  const google = page.getByRole('switch', { name: 'Уведомления через Google' });
  // Set right before the click that is to fail. The switches pressed afterwards are expected to be
  // saved.
  await park.control('fault', { method: 'PATCH', path: ME_PATHS.me, kind: 'error' });
  await ads.click();
  await expect(page.getByRole('alert')).toBeVisible();
  await google.click();
  // A success elsewhere must not hide the earlier failure: the other switch goes off, while the
  // refused one is back on and its alert stays.
  await expect(google).not.toBeChecked();
  await expect(ads).toBeChecked();
  await expect(page.getByRole('alert')).toBeVisible();
  await ads.click();
  await expect(ads).not.toBeChecked();
  expect(await me()).toMatchObject({ googlePush: false, consents: { ads: null } });

  await button(page, 'Назад').click();
  const light = page.getByRole('radio', { name: 'Светлая' });
  await light.click();
  await expect(light).toBeChecked();
  // The choice must outlive a restart of the app.
  await page.reload();
  await expect(light).toBeChecked();
  await button(page, 'Назад').click();
  await expect(page).toHaveURL('/profile');
  await expect.poll(() => scanQr(button(page, 'Увеличить QR-код'))).toContain(`${park.url}/c/`);
});

test('what the park has saved stands beside no failure, though its answer was lost', async ({
  page,
  park,
}) => {
  await signedIn(page, park, ORLOV);
  await page.goto('/profile');
  // The change reaches the park but its answer does not reach the page. Reads of the same path go
  // on as usual, so the app can still find out what was saved.
  await page.route(`**/api${ME_PATHS.me}`, (route) =>
    route.request().method() === 'PATCH' ? loseAnswer(route) : route.fallback(),
  );
  // Has to be called before the click and awaited after it, otherwise the failed request could
  // slip by unnoticed.
  const lost = () => page.waitForEvent('requestfailed', (call) => call.method() === 'PATCH');
  await button(page, 'Личные данные').click();
  await button(page, 'Изменить').click();
  await page.getByRole('textbox').fill('maxim@example.ru');
  const lostEmail = lost();
  await button(page, 'Сохранить').click();
  await lostEmail;
  await expect(page.getByText('Сохранено')).toBeVisible();

  await button(page, 'Настройки').click();
  await button(page, 'Уведомления').click();
  const ads = page.getByRole('switch', { name: 'Акции и новости ТАВО' });
  const lostConsent = lost();
  await ads.click();
  await lostConsent;
  // The switch keeps its new position, as the park did save it, and no alert may contradict that.
  await expect(ads).not.toBeChecked();
  await expect(page.getByRole('alert')).toHaveCount(0);
});

test('a fine keeps an account; without one it goes, and frees its bike', async ({ page, park }) => {
  // The first press asks, the second confirms. Whether the account goes is left to the caller to
  // check, as one of the two riders is refused.
  async function deleteAccount() {
    await button(page, 'Удалить аккаунт').click();
    await button(page, 'Удалить').click();
  }
  await signedIn(page, park, '9130000009');
  await page.goto('/profile');
  await button(page, 'Не сейчас').click();
  await deleteAccount();
  await expect(page.getByRole('alert')).toHaveText(/штраф/i);
  // Being visible does not mean being scrolled into view, so this is checked apart.
  await expect(page.getByRole('alert')).toBeInViewport();
  await expect(page).toHaveURL('/profile');
  // Leaves the app before another rider signs in on the same page.
  await page.goto('about:blank');

  const phone = '9130001001';
  // Asked in the name of a rider who stays, as the one who booked will have no account by the last
  // reading.
  const stock = () => callAs(park, ORLOV, ORDER_PATHS.availability);
  const before = await stock();
  await park.control('newRider', { phone, name: 'Петрова Анна' });
  await callAs(park, phone, ORDER_PATHS.mine, U5_BOOKING);
  // Proves that the booking does take a bike. Without it, the equal stock at the end could mean
  // that nothing had ever changed.
  expect(await stock()).not.toEqual(before);
  await signedIn(page, park, phone);
  await page.goto('/profile');
  await deleteAccount();
  // Waits until the app has left the account, so that the stock is read after the deletion.
  await expect(page).toHaveURL('/welcome');
  expect(await stock()).toEqual(before);
});
