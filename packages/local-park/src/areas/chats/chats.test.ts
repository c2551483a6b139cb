/*
 * Tests the chats between riders and staff and within the team, through requests to a seeded park.
 * The tests follow one message through its events, pushes, staff news and receipts, then cover the
 * limits on editing, photos and sending rate, and last the privacy of a direct room. Most of them
 * start from setUp, which offers the same thread from the rider's side and the manager's.
 */
import { readFileSync } from 'node:fs';
import { CHAT_MESSAGE_PATHS, CHAT_PATHS, CHAT_PHOTO_BYTES_MAX } from '@tavo/contract/chat';
import { STAFF_FEED_PATHS } from '@tavo/contract/staff-feed';
import { TEAM_CHAT_PATHS } from '@tavo/contract/team-chat';
import { DAY_MS } from '@tavo/domain/park-time';
import { dmRoom } from '@tavo/domain/team-rooms';
import { expect, it } from 'vitest';
import { MANAGER, OWNER, TECHNICIAN } from '../../cast/staff';
import { openTestPark } from '../../test-park';

const RIDER = '9130000002';
const OTHER_RIDER = '9130000013';
const { mine } = CHAT_PATHS;
const { message, photo, receipts, sendPhoto } = CHAT_MESSAGE_PATHS;

async function setUp() {
  const opened = await openTestPark();
  // Staff reach the thread by the rider's id, while the rider uses the path "mine" for the same
  // talk.
  const thread = CHAT_PATHS.thread(opened.park.accounts.rider(RIDER).id);
  return { ...opened, thread, rider: opened.as(RIDER), manager: opened.as(MANAGER) };
}

it('tells of a message, and of reading it only the first time', async () => {
  const { park, rider, manager, thread, listen } = await setUp();
  // Each listener gives the events since it was last asked, so asking also empties it.
  const [heard, heardByOther] = [listen(RIDER, 'rider'), listen(OTHER_RIDER, 'rider')];
  const { id } = (await rider('POST', mine, { text: 'Привет' })).body;
  expect([heard(), heardByOther()]).toEqual([['chat.updated'], []]);
  expect(park.staffFeed[0]).toMatchObject({ kind: 'chat_message', text: 'Привет' });
  const push = park.outbox.find(({ route }) => route === 'staff-chat');
  // isRead is a function, so the push can tell later that the message has been read; it is asked
  // again at the end of the test.
  expect([push?.title, push?.chat?.path, push?.chat?.isRead()]).toEqual(['Максим', thread, false]);

  // The rider's receipt for a message of their own changes nothing and tells nobody.
  await rider('POST', receipts(mine), { messageIds: [id], state: 'read' });
  expect(heard()).toEqual([]);
  // Three steps, each posted twice: the first post must tell the rider, the repeat must not.
  // Reading the thread and the receipts for a message count separately, since "delivered" still
  // brings an event after the read.
  for (const [path, body] of [
    [`${thread}/read`, undefined],
    [receipts(thread), { messageIds: [id], state: 'delivered' }],
    [receipts(thread), { messageIds: [id], state: 'read' }],
  ] as const) {
    await manager('POST', path, body);
    await manager('POST', path, body);
    expect(heard()).toEqual(['chat.updated']);
  }
  expect(push?.chat?.isRead()).toBe(true);
});

it('reads the news of a talk for the member who reads the talk', async () => {
  const { park, as, rider, manager, thread } = await setUp();
  await rider('POST', mine, { text: 'Привет' });
  const unread = async (member: typeof manager) =>
    (await member('GET', STAFF_FEED_PATHS.feed)).body.unread;
  const before = [await unread(manager), await unread(as(OWNER))] as const;
  // Gathered before the thread is read, since reading marks the news. It may hold seeded news of
  // this rider too, so the expected drop is its length and not simply 1.
  const talk = park.staffFeed.filter(
    ({ kind, ref, readBy }) =>
      kind === 'chat_message' &&
      ref?.id === park.accounts.rider(RIDER).id &&
      !readBy.has(park.accounts.staff(MANAGER).id),
  );
  await manager('POST', `${thread}/read`);
  // Only the manager's count falls; the owner hasn't read the talk and keeps theirs.
  expect([await unread(manager), await unread(as(OWNER))]).toEqual([
    before[0] - talk.length,
    before[1],
  ]);
});

it('lets only the author edit, and for a day', async () => {
  const { park, as, rider, manager, thread } = await setUp();
  const { id } = (await manager('POST', thread, { text: 'В два' })).body;
  const text = { text: 'В три' };
  // Being in the thread isn't enough, and neither is being the owner: only the manager wrote this
  // message.
  expect((await rider('PATCH', message(mine, id), text)).status).toBe(403);
  expect((await as(OWNER)('PATCH', message(thread, id), text)).status).toBe(403);
  expect((await manager('PATCH', message(thread, id), text)).body).toMatchObject(text);
  // Exactly a day later is already too late.
  park.clock.set(park.clock.now() + DAY_MS);
  expect((await manager('PATCH', message(thread, id), text)).status).toBe(403);
});

it('takes a JPEG within the limit, and shows it to nobody outside the thread', async () => {
  const { as, rider, manager, thread } = await setUp();
  const jpeg = readFileSync(new URL('./seed-photo.jpg', import.meta.url));
  const send = (bytes: Buffer) => rider('POST', sendPhoto(mine), bytes, 'application/octet-stream');
  expect((await send(Buffer.from('no picture'))).status).toBe(415);
  // Buffer.concat pads with zeros up to the given length, so this still starts as a real JPEG and
  // is refused for its size, one byte over, and not for its type.
  expect((await send(Buffer.concat([jpeg], CHAT_PHOTO_BYTES_MAX + 1))).status).toBe(413);
  const { id } = (await send(jpeg)).body;
  // A preview of this photo comes back as the very same bytes.
  expect(jpeg.equals((await manager('GET', `${photo(thread, id)}?size=preview`)).body)).toBe(true);
  // Asked through the other rider's own thread, the photo isn't found there, hence 404 and not
  // 403.
  expect((await as(OTHER_RIDER)('GET', photo(mine, id))).status).toBe(404);
});

it('refuses the 21st message of a minute', async () => {
  const { rider } = await setUp();
  const send = () => rider('POST', mine, { text: 'Ау' });
  // The first 20 must pass, or the refusal below would prove nothing about the limit.
  for (let sent = 0; sent < 20; sent++) expect((await send()).status).toBe(200);
  expect((await send()).body).toEqual({ error: 'rate_limited', retryAfterSec: 60 });
});

it('keeps a direct room, its events and its pushes to its two members', async () => {
  const { park, as, manager, listen } = await setUp();
  const room = TEAM_CHAT_PATHS.room(dmRoom(MANAGER, TECHNICIAN));
  const [technicianHeard, ownerHeard] = [listen(TECHNICIAN, 'staff'), listen(OWNER, 'staff')];
  await manager('POST', room, { text: 'Зайди' });
  expect([technicianHeard(), ownerHeard()]).toEqual([['staffchat.updated'], []]);
  // The array must match in length too, so exactly one team push exists and it is the
  // technician's; the author gets none.
  expect(park.outbox.filter(({ route }) => route === 'staff-team')).toMatchObject([
    { accountId: park.accounts.staff(TECHNICIAN).id },
  ]);
  expect((await as(TECHNICIAN)('GET', TEAM_CHAT_PATHS.unread)).body).toEqual({ unread: 1 });
  // The owner's role opens no direct room of others, for reading or for writing.
  expect((await as(OWNER)('GET', room)).status).toBe(403);
  expect((await as(OWNER)('POST', room, { text: 'Что тут?' })).status).toBe(403);
});
