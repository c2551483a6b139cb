/*
 * Checks at park level and over HTTP how a sign-in ends, either closed by its owner or lapsed with
 * time.
 */
import { AUTH_PATHS } from '@tavo/contract/auth';
import { DAY_MS } from '@tavo/domain/park-time';
import { expect, it } from 'vitest';
import { openTestPark, WEDNESDAY_MORNING } from '../../test-park';

const ORLOV = '9130000002';

it("ends a sign-in for its own account only, and keeps it in that account's list", async () => {
  const { park, as } = await openTestPark();
  const { accessToken, refreshToken } = park.sessions.signIn(park.accounts.rider(ORLOV));
  const id = park.sessions.byAccess(accessToken)?.id ?? '';
  const path = AUTH_PATHS.device.replace(':id', id);

  // Another account gets 404, as if the id did not exist, and the session stays usable.
  expect((await as('9130000005')('DELETE', path)).status).toBe(404);
  expect(park.sessions.byAccess(accessToken)).toBeDefined();
  await as(ORLOV)('DELETE', path);
  // Closing ends both tokens at once, while the record stays in the history with its closing time.
  expect(park.sessions.byAccess(accessToken)).toBeUndefined();
  expect(park.sessions.refresh(refreshToken)).toBeNull();
  const { items } = (await as(ORLOV)('GET', AUTH_PATHS.devices)).body;
  expect(items).toContainEqual(expect.objectContaining({ id, closedAt: WEDNESDAY_MORNING }));
});

it('renews no sign-in that has lapsed', async () => {
  const { park } = await openTestPark();
  const { refreshToken } = park.sessions.signIn(park.accounts.rider(ORLOV));
  // The clock jumps 61 days without any activity, after which the refresh token yields null.
  park.clock.set(WEDNESDAY_MORNING + 61 * DAY_MS);
  expect(park.sessions.refresh(refreshToken)).toBeNull();
});
