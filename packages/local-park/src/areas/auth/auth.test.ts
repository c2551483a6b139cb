/*
 * Exercises the sign-in rules through the server: codes, calls, refresh tokens, viewed roles,
 * passwords and the blacklist. Every test opens its own park, so quotas, locks and sessions don't
 * carry over. Time limits are reached by moving the park's clock, not by waiting. Accounts,
 * tickets and blacklist entries are put straight into the park where the calls that make them
 * aren't the point.
 */
import { AUTH_PATHS } from '@tavo/contract/auth';
import type { TokenPair } from '@tavo/contract/schemas/auth';
import { describe, expect, it } from 'vitest';
import { createPark } from '../../create-park';
import { createServer } from '../../server/server';

async function openPark() {
  const park = createPark();
  const server = await createServer(park);
  // Answers with the status and the parsed body, so that refusals can be compared like successes.
  // The token is sent only when one is given.
  const post = async (path: string, payload: object, token?: string) => {
    const headers = token ? { authorization: `Bearer ${token}` } : {};
    const answer = await server.inject({ method: 'POST', url: `/api${path}`, payload, headers });
    return { status: answer.statusCode, body: answer.json() };
  };
  return { park, server, post };
}

it('signs a rider in by the code sent, once a minute', async () => {
  const { park, post } = await openPark();
  const phone = '9130000001';
  await post(AUTH_PATHS.code, { phone });
  expect((await post(AUTH_PATHS.code, { phone })).body).toEqual({
    error: 'cooldown',
    retryAfterSec: 60,
  });
  const code = park.codes.sentTo(phone);
  expect((await post(AUTH_PATHS.verify, { phone, code })).body).toMatchObject({ role: 'rider' });
});

describe('a refresh token that has been replaced', () => {
  // Signs in and refreshes once. `old` is the token that was replaced, and `lost` is the pair that
  // came back, taken as never having reached the app.
  async function replaced() {
    const { park, server, post } = await openPark();
    const refresh = (refreshToken: string) => post(AUTH_PATHS.refresh, { refreshToken });
    const old = park.sessions.signIn(park.accounts.open('9130000001')).refreshToken;
    const lost: TokenPair = (await refresh(old)).body;
    // Asking for the session counts as using the access token, which ends the life of the replaced
    // refresh token. Tests must therefore place this call with care.
    const sessionOf = async (token: string) => {
      const headers = { authorization: `Bearer ${token}` };
      return (await server.inject({ url: `/api${AUTH_PATHS.session}`, headers })).statusCode;
    };
    return { park, post, refresh, old, lost, sessionOf };
  }

  it('brings the same new tokens as often as they are lost, and for their full time', async () => {
    const { park, refresh, old, lost, sessionOf } = await replaced();
    // Moves to the moment the lost access token would expire, so that a repeated answer has to
    // carry later times to be of use.
    park.clock.set(lost.accessExpiresAt);
    // The times are set apart because they must grow, while the tokens themselves must stay the
    // same.
    const { accessExpiresAt, refreshExpiresAt, ...tokens } = lost;
    expect((await refresh(old)).body).toMatchObject(tokens);
    const again: TokenPair = (await refresh(old)).body;
    expect(again).toMatchObject(tokens);
    expect(again.accessExpiresAt).toBeGreaterThan(accessExpiresAt);
    expect(again.refreshExpiresAt).toBeGreaterThan(refreshExpiresAt);
    // Comes last, since this use would stop `old` from being answered again.
    expect(await sessionOf(again.accessToken)).toBe(200);
  });

  it('is dead once the new access token has been used', async () => {
    const { refresh, old, lost, sessionOf } = await replaced();
    // A used access token shows that the new pair arrived, so the old token is no longer needed.
    expect(await sessionOf(lost.accessToken)).toBe(200);
    expect((await refresh(old)).status).toBe(401);
    // The new refresh token keeps working after the old one is refused.
    expect((await refresh(lost.refreshToken)).status).toBe(200);
  });

  it('is dead once the new refresh token has been used', async () => {
    const { refresh, old, lost } = await replaced();
    expect((await refresh(lost.refreshToken)).status).toBe(200);
    expect((await refresh(old)).status).toBe(401);
  });

  it('still ends the sign-in', async () => {
    const { post, refresh, old, lost } = await replaced();
    // Signing out with the replaced token ends the whole session, so its successor is refused as
    // well.
    await post(AUTH_PATHS.logout, { refreshToken: old });
    expect((await refresh(lost.refreshToken)).status).toBe(401);
  });
});

// No code has been sent in the last case: the letter in `12a4` is refused before any sent code is
// looked up.
it.each([
  [AUTH_PATHS.code, { phone: '8001234567' }, 400, 'invalid_phone'],
  [AUTH_PATHS.code, { phone: '9130000001', channel: 'vk' }, 400, 'invalid_channel'],
  [AUTH_PATHS.verify, { phone: '9130000001', code: '12a4' }, 400, 'malformed_code'],
])('refuses %s with %o', async (path, body, status, error) => {
  const { post } = await openPark();
  expect(await post(path, body)).toMatchObject({ status, body: { error } });
});

it('lets nobody guess a code, or have codes sent without end', async () => {
  const { park, post } = await openPark();
  const phone = '9130000001';
  // The clock is held still so that all the checks fall within one minute.
  park.clock.set(park.clock.now(), true);
  await post(AUTH_PATHS.code, { phone });
  const right = park.codes.sentTo(phone);
  const verify = async (code?: string) => (await post(AUTH_PATHS.verify, { phone, code })).body;
  // Picks a code that is sure to be wrong, even if the one sent happens to be 0000.
  for (let i = 0; i < 5; i += 1) await verify(right === '0000' ? '1111' : '0000');
  // Five wrong tries have used the code up, so even the right one fails. These fifteen bring the
  // checks to 20, the limit for a minute.
  for (let i = 5; i < 20; i += 1) expect(await verify(right)).toEqual({ error: 'invalid_code' });
  // The 21st check meets the limit, with the full 60 seconds to wait because no time has passed.
  expect(await verify(right)).toEqual({ error: 'rate_limited', retryAfterSec: 60 });

  const askAgain = () => {
    // Exactly 60 seconds leaves a wait of 0, so the cooldown lets the request through.
    park.clock.set(park.clock.now() + 60_000, true);
    return post(AUTH_PATHS.code, { phone });
  };
  // With the code sent at the start, these nine make ten, the most a number gets in a day.
  for (let i = 1; i < 10; i += 1) expect((await askAgain()).status).toBe(200);
  expect((await askAgain()).body).toEqual({ error: 'daily_limit' });
});

it('keeps the viewed role of a staff member over a refresh', async () => {
  const { park, post } = await openPark();
  const staff = {
    name: 'Котов Олег',
    role: 'manager',
    title: 'manager',
    password: 'park-2026',
  } as const;
  const pair = park.sessions.signIn(park.accounts.open('9130000004', { staff }));
  // Refused, as a manager may not view the app as an owner.
  expect((await post(AUTH_PATHS.viewRole, { role: 'owner' }, pair.accessToken)).status).toBe(403);
  await post(AUTH_PATHS.viewRole, { role: 'rider' }, pair.accessToken);
  // The refresh must carry over the viewed role along with the member's own.
  const renewed = await post(AUTH_PATHS.refresh, { refreshToken: pair.refreshToken });
  expect(renewed.body).toMatchObject({ role: 'rider', staffRole: 'manager' });
});

it('locks the password of a staff member after five wrong ones', async () => {
  const { park, post } = await openPark();
  const phone = '9130000004';
  park.accounts.open(phone, {
    staff: { name: 'Котов Олег', role: 'manager', title: 'manager', password: 'right-one' },
  });
  // Made directly, which skips the code that would come before the password.
  const { ticket } = park.codes.passwordStep(phone, true);
  const enter = (password: string) => post(AUTH_PATHS.password, { ticket, password });
  // One ticket serves every try, since a wrong password doesn't close it.
  for (let i = 0; i < 5; i += 1)
    expect((await enter('wrong-one')).body.error).toBe('wrong_password');
  // The right password is refused too while the lock lasts.
  expect((await enter('right-one')).body.error).toBe('password_locked');
  // 301 seconds, one more than the lock.
  park.clock.set(park.clock.now() + 301_000);
  expect((await enter('right-one')).status).toBe(200);
});

it('takes a first password once, and a good one only', async () => {
  const { park, post } = await openPark();
  const phone = '9130000007';
  park.accounts.open(phone, {
    staff: { name: 'Котов Олег', role: 'technician', title: 'technician', password: null },
  });
  // Both tickets are made while there is no password, so each is good for setting one.
  const tickets = [park.codes.passwordStep(phone, false), park.codes.passwordStep(phone, false)];
  const [first, second] = tickets.map(({ ticket }) => ticket);
  const set = (ticket: string | undefined, password: string) =>
    post(AUTH_PATHS.password, { ticket, password });
  // One is too short, one has no digit and one has no letter. The ticket survives each refusal and
  // is used again below.
  for (const weak of ['short1', 'onlyletters', '1234567890']) {
    expect((await set(first, weak)).body.error).toBe('weak_password');
  }
  expect((await set(first, 'park-2026')).status).toBe(200);
  // The second ticket is still open, but the first has set a password meanwhile, and that must not
  // be overwritten.
  expect((await set(second, 'park-2027')).body.error).toBe('password_exists');
});

it('hands out five numbers to call in a row, and none to a number on the blacklist', async () => {
  const { park, post } = await openPark();
  const phone = '9130000001';
  for (let i = 0; i < 5; i += 1)
    expect((await post(AUTH_PATHS.callIn, { phone })).status).toBe(200);
  // Only the error is compared, as the clock runs on and the seconds left may vary.
  expect((await post(AUTH_PATHS.callIn, { phone })).body).toMatchObject({ error: 'too_many' });

  const entry = { reason: null, adminRole: 'owner', adminTitle: 'owner', createdAt: 0 } as const;
  park.blacklist.set(phone, { phone, ...entry });
  // The refusal tells the person whom to call, so the park's number has to show up formatted in
  // the message.
  park.phone = '3832000000';
  const refused = await post(AUTH_PATHS.code, { phone });
  expect(refused.body.error).toBe('blacklisted');
  expect(refused.body.message).toContain('+7 383 200-00-00');
});
