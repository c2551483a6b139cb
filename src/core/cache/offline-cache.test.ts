/*
 * Runs the offline cache against a pretend device whose storage is a Map, so that a restart is
 * just a second cache over the same items. Results are checked in two ways: through the cache's
 * own read, and in the raw items, where leftovers of another rider would show. The order of calls
 * matters throughout, since an owner has to be set before anything reaches the storage.
 */
import { expect, test } from 'vitest';
import { createOfflineCache, OFFLINE_MAX_CHARS } from './offline-cache';

const isText = (data: unknown): data is string => typeof data === 'string';
const isAnything = (data: unknown): data is unknown => data !== undefined;

/** A device: its storage outlives each start of the app. */
function createDevice() {
  const items = new Map<string, string>();
  const storage = {
    getItem: async (key: string) => items.get(key) ?? null,
    setItem: async (key: string, value: string) => void items.set(key, value),
    removeItem: async (key: string) => void items.delete(key),
  };
  // The clock stands still within one start, so a saved time can be compared exactly.
  return { items, start: (now = 1000) => createOfflineCache({ storage, now: () => now }) };
}

test('a rider finds the data again after a restart, with their true age twice in a row', async () => {
  const { start } = createDevice();
  const online = start(1000);
  await online.setOwner('TAVO-1');
  await online.save('content', { look: 1 });

  // Saving back what was just read must not make it look fresh: the save at 2000 has to leave 1000
  // in place for the round at 3000. No owner is set in these starts, so the stored one must do.
  for (const now of [2000, 3000]) {
    const offline = start(now);
    const entry = await offline.read('content', isAnything);
    expect(entry).toEqual({ data: { look: 1 }, savedAt: 1000 });
    await offline.save('content', entry?.data);
  }
});

test('another rider finds nothing, and neither does anybody after a sign-out', async () => {
  const { items, start } = createDevice();
  const first = start();
  await first.setOwner('TAVO-1');
  await first.save('profile', 'first');
  // Naming the same rider again must not wipe the data, unlike the change to another rider below.
  await first.setOwner('TAVO-1');
  expect(await first.read('profile', isText)).toMatchObject({ data: 'first' });

  const second = start();
  await second.setOwner('TAVO-2');
  expect([...items]).toEqual([['tavo.offline.owner', 'TAVO-2']]);

  // Not awaited on purpose: the sign-out comes while both calls are still under way and must win
  // over them. The save after it has no owner and must write nothing.
  void second.setOwner('TAVO-3');
  void second.save('payments', 'late');
  await second.clear();
  await second.save('profile', 'later still');
  expect(items.size).toBe(0);
});

test('a sign-out during a read takes the data away from it', async () => {
  const { start } = createDevice();
  const cache = start();
  await cache.setOwner('TAVO-1');
  await cache.save('profile', 'me');
  const reading = cache.read('profile', isText);
  // The entry was there when the read began, yet the answer must respect the sign-out that came
  // before it settled.
  void cache.clear();
  expect(await reading).toBeNull();
});

test('what comes before its rider is known waits for that rider, and for no other', async () => {
  const { items, start } = createDevice();
  const cache = start(1000);
  // Two saves without an owner: the sign-out drops the first, while the second is held outside the
  // storage until a rider is set.
  await cache.save('payments', 'of the last rider');
  await cache.clear();
  await cache.save('content', 'look');
  expect(items.size).toBe(0);

  await cache.setOwner('TAVO-1');
  expect(await start(2000).read('content', isText)).toEqual({ data: 'look', savedAt: 1000 });
  expect(await cache.read('payments', isText)).toBeNull();

  await cache.setOwner('TAVO-2');
  expect([...items]).toEqual([['tavo.offline.owner', 'TAVO-2']]);
});

test('a record too large to keep leaves the earlier one', async () => {
  const { items, start } = createDevice();
  const cache = start();
  await cache.setOwner('TAVO-1');
  // An empty text measures the wrapping around the data. If that took 90 of 1000 characters, room
  // would be 910: the x record fits exactly, and the y record is one too long.
  await cache.save('content', '');
  const room = OFFLINE_MAX_CHARS - (items.get('tavo.offline.content')?.length ?? 0);

  await cache.save('content', 'x'.repeat(room));
  await cache.save('content', 'y'.repeat(room + 1));
  expect((await cache.read('content', isText))?.data[0]).toBe('x');
});

test.each([
  ['of another format', { v: 2 }],
  ['of another rider', { owner: 'TAVO-2' }],
  ['without data', { data: undefined }],
  ['without a time', { savedAt: null }],
  ['that the caller refuses', { data: 5 }],
])('an entry %s is removed', async (_, wrong) => {
  const { items, start } = createDevice();
  const cache = start();
  await cache.setOwner('TAVO-1');
  // The wrong field comes last and so replaces the good one. Undefined data vanishes in JSON,
  // which leaves the entry without that key.
  const entry = { v: 1, owner: 'TAVO-1', savedAt: 5, data: 'kept', ...wrong };
  items.set('tavo.offline.profile', JSON.stringify(entry));
  expect(await cache.read('profile', isText)).toBeNull();
  expect(items.has('tavo.offline.profile')).toBe(false);
});

test('storage that fails is no failure of the cache', async () => {
  const broken = () => Promise.reject(new Error('full'));
  const cache = createOfflineCache({
    storage: { getItem: broken, setItem: broken, removeItem: broken },
  });
  // These awaits are checks too: a rejection that came through from the storage would fail the
  // test.
  await cache.setOwner('TAVO-1');
  await cache.save('profile', 'me');
  expect(await cache.read('profile', isText)).toBeNull();
  await cache.clear();
});
