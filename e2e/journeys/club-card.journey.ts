/*
 * Follows a rider's public club card from the privacy settings to the page that strangers open.
 * The tests choose details in the editor, accept a consent prepared for that choice, and compare
 * the link in it with the QR code and with what the site answers. The site is asked with a plain
 * `fetch` outside the browser, so the rider's session plays no part in the answer. The later tests
 * disturb the same path with lost answers, held requests and an order that moves on.
 */
import type { Page } from '@playwright/test';
import { CLUB_CARD_PATH } from '@tavo/contract/club-card';
import { ORDER_PATHS } from '@tavo/contract/orders';
import { U5_BOOKING } from '@tavo/local-park/test-booking';
import { turnTo } from '../support/foreground';
import { holdAnswers } from '../support/hold-answers';
import { button } from '../support/locators';
import { loseAnswer } from '../support/lose-answer';
import { expect, test } from '../support/park';
import { scanQr } from '../support/qr';
import { callAs, signedIn } from '../support/sign-in';

const ORLOV = '9130000002';
const MANAGER = '9130000004';
const PREPARE = 'Подготовить индивидуальное согласие';
const CONFIGURE = 'Настроить публичную карту';

const tick = (page: Page, name: RegExp) => page.getByRole('checkbox', { name }).click();
/**
 * Returns a function rather than a result, because `expect.poll` calls it again until the scanned
 * text matches.
 */
const profileQr = (page: Page) => () => scanQr(button(page, 'Увеличить QR-код'));

/**
 * Needs the editor open with the details already chosen. It prepares the consent, checks that
 * publishing waits for the box that says it was read, and returns the address named in the text.
 * The dialog is closed by the time it returns, so callers may ask the site straight away.
 */
async function consentAndPublish(page: Page) {
  await tick(page, /^Дополнительных условий/);
  await button(page, PREPARE).click();
  await expect(button(page, 'Принимаю согласие и публикую')).toBeDisabled();
  // Read now, because the text goes away with the dialog. The address is cut from it below, from
  // "http" up to the next space.
  const document = await page.getByText(/Адрес страницы/).innerText();
  await tick(page, /^Прочитал\(а\)/);
  await button(page, 'Принимаю согласие и публикую').click();
  await expect(page.getByRole('dialog')).toBeHidden();
  return /http\S+/.exec(document)?.[0] ?? '';
}

test('a rider publishes two details, reissues the link and hides the card', async ({
  page,
  park,
}) => {
  await signedIn(page, park, ORLOV);
  await page.goto('/profile');
  await expect(page.getByText('ОМ', { exact: true })).toBeVisible();
  await expect(page.getByText('11.11.25')).toBeVisible();
  // Kept for two checks: the public page must not contain this code, and the QR must return to it
  // once the card is hidden.
  const code = await page.getByText(/^TV\w+$/).innerText();

  await button(page, 'Приватность').click();
  await button(page, CONFIGURE).click();
  await tick(page, /^Имя: Максим/);
  await tick(page, /^Модель байка/);
  const link = await consentAndPublish(page);
  await button(page, 'Назад').click();
  await expect.poll(profileQr(page)).toBe(link);
  const shown = await (await fetch(link)).text();
  expect(shown).toMatch(/Максим.*U5/);
  // The surname and the rider's code were not among the ticked details, so neither may reach the
  // page.
  expect(shown).not.toMatch(new RegExp(`Орлов|${code}`));

  await button(page, 'Приватность').click();
  await button(page, 'Перевыпустить ссылку').click();
  const newLink = await consentAndPublish(page);
  // Reissuing replaces the address: the old link must answer 404 while the new one answers 200.
  expect([(await fetch(link)).status, (await fetch(newLink)).status]).toEqual([404, 200]);
  await page.goto('/profile');
  await button(page, 'Увеличить QR-код').click();
  await expect.poll(() => scanQr(page.getByRole('dialog'))).toBe(newLink);

  await page.goto('/profile-settings/privacy');
  await button(page, 'Скрыть публичную карту').click();
  await button(page, 'Скрыть').click();
  // The button changes once the card is hidden. The `fetch` after it asks once, so it must not run
  // sooner.
  await expect(button(page, 'Показать карту на сайте')).toBeVisible();
  expect((await fetch(newLink)).status).toBe(404);
  // After a reload the page has to learn the hidden state again instead of remembering it.
  await page.reload();
  await expect(page.getByText(/^Карта скрыта\. В QR/)).toBeVisible();
  await button(page, 'Назад').click();
  await expect.poll(profileQr(page)).toBe(code);
});

test('a card is shown as the site has it, though the answers were lost', async ({ page, park }) => {
  await signedIn(page, park, ORLOV);
  await page.goto('/profile-settings/privacy');
  await page.route(`**${CLUB_CARD_PATH}`, loseAnswer);
  // The first pattern ends at the card's own path and does not cover this longer one, so hiding
  // the card needs its own route.
  await page.route(`**${CLUB_CARD_PATH}/visibility`, loseAnswer);
  await button(page, CONFIGURE).click();
  await tick(page, /^Имя: Максим/);
  const link = await consentAndPublish(page);
  await expect(page.getByText('Максим', { exact: true })).toBeVisible();
  // The link was read before publishing, so a 200 shows that the card went out under the address
  // the rider agreed to.
  expect((await fetch(link)).status).toBe(200);

  await button(page, 'Скрыть публичную карту').click();
  await button(page, 'Скрыть').click();
  await expect(button(page, 'Показать карту на сайте')).toBeVisible();
  await expect(page.getByRole('alert')).toHaveCount(0);
});

test('the editor survives a return to the app, a swipe during its request, and a bike issued meanwhile', async ({
  page,
  park,
}) => {
  const phone = '9130001001';
  await park.control('newRider', { phone, name: 'Петрова Анна' });
  // The order is left open here and carried to its end later, while the editor stands open.
  const order = await callAs(park, phone, ORDER_PATHS.mine, U5_BOOKING);
  await signedIn(page, park, phone);
  await page.goto('/profile-settings/privacy');
  await button(page, 'Показать карту на сайте').click();
  // Runs three times in this test. The ticks are clicks that toggle, so it relies on the editor
  // opening with these boxes clear.
  async function openAndChoose() {
    await button(page, CONFIGURE).click();
    await tick(page, /^Имя: Анна/);
    await tick(page, /^Дополнительных условий/);
  }

  await openAndChoose();
  // Set before the page is hidden and shown again, so that the check made on return stays
  // unanswered while the editor is used.
  const releaseCard = await holdAnswers(page, `**${CLUB_CARD_PATH}?badge=1`);
  await turnTo(page, 'hidden');
  await turnTo(page, 'visible');
  await expect(page.getByText('Проверяем видимость карты на сайте.')).toBeAttached();
  await button(page, PREPARE).click();
  await expect(page.getByText(/Адрес страницы/)).toBeVisible();
  await button(page, 'Отмена').click();
  // The card's answer is still held here, and the editor must be ready to open again all the same.
  await expect(button(page, CONFIGURE)).toBeEnabled();
  await releaseCard();

  await openAndChoose();
  await button(page, PREPARE).click();
  await tick(page, /^Прочитал\(а\)/);
  await park.control('fault', { method: 'POST', path: CLUB_CARD_PATH, kind: 'error' });
  // The failure is held back as well, which leaves time to try closing the editor while the
  // request is on its way.
  const releaseFailure = await holdAnswers(page, `**${CLUB_CARD_PATH}`);
  await button(page, 'Принимаю согласие и публикую').click();
  await expect(button(page, 'Отмена')).toBeDisabled();
  // Sends the event straight to the button, without the checks an ordinary click makes first, so
  // the attempt is made in any state. The dialog must stay to show the error.
  await button(page, 'Закрыть').dispatchEvent('click');
  await releaseFailure();
  await expect(page.getByRole('dialog').getByRole('alert')).toBeVisible();
  await button(page, 'Отмена').click();
  await expect(page.getByRole('dialog')).toBeHidden();

  await openAndChoose();
  // The order passes through both states in turn after the choices are made. The consent asked for
  // next would rest on old details, so the editor closes and says that they changed.
  for (const status of ['in_progress', 'done']) {
    await callAs(park, MANAGER, ORDER_PATHS.status(order.id), { status });
  }
  await button(page, PREPARE).click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(page.getByText(/^Сведения изменились/)).toBeVisible();
});
