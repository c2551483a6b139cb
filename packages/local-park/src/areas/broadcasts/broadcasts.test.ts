/*
 * Tests broadcasts on a seeded test park: whom an audience reaches, when a rent counts as ending,
 * that a scheduled send happens once, and who may not read the pages. Audiences are asked of
 * recipientsOf directly, the rest goes through requests. Time moves only where a test moves the
 * clock.
 */
import { BROADCAST_PATHS } from '@tavo/contract/broadcasts';
import { STAFF_PUSH_SETTINGS_PATH } from '@tavo/contract/deposits';
import { HOUR_MS } from '@tavo/domain/park-time';
import { expect, it } from 'vitest';
import { MANAGER, TECHNICIAN } from '../../cast/staff';
import { openTestPark, WEDNESDAY_MORNING } from '../../test-park';
import { type Addressing, recipientsOf } from './audiences';

const NEWS = { title: 'Гололёд', text: 'Тормозите заранее', advertising: false, audience: 'all' };
const EVERYBODY: Addressing = {
  audience: 'all',
  advertising: false,
  riderIds: [],
  modelId: null,
  inactiveDays: null,
};

// Each row names an addressing, a number it must reach and one it must spare; what a row leaves
// out comes from EVERYBODY.
it.each<[Partial<Addressing>, string, string]>([
  [{ advertising: true }, '9130000002', '9130000013'],
  [{ audience: 'active_rent' }, '9130000002', '9130000009'],
  [{ audience: 'debtors' }, '9130000002', '9130000009'],
  [{ audience: 'unverified' }, '9130000013', '9130000002'],
  [{ audience: 'model', modelId: 'u5-45' }, '9130000002', '9130000009'],
  [{ audience: 'never_rented' }, '9130000009', '9130000002'],
])('%j reaches %s and not %s', async (addressing, reached, spared) => {
  const { park } = await openTestPark();
  const phones = recipientsOf(park, { ...EVERYBODY, ...addressing }).map(({ phone }) => phone);
  expect(phones).toContain(reached);
  expect(phones).not.toContain(spared);
});

it('a rent is ending on its last day and the day before, not once it is overdue', async () => {
  const { park } = await openTestPark();
  // Asks the same park as of another day, so the four answers differ by the clock alone.
  const isEnding = (days: number) =>
    park.clock.asOf(WEDNESDAY_MORNING + days * 24 * HOUR_MS, () =>
      recipientsOf(park, { ...EVERYBODY, audience: 'rent_ending' }).some(
        ({ phone }) => phone === '9130000002',
      ),
    );
  // Days after Wednesday: too early on 3, the day before on 4, the last day on 5, overdue on 6.
  expect([3, 4, 5, 6].map(isEnding)).toEqual([false, true, true, false]);
});

it('a scheduled broadcast goes out once, and can then no longer be cancelled', async () => {
  const { park, as, control } = await openTestPark();
  const manager = as(MANAGER);
  // An hour ahead, so creating it delivers nothing yet.
  const sendAt = WEDNESDAY_MORNING + HOUR_MS;
  const { body } = await manager('POST', BROADCAST_PATHS.list, { ...NEWS, sendAt });
  const delivered = () => park.notifications.filter(({ ref }) => ref?.id === body.id).length;
  expect(delivered()).toBe(0);

  await control('clock', { now: sendAt });
  // The first move makes the broadcast due; this second one would double the count if a sent
  // broadcast went out again.
  await control('clock', { now: sendAt + HOUR_MS });
  // NEWS is for all and not advertising, so consent to ads plays no part and the count is that of
  // all riders.
  expect(delivered()).toBe(park.accounts.riders().length);
  expect(await manager('POST', BROADCAST_PATHS.cancel(body.id), {})).toEqual({
    status: 409,
    body: { error: 'already_sent' },
  });
});

it.each([
  [TECHNICIAN, BROADCAST_PATHS.list],
  [TECHNICIAN, BROADCAST_PATHS.templates],
  [MANAGER, STAFF_PUSH_SETTINGS_PATH],
])('%s may not read %s', async (phone, path) => {
  const { as } = await openTestPark();
  expect((await as(phone)('GET', path)).status).toBe(403);
});
