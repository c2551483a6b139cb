import type { Locator, Page } from '@playwright/test';
import { ORDER_PATHS } from '@tavo/contract/orders';
import { SOS_PATHS } from '@tavo/contract/sos';
import { WORKSHOP_PATHS } from '@tavo/contract/workshop';
import { U5_BOOKING } from '@tavo/local-park/test-booking';
import { stopClock } from '../support/clock';
import { button, sheet } from '../support/locators';
import { expect, test } from '../support/park';
import { postedTo } from '../support/requests';
import { callAs, openListening } from '../support/sign-in';

const MANAGER = '9130000004';

interface Rider {
  phone: string;
  name: string;
}

const OLGA = { phone: '9130001001', name: 'Смирнова Ольга' };
const PYOTR = { phone: '9130001002', name: 'Громов Пётр' };

/** Longer than the rows stay held, and the newest needs to come into view. */
const A_WHILE = 2000;

const card = (page: Page, { name }: Rider) => page.getByRole('article', { name });

/** Where a finger that goes for the button will land, whatever stands there by then. */
async function aimAt(target: Locator) {
  // Brings it into view, and waits until it stands still and takes presses.
  await target.click({ trial: true });
  return middleOf(target);
}

async function middleOf(target: Locator) {
  const box = await target.boundingBox();
  if (!box) throw new Error('nothing to aim at');
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
}

const press = (page: Page, { x, y }: { x: number; y: number }) => page.mouse.click(x, y);

test.beforeEach(async ({ park }) => {
  for (const rider of [OLGA, PYOTR]) await park.control('newRider', rider);
});

test('a press reaches the booking that was read, or none', async ({ page, park }) => {
  const book = ({ phone }: Rider) => callAs(park, phone, ORDER_PATHS.mine, U5_BOOKING);
  const { id } = await book(OLGA);
  const stepsOfOlga = postedTo(page, ORDER_PATHS.status(id));
  await page.setViewportSize({ width: 412, height: 1300 });
  await openListening(page, park, MANAGER, '/orders');

  // At the very top a new booking is shown where another one was being read.
  const take = await aimAt(button(card(page, OLGA), 'Взял в работу'));
  await stopClock(page);
  await book(PYOTR);
  await expect(card(page, PYOTR)).toHaveCount(1);
  await press(page, take);
  await page.clock.runFor(A_WHILE);
  await expect(button(card(page, PYOTR), 'Взял в работу')).toBeInViewport();

  // One's own step brings the next booking under the finger.
  const next = await aimAt(button(card(page, PYOTR), 'Взял в работу'));
  await press(page, next);
  await expect(card(page, PYOTR)).toHaveCount(0);
  await press(page, next);
  await page.clock.runFor(A_WHILE);
  await expect(card(page, OLGA)).toContainText('новая');
  expect(stepsOfOlga).toEqual([]);

  // Read further down, a card stays where it is.
  await page.clock.resume();
  await page.setViewportSize({ width: 412, height: 700 });
  const cancel = await aimAt(button(card(page, OLGA), 'Отменить'));
  await book(PYOTR);
  await expect(card(page, PYOTR)).toHaveCount(1);
  await press(page, cancel);
  await expect(sheet(page, 'Причина отмены')).toContainText(OLGA.name);
});

test('after a long card has left, the next one is read from its name', async ({ page, park }) => {
  for (const { phone } of [OLGA, PYOTR]) await callAs(park, phone, ORDER_PATHS.mine, U5_BOOKING);
  await page.setViewportSize({ width: 360, height: 740 });
  await openListening(page, park, MANAGER, '/orders');

  await button(card(page, PYOTR), 'Взял в работу').click();
  await expect(card(page, PYOTR)).toHaveCount(0);
  await expect(card(page, OLGA).getByText(OLGA.name)).toBeInViewport();
});

test('a press reaches the call for help that was read, or none', async ({ page, park }) => {
  const call = ({ phone }: Rider) => callAs(park, phone, SOS_PATHS.mine, { geoStatus: 'denied' });
  const question = page.getByRole('dialog');
  const { id } = await call(OLGA);
  const stepsOfOlga = postedTo(page, SOS_PATHS.status(id));
  await openListening(page, park, MANAGER, '/sos-calls');

  const resolve = await aimAt(button(card(page, OLGA), 'Решено'));
  await stopClock(page);
  await call(PYOTR);
  await expect(card(page, PYOTR)).toHaveCount(1);
  await press(page, resolve);
  await page.clock.runFor(A_WHILE);
  await expect(question).toHaveCount(0);

  // A call that was just accepted leaves its place to no other.
  const accept = await aimAt(button(card(page, PYOTR), 'Принять'));
  await press(page, accept);
  await expect(button(card(page, PYOTR), 'Принять')).toHaveCount(0);
  await press(page, accept);
  await page.clock.runFor(A_WHILE);
  await expect(card(page, PYOTR)).toContainText('едем к клиенту');
  expect(stepsOfOlga).toEqual([]);

  await button(card(page, OLGA), 'Решено').click();
  await page.clock.runFor(A_WHILE);
  await expect(question).toContainText(OLGA.name);
});

test('a fine that has just moved up takes no press', async ({ page, park }) => {
  const fine = (status: string) => page.getByRole('article').filter({ hasText: status });
  const paid = button(fine('ждёт решения'), 'Оплатил');
  const question = button(page, 'Да, оплатил');
  const overdue = await callAs(park, MANAGER, `${WORKSHOP_PATHS.fines}?bucket=overdue`);
  await openListening(page, park, MANAGER, '/workshop');
  await aimAt(paid);
  await stopClock(page);

  // A colleague settles the one above it.
  const decision = { decision: 'paid' };
  await callAs(park, MANAGER, WORKSHOP_PATHS.fineDecision(overdue.items[0].id), decision);
  await expect(fine('просрочено на 3 дн.')).toHaveCount(0);
  await press(page, await middleOf(paid));
  await page.clock.runFor(A_WHILE);
  await expect(question).toHaveCount(0);
  await press(page, await middleOf(paid));
  await expect(question).toBeVisible();
});
