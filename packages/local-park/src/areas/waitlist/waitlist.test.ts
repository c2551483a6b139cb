/*
 * Runs the waitlist through its routes on a test park: joining, leaving, the notice when a bike is
 * free again, and the staff list. The seeds already put riders on `u2`, so the tests compare
 * against a count read beforehand instead of fixed totals. Time moves only through the `clock`
 * control.
 */
import type { WaitlistClientsPage, WaitlistOverview } from '@tavo/contract/schemas/waitlist';
import { WAITLIST_PATHS } from '@tavo/contract/waitlist';
import { expect, it } from 'vitest';
import { removeAccount } from '../../records/remove-account';
import { setStage } from '../../records/units';
import { found } from '../../server/refusal';
import { openTestPark, WEDNESDAY_MORNING } from '../../test-park';

const RIDER = '9130001001';
const TECHNICIAN = '9130000003';
const MANAGER = '9130000004';

async function openWaitlist() {
  const opened = await openTestPark();
  // The overview drops a line without demand, hence the fallback to 0; `today` is the last day of
  // the trend.
  async function demand() {
    const overview: WaitlistOverview = (await opened.as(MANAGER)('GET', WAITLIST_PATHS.staff)).body;
    const u2 = overview.models.find(({ modelId }) => modelId === 'u2');
    return { count: u2?.count ?? 0, today: u2?.trend.at(-1) };
  }
  return { ...opened, demand };
}

it.each(['withdraws', 'is deleted'])('a rider who %s stays only in the trend', async (how) => {
  const { park, as, control, demand } = await openWaitlist();
  await control('newRider', { phone: RIDER, name: 'Смирнова Ольга' });
  const { count } = await demand();
  const today = { day: '2026-03-11', count: 1 };

  // The rider joins before either way out, so the trend has a joining to remember.
  await as(RIDER)('POST', WAITLIST_PATHS.mine, { modelId: 'u2', acknowledged: true });
  expect(await demand()).toEqual({ count: count + 1, today });

  if (how === 'withdraws') await as(RIDER)('DELETE', WAITLIST_PATHS.model('u2'));
  else removeAccount(park, park.accounts.rider(RIDER));
  // The count falls back to its start while today's 1 remains.
  expect(await demand()).toEqual({ count, today });
});

it('tells those who wait for a line, once, when it has a bike again', async () => {
  const { park, as, control, demand } = await openWaitlist();
  await control('newRider', { phone: RIDER, name: 'Смирнова Ольга' });
  await as(RIDER)('POST', WAITLIST_PATHS.mine, { modelId: 'u2', acknowledged: true });
  const news = () => park.notifications.filter(({ destination }) => destination?.modelId === 'u2');
  await control('clock', { now: WEDNESDAY_MORNING + 1000 });
  // The clock has moved, but no bike was freed, so nobody is told.
  expect(news()).toEqual([]);

  const { count } = await demand();
  const mended = found(park.units.find((unit) => unit.modelId === 'u2-45' && unit.workshop));
  setStage(park, mended, null);
  // Two steps of the clock: the first tells the riders, the second must not tell them again.
  await control('clock', { now: WEDNESDAY_MORNING + 2000 });
  await control('clock', { now: WEDNESDAY_MORNING + 3000 });
  // As many different riders as waited, and as many notices: nobody is missed and nobody told
  // twice.
  expect(new Set(news().map(({ riderId }) => riderId)).size).toBe(count);
  expect(news()).toHaveLength(count);
  expect((await demand()).count).toBe(0);
  expect((await as(RIDER)('GET', WAITLIST_PATHS.mine)).body).toEqual({ items: [] });
});

it('lists everybody who waits once, page by page, and not to a technician', async () => {
  const { as, demand } = await openWaitlist();
  const path = WAITLIST_PATHS.clients('u2');
  const first: WaitlistClientsPage = (await as(MANAGER)('GET', path)).body;
  const second = (await as(MANAGER)('GET', `${path}?cursor=${first.nextCursor}`)).body;

  const ids = [...first.items, ...second.items].map(({ riderId }) => riderId);
  const { count } = await demand();
  // The seeds put up to 27 riders on `u2` and end the waits at index 4, 13 and 22. That leaves up
  // to 24: 20 on the first page, 4 on the second, and no further cursor.
  expect([ids.length, new Set(ids).size, second.nextCursor]).toEqual([count, count, null]);
  expect((await as(TECHNICIAN)('GET', path)).status).toBe(403);
  expect((await as(TECHNICIAN)('GET', WAITLIST_PATHS.staff)).status).toBe(403);
});
