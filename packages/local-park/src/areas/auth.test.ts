/*
 * Drives sign-in over HTTP calls against a park made afresh for each test. It follows a rider from
 * code to refreshed tokens, a manager viewing the app as a rider, and a staff password through its
 * lock. Where a step isn't under test, the tests reach into `park` to open accounts, sign in or
 * make a ticket directly.
 */
import { AUTH_PATHS } from '@tavo/contract/auth';
import type { TokenPair } from '@tavo/contract/schemas/auth';
import { expect, it } from 'vitest';
import { createPark } from '../create-park';
import { createServer } from '../server';

async function openPark() {
  const park = createPark();
  const server = await createServer(park);
  const post = async (path: string, payload: object, token?: string) => {
    const headers = token ? { authorization: `Bearer ${token}` } : {};
    // `inject` hands the request to the server without opening a port.
    const answer = await server.inject({ method: 'POST', url: `/api${path}`, payload, headers });
    return { status: answer.statusCode, body: answer.json() };
  };
  return { park, server, post };
}

it('signs a rider in by code and retires each refresh token it replaces', async () => {
  const { park, post } = await openPark();
  const phone = '9130000001';
  await post(AUTH_PATHS.code, { phone });
  expect((await post(AUTH_PATHS.code, { phone })).body).toEqual({
    error: 'cooldown',
    retryAfterSec: 60,
  });
  // The refused second request sent nothing, so the first code is still the one to enter.
  const code = park.codes.sentTo(phone);
  const first: TokenPair = (await post(AUTH_PATHS.verify, { phone, code })).body;
  const { refreshToken } = first;
  expect((await post(AUTH_PATHS.refresh, { refreshToken })).status).toBe(200);
  expect((await post(AUTH_PATHS.refresh, { refreshToken })).status).toBe(401);
});

it('keeps the viewed role of a staff member over a refresh', async () => {
  const { park, post } = await openPark();
  const staff = { role: 'manager', title: 'manager', password: 'park-2026' } as const;
  const pair = park.sessions.signIn(park.accounts.open('9130000004', { staff }));
  // A manager can't look at the app as an owner; the refusal leaves the session usable for the
  // next call.
  expect((await post(AUTH_PATHS.viewRole, { role: 'owner' }, pair.accessToken)).status).toBe(403);
  await post(AUTH_PATHS.viewRole, { role: 'rider' }, pair.accessToken);
  const renewed = await post(AUTH_PATHS.refresh, { refreshToken: pair.refreshToken });
  // `role` is the viewed one, `staffRole` the member's own.
  expect(renewed.body).toMatchObject({ role: 'rider', staffRole: 'manager' });
});

it('locks the password of a staff member after five wrong ones', async () => {
  const { park, post } = await openPark();
  const phone = '9130000004';
  park.accounts.open(phone, {
    staff: { role: 'manager', title: 'manager', password: 'right-one' },
  });
  const { ticket } = park.codes.passwordStep(phone, true);
  const enter = (password: string) => post(AUTH_PATHS.password, { ticket, password });
  // The fifth wrong password still answers `wrong_password`, but it sets the lock that the sixth
  // try meets, even with the right one.
  for (let i = 0; i < 5; i += 1)
    expect((await enter('wrong-one')).body.error).toBe('wrong_password');
  expect((await enter('right-one')).body.error).toBe('password_locked');
  // One second past the lock of 300 seconds, and well within the ticket's ten minutes.
  park.clock.set(park.clock.now() + 301_000);
  expect((await enter('right-one')).status).toBe(200);
});
