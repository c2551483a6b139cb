/*
 * Checks SOS calls through the routes of a test park. One test walks a call from new to resolved
 * and looks at what the rider, the staff and the audit get; the other uses up a rider's quota.
 * Time moves only when a test sets the clock, so timestamps and the end of the quota window can be
 * compared exactly.
 */
import { SOS_PATHS } from '@tavo/contract/sos';
import { MINUTE_MS } from '@tavo/domain/park-time';
import { expect, test } from 'vitest';
import { openTestPark, WEDNESDAY_MORNING } from '../../test-park';

const RIDER = '9130000002';
const TECHNICIAN = '9130000003';
const NO_PLACE = { geoStatus: 'denied' };

test('a step reaches the rider, the staff and the audit, and cannot be taken twice', async () => {
  const { park, as, listen } = await openTestPark();
  const { id } = (await as(RIDER)('POST', SOS_PATHS.mine, NO_PLACE)).body;
  const step = (status: string, phone = TECHNICIAN) =>
    as(phone)('POST', SOS_PATHS.status(id), { status });
  // Listening starts once the call has been raised, so its sos.created is not among what the staff
  // hear.
  const [riderHeard, staffHeard] = [listen(RIDER, 'rider'), listen(TECHNICIAN, 'staff')];

  // The refused rider must leave the call at new, or the technician's step on the next line would
  // fail.
  expect((await step('accepted', RIDER)).status).toBe(403);
  expect((await step('accepted')).body).toMatchObject({ crm: { bikeTitle: expect.any(String) } });
  // From accepted there is no step to accepted. The refusal comes before any event is sent, so the
  // lists below hold the traces of one step only.
  expect(await step('accepted')).toEqual({ status: 409, body: { error: 'invalid_transition' } });
  expect(riderHeard()).toEqual(['sos.updated', 'notification.created']);
  expect(staffHeard()).toEqual(['sos.updated']);
  expect(park.audit[0]?.details).toEqual({ sosId: id, from: 'new', to: 'accepted' });

  // One minute on, resolving moves statusUpdatedAt but must leave firstHandledAt at the time of
  // the first step.
  park.clock.set(WEDNESDAY_MORNING + MINUTE_MS, true);
  expect((await step('resolved')).body).toMatchObject({
    firstHandledAt: WEDNESDAY_MORNING,
    statusUpdatedAt: WEDNESDAY_MORNING + MINUTE_MS,
  });
  expect((await as(RIDER)('GET', SOS_PATHS.mine)).body.items).toMatchObject([
    { id, status: 'resolved' },
  ]);
  expect((await as(TECHNICIAN)('GET', SOS_PATHS.staffOne(crypto.randomUUID()))).status).toBe(404);
});

test("a rider's sixth call in ten minutes is refused, and nobody else's", async () => {
  const { park, as } = await openTestPark();
  const call = async (phone: string) => (await as(phone)('POST', SOS_PATHS.mine, NO_PLACE)).status;
  for (let made = 0; made < 5; made += 1) expect(await call(RIDER)).toBe(200);
  // The other rider's first call passes at the same moment, which shows that the count is kept per
  // account.
  expect([await call(RIDER), await call('9130000011')]).toEqual([429, 200]);
  // Exactly 600 seconds after the five calls the window is over, so the rider can call again.
  park.clock.set(WEDNESDAY_MORNING + 10 * MINUTE_MS, true);
  expect(await call(RIDER)).toBe(200);
});
