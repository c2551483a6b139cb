/*
 * Checks which events a listener hears and which pushes go out when a rider is notified, registers
 * or calls for help. Each test opens its own seeded park, starts listening, and only then acts,
 * since a listener reports just what was sent after it began. Pushes are read back through the
 * `pushes` control.
 */
import { ME_PATHS } from '@tavo/contract/me';
import { SOS_PATHS } from '@tavo/contract/sos';
import { ADS_EDITIONS } from '@tavo/domain/consents';
import { expect, it } from 'vitest';
import { MANAGER, TECHNICIAN } from '../cast/staff';
import { CURRENT_CONSENTS, newRider } from '../records/rider-card';
import { openTestPark } from '../test-park';
import { notifyRider } from './notifications';

const RIDER = '9130001001';

// Each row gives the consent editions that differ from the current ones, the advertising flag and
// the number of pushes expected. The event is expected in every row, because `notifyRider` sends
// it before consents are looked at.
it.each([
  ['news', {}, false, 1],
  ['news, under a consent from before pushes', { pdn: '2026-10-06' }, false, 0],
  ['advertising', {}, true, 1],
  ['advertising that he allowed for the feed only', { ads: ADS_EDITIONS.feed }, true, 0],
])(
  'notifies a rider of %s, and pushes as he agreed',
  async (_name, editions, advertising, pushes) => {
    const { park, control, listen } = await openTestPark();
    const form = { name: 'Белова Анна', consents: { ...CURRENT_CONSENTS, ...editions } };
    const { id } = park.accounts.open(RIDER, { rider: newRider(RIDER, form, 0) });
    const heard = listen(RIDER, 'rider');
    notifyRider(park, id, { title: 'Сезон открыт', text: 'Ждём', ref: null }, { advertising });
    expect(heard()).toEqual(['notification.created']);
    expect(await control('pushes', { phone: RIDER })).toHaveLength(pushes);
  },
);

it('tells the staff whom it concerns of a new rider and his calls for help', async () => {
  const { park, as, control, listen } = await openTestPark();
  // Emptied after the seeding, so that the routes below come from this test alone.
  park.outbox = [];
  const heard = listen(MANAGER, 'staff');
  await as(RIDER)('POST', ME_PATHS.register, { name: 'Белова Анна', consents: CURRENT_CONSENTS });
  const call = async () => (await as(RIDER)('POST', SOS_PATHS.mine, { geoStatus: 'denied' })).body;
  const first = await call();
  expect(heard()).toEqual(['rider.created', 'feed.updated', 'sos.created', 'feed.updated']);
  // The clock stands still, so both items carry the same time; the one added later must still come
  // first.
  expect(park.staffFeed.slice(0, 2)).toMatchObject([
    { kind: 'sos_new', ref: { id: first.id } },
    { kind: 'rider_new', text: 'Белова Анна' },
  ]);
  const routes = async (phone: string) =>
    (await control('pushes', { phone })).map(({ route }) => route);
  expect(await routes(MANAGER)).toEqual(['staff-sos', 'staff-rider']);
  expect(await routes(TECHNICIAN)).toEqual(['staff-sos']);

  const second = await call();
  const page = async (query: string) =>
    (await as(MANAGER)('GET', `${SOS_PATHS.staff}?${query}`)).body;
  // Both calls were made at the same instant, so the cursor has to part them by more than their
  // time.
  const { items, nextCursor } = await page('limit=1');
  expect(items).toMatchObject([{ id: second.id }]);
  expect((await page(`limit=1&cursor=${nextCursor}`)).items).toMatchObject([{ id: first.id }]);
});
