/*
 * Tests how a rider registers, changes the profile and deletes the account. Most tests start with
 * signIn, which opens a bare account in a park of its own and sends requests to the server with
 * that account's token. The last one needs a staff member and takes the test park instead. No test
 * leans on the state of another.
 */
import { AUTH_PATHS } from '@tavo/contract/auth';
import { ME_PATHS } from '@tavo/contract/me';
import { expect, it } from 'vitest';
import { seedPastRent } from '../../cast/histories';
import { OWNER } from '../../cast/staff';
import { createPark } from '../../create-park';
import { addClient, openClient } from '../../records/clients';
import { addFine, decideFine } from '../../records/fines';
import { createServer } from '../../server/server';
import { openTestPark } from '../../test-park';

const CONSENTS = { pdn: '2026-11-08', offer: '2026-11-16', ads: null };

/**
 * Opens an account that has a phone but no rider, so registration is still ahead. The session is
 * made directly in the park, without the sign-in requests.
 */
async function signIn(phone: string) {
  const park = createPark();
  const account = park.accounts.open(phone);
  const { accessToken } = park.sessions.signIn(account);
  const server = await createServer(park);
  // Without a body the payload is left out altogether, as GET and DELETE need.
  const call = async (method: 'GET' | 'POST' | 'PATCH' | 'DELETE', path: string, body?: object) => {
    const answer = await server.inject({
      method,
      url: `/api${path}`,
      headers: { authorization: `Bearer ${accessToken}` },
      ...(body && { payload: body }),
    });
    return { status: answer.statusCode, body: answer.json() };
  };
  return { park, account, call };
}

it('registers a newcomer once, under a name and an address that hold', async () => {
  const { park, call } = await signIn('9130000001');
  // The phone is the client's second one, so the lookup has to go beyond the first.
  addClient(park, { name: 'Сергеева Анна', phones: ['9520000000', '9130000001'] });
  // A 401 would end the sign-in.
  expect(await call('GET', ME_PATHS.me)).toMatchObject({
    status: 404,
    body: { error: 'not_registered' },
  });
  expect((await call('GET', ME_PATHS.crmProfile)).body).toEqual({
    found: true,
    name: 'Сергеева Анна',
  });

  // Name, email and one consent are wrong at once, and a single answer has to name all three, in
  // the order in which the route checks them.
  const form = { name: 'Anna', email: 'anna@mail', consents: { ...CONSENTS, pdn: 'staff' } };
  const refused = (await call('POST', ME_PATHS.register, form)).body;
  expect(refused.fields.map(({ field }: { field: string }) => field)).toEqual([
    'name',
    'email',
    'pdn',
  ]);

  // Typed in small letters, the name has to come back with capitals. The email is left out, which
  // is allowed.
  const right = { name: 'сергеева анна', consents: CONSENTS };
  const { body } = await call('POST', ME_PATHS.register, right);
  expect(body).toMatchObject({ name: 'Сергеева Анна', phone: '9130000001', verified: false });
  for (const [method, path] of [
    ['POST', ME_PATHS.register],
    ['GET', ME_PATHS.crmProfile],
  ] as const) {
    // The repeated form is a valid one, so the refusal comes from the account's state and not from
    // its fields.
    const again = await call(method, path, method === 'POST' ? right : undefined);
    expect(again.body.error).toBe('already_registered');
  }
});

it('confirms at once whoever has rented before', async () => {
  const { park, call } = await signIn('9130000001');
  const client = addClient(park, { name: 'Сергеева Анна', phones: ['9130000001'] });
  // A rent for a week that began 60 days ago. The client in the test above had no rent, and there
  // verified stayed false.
  seedPastRent(park, client, { modelId: 'u5-45', term: 'week', began: 60 });
  const { body } = await call('POST', ME_PATHS.register, {
    name: 'Сергеева Анна',
    consents: CONSENTS,
  });
  expect(body.verified).toBe(true);
});

it('changes only what a patch names, and keeps an account that owes a fine', async () => {
  const { park, account, call } = await signIn('9130000001');
  // Email and the consent to ads are filled in first, so that the next patch has something to
  // lose.
  await call('POST', ME_PATHS.register, {
    name: 'Сергеева Анна',
    email: 'anna@mail.ru',
    consents: { ...CONSENTS, ads: '2026-10-06' },
  });
  const { body } = await call('PATCH', ME_PATHS.me, { pdnVersion: '2026-11-08' });
  expect(body).toMatchObject({
    email: 'anna@mail.ru',
    consents: { pdn: { version: '2026-11-08' }, ads: { version: '2026-10-06' } },
  });
  // An explicit null clears the email and false withdraws the consent, whereas fields left out of
  // a patch stay as they were.
  expect((await call('PATCH', ME_PATHS.me, { email: null, consentAds: false })).body).toMatchObject(
    { email: null, consents: { ads: null } },
  );

  // The fine has no items: the refusal below hangs on its status, not on its amount.
  const fine = addFine(park, {
    client: openClient(park, park.accounts.rider(account.phone)),
    unitId: null,
    items: [],
  });
  decideFine(park, fine, { decision: 'unpaid', promisedAt: park.clock.now() });
  expect((await call('DELETE', ME_PATHS.me)).body.error).toBe('open_fine');
  decideFine(park, fine, { decision: 'paid' });
  expect((await call('DELETE', ME_PATHS.me)).status).toBe(200);
  // The token outlives the account but no longer opens a session, hence 401 and not the 404 of an
  // unregistered rider.
  expect((await call('GET', ME_PATHS.me)).status).toBe(401);
});

it('keeps the account of a staff member who looks at the app as a rider', async () => {
  const { park, as } = await openTestPark();
  // The owner switches to the rider's view first, as the deletion route serves riders.
  await as(OWNER)('POST', AUTH_PATHS.viewRole, { role: 'rider' });
  const answer = await as(OWNER)('DELETE', ME_PATHS.me);
  expect(answer).toEqual({ status: 409, body: { error: 'staff' } });
  // Neither the change of view nor the refused deletion may touch the stored role.
  expect(park.accounts.staff(OWNER).staff.role).toBe('owner');
});
