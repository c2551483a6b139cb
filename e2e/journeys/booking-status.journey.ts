/*
 * Follows one booking from both sides: it is made by a direct call before the rider's page opens,
 * and the manager then moves it on. The rider's page is opened once, so each new status has to
 * reach it while it stands.
 */
import { ORDER_PATHS } from '@tavo/contract/orders';
import { expect, test } from '../support/park';
import { callAs, signedIn } from '../support/sign-in';

const RIDER = '9130000002';
const MANAGER = '9130000004';

test('a rider sees what the manager does with the booking, without a reload', async ({
  page,
  park,
}) => {
  const { id } = await callAs(park, RIDER, ORDER_PATHS.mine, {
    modelId: 'u5-45',
    term: 'week',
    startDate: '2026-03-12',
    extraBattery: true,
    extraAh: 30,
    pickupSlot: '12:00-15:00',
    comment: '',
  });
  // Acts as the manager outside the browser, which stays signed in as the rider.
  const moveTo = (status: string) => callAs(park, MANAGER, ORDER_PATHS.status(id), { status });

  await signedIn(page, park, RIDER);
  await page.goto('/rent');
  await expect(page.getByText('ZEVOVO U5, 45 А·ч · неделя')).toBeVisible();
  await expect(page.getByText('чт 12 мар, 12:00–15:00')).toBeVisible();
  await expect(page.getByText('8 000 ₽')).toBeVisible();
  await expect(page.getByText('ждёт менеджера')).toBeVisible();

  await moveTo('in_progress');
  await expect(page.getByText('в работе у менеджера')).toBeVisible();

  await moveTo('done');
  await expect(page.getByText('Ваши брони')).toBeHidden();
});
