/*
 * Tests the content area through its HTTP routes and controls, on a seeded park or the shared test
 * park. They cover which items a rider gets, how views are recorded per account, who may fetch the
 * look, the content and both kinds of photo, and which events the streams hear.
 */
import { CONTENT_PATHS } from '@tavo/contract/content';
import { LOOK_PATHS } from '@tavo/contract/look';
import type { PublicContentList } from '@tavo/contract/schemas/content';
import { expect, it } from 'vitest';
import { createPark } from '../../create-park';
import { seed } from '../../seed';
import { createServer } from '../../server/server';
import { openTestPark } from '../../test-park';
import { publications } from './records';

async function openPark() {
  const park = createPark();
  seed(park);
  const server = await createServer(park);
  const tokenOf = (phone: string) => park.sessions.signIn(park.accounts.open(phone)).accessToken;
  // The presence of a payload picks the method, so an empty object still makes a POST.
  const call = (path: string, token?: string, payload?: object) =>
    server.inject({
      method: payload ? 'POST' : 'GET',
      url: `/api${path}`,
      payload,
      headers: token ? { authorization: `Bearer ${token}` } : {},
    });
  // News of a move is asked for too, so whether an item is live is the one thing that can leave it
  // out of the list.
  const items = async (token: string) =>
    (await call(`${CONTENT_PATHS.live}?announcements=1`, token)).json<PublicContentList>();
  return { park, call, items, tokenOf };
}

it('shows what is live, with its photos, and marks what this rider has seen', async () => {
  const { park, call, items, tokenOf } = await openPark();
  const rider = tokenOf('9130000002');
  const [first, second] = (await items(rider)).filter((item) => item.mediaUrl);
  // The four missing are the seeds that aren't live: one starts in three days, one is a draft, one
  // has ended and one was removed.
  expect(await items(rider)).toHaveLength(publications(park).length - 4);
  expect((await call(first?.mediaUrl ?? '')).headers['content-type']).toBe('image/webp');

  expect((await call(CONTENT_PATHS.view(first?.id ?? ''), rider, {})).statusCode).toBe(200);
  const viewed = async (token: string) =>
    (await items(token)).filter((item) => item.viewed).map(({ id }) => id);
  expect(await viewed(rider)).toEqual([first?.id]);
  // The same item stays new to another rider, since views are kept by account.
  expect(await viewed(tokenOf('9130000001'))).toEqual([]);
  expect(second?.viewed).toBe(false);
  expect((await call(CONTENT_PATHS.cta('gone'), rider, {})).statusCode).toBe(404);
});

it('gives the look to anybody, the content to nobody who has not signed in', async () => {
  const { park, call } = await openPark();
  expect((await call(LOOK_PATHS.public)).json()).toMatchObject({ parkPhone: park.phone });
  expect((await call(CONTENT_PATHS.live)).statusCode).toBe(401);
});

it('keeps the photo of a move from all who have not signed in', async () => {
  const { park, server, as } = await openTestPark();
  const id = publications(park).find((item) => item.relocation)?.mediaId ?? '';
  const technician = as('9130000003');
  // Being signed in is enough here: the route asks for a session and no staff permission.
  expect((await technician('GET', CONTENT_PATHS.relocationMedia(id))).status).toBe(200);
  expect((await technician('GET', CONTENT_PATHS.relocationMedia('gone'))).status).toBe(404);
  expect((await server.inject(`/api${CONTENT_PATHS.relocationMedia(id)}`)).statusCode).toBe(401);
  // The photos of a move are on a shelf of their own, so the open route doesn't find this id.
  expect((await server.inject(`/api${CONTENT_PATHS.media(id)}`)).statusCode).toBe(404);
});

it('publishes only what the rules allow, and tells every stream', async () => {
  const { control, listen } = await openTestPark();
  const streams = (['rider', 'staff', 'account'] as const).map((kind) =>
    listen('9130000002', kind),
  );
  // Without a photo the sample's mediaId is null, and the check throws before anything is stored
  // or sent.
  await expect(control('publish', { title: 'Без фото' })).rejects.toThrow('mediaId');
  await control('unpublish', { id: await control('publish', { title: 'Есть', photo: 'side' }) });
  // One event is for publishing and one for removing; the refused attempt added none.
  for (const heard of streams) expect(heard()).toEqual(['content.changed', 'content.changed']);
});
