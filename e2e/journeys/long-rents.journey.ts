/*
 * Follows rents over weeks and months by moving the clocks of the park and of both pages, and
 * checks that the rider's screen and the desk's list of clients tell the same story. A rent is
 * extended week by week and then missed by a day; a buyout runs past its end until the last rouble
 * is paid. Park and pages have to be moved together, as `leapTo` does, or they would disagree on
 * what day it is.
 */
import type { Page } from '@playwright/test';
import { DAY_MS, nskShortDayText } from '@tavo/domain/park-time';
import { button, sheet } from '../support/locators';
import { expect, moveClocks, type Park, test, WEDNESDAY_MORNING } from '../support/park';
import { openListening } from '../support/sign-in';

const MANAGER = '9130000004';
/** Buys his bike out in 52 weeks at 3 500 ₽; the park has had 11 of them. */
const BUYER = '9130000011';
/**
 * 52 × 7 − 72 = 292 days after the Wednesday morning.
 */
const BUYOUT_END = WEDNESDAY_MORNING + (52 * 7 - 72) * DAY_MS;

/**
 * The list shows phones in groups, so the digits are rewritten first: 9130001001 becomes «+7 913
 * 000-10-01». The pattern takes eight digits, and the last two stay as they are.
 */
const clientRow = (desk: Page, phone: string) =>
  desk.getByRole('button').filter({ hasText: phone.replace(/^(...)(...)(..)/, '+7 $1 $2-$3-') });

async function openBoth(rider: Page, desk: Page, park: Park, phone: string) {
  await Promise.all([
    openListening(rider, park, phone, '/rent'),
    openListening(desk, park, MANAGER, '/clients'),
  ]);
  await desk.getByPlaceholder('Имя, телефон или номер байка').fill(phone);
}

/**
 * `setSystemTime` changes what the pages take for now without firing their timers.
 */
async function leapTo(now: number, park: Park, ...pages: Page[]) {
  await moveClocks(park, { now }, () =>
    Promise.all(pages.map((page) => page.context().clock.setSystemTime(now))),
  );
}

test('a rent goes on for six weeks as the rent that it is, and is missed then', async ({
  page: rider,
  otherPage: desk,
  park,
}) => {
  const phone = '9130001001';
  await park.control('newRider', { phone, name: 'Белкина Ольга' });
  await park.control('rentOut', { phone });
  await openBoth(rider, desk, park, phone);
  const row = clientRow(desk, phone);

  for (let week = 1; week <= 6; week += 1) {
    // Week 1 ends on the Wednesday itself and week 6 ends 35 days later. After the sixth check the
    // clocks go one day further, which makes the rent overdue by exactly one day.
    const lastDay = WEDNESDAY_MORNING + (week - 1) * 7 * DAY_MS;
    if (week > 1) await park.control('extendByWeek', { phone });
    await expect(rider.getByText(`4 мар — ${nskShortDayText(lastDay)}`)).toBeVisible();
    await expect(button(rider, 'Продлить и оплатить · 4 800 ₽')).toBeVisible();
    await expect(row).toContainText(`до ${nskShortDayText(lastDay)}`);
    await leapTo(lastDay + (week === 6 ? DAY_MS : 0), park, rider, desk);
  }
  await Promise.all([rider.reload(), desk.reload()]);
  await expect(rider.getByText('Просрочено на 1 день')).toBeVisible();
  await expect(row).toContainText('просрочка');
});

test('a buyout is over with the last rouble, not with the last day', async ({
  page: rider,
  otherPage: desk,
  park,
}) => {
  // 143 500 − 1 700 = 141 800 ₽ are paid, so less than one weekly payment is left when the last
  // day has passed.
  await park.control('payment', { phone: BUYER, rub: 41 * 3500 - 1700 });
  await leapTo(BUYOUT_END + 2 * DAY_MS, park, rider, desk);
  await openBoth(rider, desk, park, BUYER);
  const row = clientRow(desk, BUYER);
  await expect(rider.getByText('Просрочено на 2 дня')).toBeVisible();
  await expect(button(rider, 'Оплатить неделю · 1 700 ₽')).toBeVisible();
  await expect(row).toContainText('просрочка');

  await park.control('payment', { phone: BUYER, rub: 1700 });
  await expect(rider.getByText(/выкуп оплачен$/)).toBeVisible();
  // The pattern fits «Оплатить» as well as «Продлить и оплатить», so no button that asks for money
  // may be left.
  await expect(button(rider, /платить/)).toHaveCount(0);
  await expect(row).not.toContainText('просрочка');
  await row.click();
  await expect(sheet(desk)).toContainText('без аренды');
});
