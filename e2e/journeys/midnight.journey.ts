/*
 * Leaves a screen open while a moment passes, midnight or closing time, and checks that its words
 * change without a reload. `openBefore` sets everything to a minute before the moment and gives
 * back a function that lets it pass. The tests first check the old words and then call it, so what
 * they see afterwards is a change and not a first drawing.
 */
import type { Page } from '@playwright/test';
import { CHAT_PATHS } from '@tavo/contract/chat';
import { MINUTE_MS, nskMoment } from '@tavo/domain/park-time';
import { button } from '../support/locators';
import { expect, type Park, test, travel } from '../support/park';
import { PHONES } from '../support/seeds';
import { callAs, openListening } from '../support/sign-in';

/**
 * The second argument counts minutes from midnight: 22 × 60 is 22:00.
 */
const CLOSING = nskMoment('2026-03-11', 22 * 60);
const MIDNIGHT = nskMoment('2026-03-12', 0);

/** Opens the path a minute before the moment; what it gives back lets that pass, with the app in front. */
async function openBefore(moment: number, page: Page, park: Park, phone: string, path: string) {
  await travel(park, page.context(), moment - MINUTE_MS);
  await openListening(page, park, phone, path);
  return async () => {
    // Around midnight the park jumps from 23:59 to 00:01, and the page then runs through two
    // minutes to the same time, firing its timers on the way. The park goes first, so that
    // whatever the page loads while it runs is answered for the new day.
    await park.control('clock', { now: moment + MINUTE_MS });
    await page.clock.runFor(2 * MINUTE_MS);
  };
}

test('over midnight a message is no longer of today', async ({ page, park }) => {
  // Sent before the clocks are moved to 23:59, but still on the same day, as the first check below
  // shows.
  await callAs(park, PHONES.rider, CHAT_PATHS.mine, { text: 'Добрый день!' });
  const pass = await openBefore(MIDNIGHT, page, park, PHONES.rider, '/chat');
  await expect(page.getByText('Сегодня', { exact: true })).toBeVisible();
  await pass();
  await expect(page.getByText('Сегодня', { exact: true })).toBeHidden();
  await expect(page.getByText('Вчера', { exact: true })).toBeVisible();
});

test('over midnight a rent that ended is overdue', async ({ page, park }) => {
  const pass = await openBefore(MIDNIGHT, page, park, PHONES.manager, '/clients');
  const client = button(page, 'Фёдоров Егор Юрьевич');
  await expect(client).toContainText('конец сегодня');
  await pass();
  await expect(client).toContainText('просрочка');
});

test('at 22:00 the support desk is gone', async ({ page, park }) => {
  const pass = await openBefore(CLOSING, page, park, PHONES.rider, '/support');
  await expect(page.getByText('онлайн', { exact: true })).toBeVisible();
  await pass();
  await expect(page.getByText('Сейчас не на связи — ответим завтра с 8:00')).toBeVisible();
});
