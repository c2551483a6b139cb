/*
 * Exercises publications, picture uploads and the look settings over HTTP against a fresh test
 * park for each case. The clock is moved by hand through control, so start and end times are
 * reached exactly. Most checks pair a refusal with proof that it left no trace: no audit entry, no
 * second notification, no changed settings.
 */
import { readFileSync } from 'node:fs';
import { CONTENT_PATHS, MEDIA_BYTES_MAX } from '@tavo/contract/content';
import { LOOK_PATHS } from '@tavo/contract/look';
import type { AdminContent } from '@tavo/contract/schemas/content';
import { DAY_MS } from '@tavo/domain/park-time';
import { expect, it } from 'vitest';
import { openTestPark, WEDNESDAY_MORNING } from '../../test-park';

const MANAGER = '9130000004';
const RIDER = '9130000002';
const WITHOUT_ADS = '9130000013';
const PICTURE = readFileSync('assets/stories/tavo-bike-side.webp');
const NOBODYS = '00000000-0000-4000-8000-000000000000';

const titles = (items: AdminContent[]) => items.map(({ title }) => title);

it('notifies who consented once, when the clock first makes the item live', async () => {
  const { park, as, control, listen } = await openTestPark();
  const manager = as(MANAGER);
  // The item starts one minute after the park's opening time and ends one minute later, so it is
  // not live yet when published.
  const startsAt = WEDNESDAY_MORNING + 60_000;
  const endsAt = startsAt + 60_000;
  const id = await control('publish', {
    title: 'Скоро',
    photo: 'side',
    notify: true,
    startsAt,
    endsAt,
  });
  const told = (phone: string) =>
    park.notifications.filter(
      ({ ref, riderId }) => ref?.id === id && riderId === park.accounts.open(phone).id,
    );
  const heard = listen(MANAGER, 'staff');
  expect(told(RIDER)).toHaveLength(0);

  // Three steps give two content.changed events: one at the start and one at the end. The middle
  // step, one millisecond after the start, crosses neither boundary.
  for (const now of [startsAt, startsAt + 1, endsAt]) await control('clock', { now });
  expect(heard().filter((name) => name === 'content.changed')).toHaveLength(2);
  // This view is posted when the item has already ended, and the statistics below still count it.
  await as(RIDER)('POST', CONTENT_PATHS.view(id), {});
  // The clock now stands exactly at endsAt, so an end equal to the present is refused. A null end
  // brings the item back as live.
  expect((await manager('POST', CONTENT_PATHS.restore(id), { endsAt })).status).toBe(400);
  expect((await manager('POST', CONTENT_PATHS.restore(id), { endsAt: null })).body.state).toBe(
    'live',
  );
  expect((await manager('GET', CONTENT_PATHS.stats(id))).body.viewed).toBe(1);
  // The item has become live twice by now, yet the rider was told once. The second account is told
  // nothing.
  expect([told(RIDER).length, told(WITHOUT_ADS).length]).toEqual([1, 0]);
});

it('judges a change with the rest of the item, and takes none for a removed one', async () => {
  const { park, as, control } = await openTestPark();
  const manager = as(MANAGER);
  const id = (await control('publications'))['Как беречь заряд зимой'] ?? '';
  const change = async (body: object) =>
    (await manager('PATCH', CONTENT_PATHS.staffOne(id), body)).body;
  expect((await manager('GET', CONTENT_PATHS.stats(id))).body.viewed).toBeGreaterThan(0);

  // The body carries endsAt alone, so a partial change must be accepted as such and the refusal
  // must name just the offending field.
  expect((await change({ endsAt: WEDNESDAY_MORNING - 9 * DAY_MS })).fields[0].field).toBe('endsAt');
  expect((await change({ mediaId: NOBODYS })).fields[0].field).toBe('mediaId');
  await change({ pinned: true });
  await control('publish', { title: 'Свежая', photo: 'side' });
  const shown = titles((await as(RIDER)('GET', CONTENT_PATHS.live)).body);
  // The pinned older item stays ahead of the one published after it. The staff list filtered by
  // live must give the same order as riders see.
  expect(shown.slice(0, 2)).toEqual(['Как беречь заряд зимой', 'Свежая']);
  expect(titles((await manager('GET', `${CONTENT_PATHS.staff}?state=live`)).body.items)).toEqual(
    shown,
  );

  const remove = () => manager('POST', CONTENT_PATHS.remove(id), {});
  await remove();
  expect((await remove()).body.error).toBe('already_removed');
  expect((await change({ title: 'Поздно' })).error).toBe('content_removed');
  // Two entries remain for this item: the pinning and the first removal. The two invalid changes,
  // the repeated removal and the late change add none. Sorting keeps the check independent of the
  // order of the log.
  expect(
    park.audit
      .filter(({ details }) => details?.id === id)
      .map(({ action }) => action)
      .sort(),
  ).toEqual(['content.remove', 'content.update']);
});

it('takes pictures only, small enough, and keeps those of a move off the public path', async () => {
  const { as } = await openTestPark();
  const upload = (path: string, bytes: Buffer, phone = MANAGER) =>
    as(phone)('POST', path, bytes, 'image/webp');
  for (const path of [CONTENT_PATHS.upload, CONTENT_PATHS.relocationUpload]) {
    // One byte above the limit is enough for 413. The next line sends plain words labelled
    // image/webp, so the bytes themselves must be examined, not just the declared type.
    expect((await upload(path, Buffer.alloc(MEDIA_BYTES_MAX + 1))).status).toBe(413);
    expect((await upload(path, Buffer.from('words'))).body.error).toBe('invalid_image');
    expect((await upload(path, PICTURE, '9130000003')).status).toBe(403);
    const { id } = (await upload(path, PICTURE)).body;
    // Both uploads return an id, but the public media path serves the content picture only; for a
    // relocation picture it answers 404.
    const served = await as(RIDER)('GET', CONTENT_PATHS.media(id));
    expect(served.status).toBe(path === CONTENT_PATHS.upload ? 200 : 404);
  }
});

// Each row gives a path, a body and the single field to be blamed. In the first row the telegram
// value is not reported, only vk.
it.each([
  [LOOK_PATHS.social, { instagram: null, telegram: 't.me/other', vk: 'evil.ru/x' }, 'vk'],
  [LOOK_PATHS.homeBike, { modelId: 'x', mediaId: null, hideBuiltIn: true }, 'modelId'],
  [LOOK_PATHS.bike, { modelId: 'u5-45', mediaIds: [NOBODYS], hideBuiltIn: true }, 'mediaIds'],
  [
    LOOK_PATHS.story,
    { id: 'offer-friend', story: { title: ' ', text: '', mediaId: null, thumbId: null } },
    'title',
  ],
  [LOOK_PATHS.storyHidden, { id: 'x', hidden: true }, 'id'],
])('%s names the wrong field and changes nothing', async (path, body, field) => {
  const manager = (await openTestPark()).as(MANAGER);
  const before = await manager('GET', LOOK_PATHS.admin);
  expect((await manager('POST', path, body)).body.fields).toMatchObject([{ field }]);
  // The whole admin answer is compared, so a partly applied body would fail here too.
  expect(await manager('GET', LOOK_PATHS.admin)).toEqual(before);
});
