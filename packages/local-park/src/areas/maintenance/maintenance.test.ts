/*
 * Tests maintenance marks by sending requests to a test park: first the refusals, then a mark that
 * succeeds and what it changes. The two named phones belong to riders from this area's seeds.
 */
import { maintenanceDonePath } from '@tavo/contract/maintenance';
import { ME_PATHS } from '@tavo/contract/me';
import { MAINTENANCE_CHECK_KEYS } from '@tavo/domain/maintenance-checklist';
import { expect, it } from 'vitest';
import { MANAGER, TECHNICIAN } from '../../cast/staff';
import { openTestPark } from '../../test-park';

const NOTED = '9130000301';
const WITHOUT_UNIT = '9130000302';

/**
 * Builds a full checklist with every point 'ok' and lays the given fields over the first point
 * alone, so that a case can spoil just one.
 */
const checklist = (first: object) => ({
  checklistVersion: 2,
  checklist: MAINTENANCE_CHECK_KEYS.map((key, index) => ({
    key,
    state: 'ok',
    ...(index === 0 && first),
  })),
});

// A remindAt of 1 is a millisecond after the epoch, far outside the window for reminders.
it.each([
  ['9130000002', {}, 'not_due'],
  ['9130000009', {}, 'no_rental'],
  [NOTED, { state: 'replaced' }, 'checklist_incomplete'],
  [NOTED, { state: 'note', remindAt: 1 }, 'checklist_timer'],
  [WITHOUT_UNIT, { state: 'note' }, 'checklist_unit_missing'],
])('a mark for %s with %j is refused as %s', async (phone, first, error) => {
  const { park, as } = await openTestPark();
  const path = maintenanceDonePath(park.accounts.rider(phone).id);
  expect(await as(TECHNICIAN)('POST', path, checklist(first))).toEqual({
    status: 409,
    body: { error },
  });
});

it("a technician's mark moves the rider's own date, once", async () => {
  const { park, as, listen } = await openTestPark();
  const heard = listen(NOTED, 'rider');
  const mark = (by: string) =>
    as(by)('POST', maintenanceDonePath(park.accounts.rider(NOTED).id), checklist({}));
  // The manager's refused try leaves no mark behind, or the technician's first one would fail.
  expect((await mark(MANAGER)).status).toBe(403);
  expect((await mark(TECHNICIAN)).status).toBe(200);
  expect((await mark(TECHNICIAN)).body).toEqual({ error: 'already_done' });
  expect(heard()).toEqual(['rider.updated']);
  // The seeded mark and this one make two.
  expect((await as(NOTED)('GET', ME_PATHS.me)).body).toMatchObject({
    maintenanceDone: 2,
    bikeMaintenance: [{ inDays: 14 }],
  });
});
