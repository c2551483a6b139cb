/*
 * Checks how the screen and the booking draft of an interrupted visit come back. The first two
 * tests feed the record helpers directly; the others drive `createResume` over a fake device
 * storage. There, `keep` writes the record, `load` brings it in, and the take calls hand it out
 * for a role and a moment.
 */
import { expect, test } from 'vitest';
import { createResume } from './create-resume';
import { parseResume, resumePath, serializeResume } from './resume-record';

const MINUTE = 60_000;

/**
 * Each `start()` makes a new app over the same map, so a second call stands for a restart: memory
 * is gone, storage stays.
 */
function createPhone() {
  const items = new Map<string, string>();
  return {
    items,
    start: () =>
      createResume({
        getItem: async (key) => items.get(key) ?? null,
        setItem: async (key, value) => void items.set(key, value),
        removeItem: async (key) => void items.delete(key),
      }),
  };
}

// Three minutes are 180,000 ms, exactly `RESUME_WINDOW_MS`, and still count; one more millisecond
// doesn't. An age of -1 is a clock that was set back. A path must equal a tab, so `/staff-order/5`
// opens nothing.
test.each([
  ['rider', '/wallet', 'rider', 3 * MINUTE, '/wallet'],
  ['rider', '/wallet', 'rider', 3 * MINUTE + 1, null],
  ['rider', '/wallet', 'rider', -1, null],
  ['rider', '/orders', 'rider', 0, null],
  ['manager', '/orders', 'manager', 0, '/orders'],
  ['manager', '/orders', 'technician', 0, null],
  ['technician', '/clients', 'technician', 0, null],
  ['manager', '/staff-order/5', 'manager', 0, null],
] as const)('a %s who left %s and comes back as %s after %i ms sees %s', (...example) => {
  const [leftAs, path, role, age, expected] = example;
  const record = parseResume(serializeResume(path, leftAs, 1000, null));
  expect(resumePath(record, role, 1000 + age)).toBe(expected);
});

// A missing text is parsed as `null`, whose destructuring throws and is caught; `5` parses well
// but has no path.
test.each([null, '{', '5', 'null', '{"path":"/home","role":"rider","at":null}'])(
  'the stored text %j is no record',
  (text) => {
    expect(parseResume(text)).toBeNull();
  },
);

test('a booking left half-filled comes back once, and only to the catalog', async () => {
  const { items, start } = createPhone();
  const before = start();
  before.setDraft({ modelId: 'u5-45' });
  before.keep('/catalog', 'rider', 1000);

  const after = start();
  await after.load();
  // Loading has to empty the storage, or another restart would bring the same booking again.
  expect(items.size).toBe(0);
  expect(after.takePath('rider', 2000)).toBe('/catalog');
  expect(after.takeDraft('rider', 2000)).toEqual({ modelId: 'u5-45' });
  expect(after.takeDraft('rider', 2000)).toBeNull();

  after.setDraft({ modelId: 'u5-45' });
  after.keep('/home', 'rider', 3000);
  // Read without waiting, so `keep` must reach `setItem` before it returns.
  expect(parseResume(items.get('tavo.resume') ?? null)?.draft).toBeNull();
});

test('a sign-in that ends while the record is being read takes it along', async () => {
  const { items, start } = createPhone();
  start().keep('/wallet', 'rider', 1000);
  const next = start();
  const loaded = next.load();
  // Runs while `load` still waits for the storage; what was read afterwards must not bring the
  // record back.
  next.clear();
  await loaded;
  expect(next.store.getState()).toEqual({ status: 'ready', record: null });
  expect(items.size).toBe(0);
});

test('each new window of the running app opens where the last one was left', async () => {
  const app = createPhone().start();
  await app.load();
  app.keep('/wallet', 'rider', 1000);
  app.clear();
  for (const path of ['/rent', '/bonuses']) {
    app.keep(path, 'rider', 1000);
    // The old window may hear of the return before it goes.
    await app.removeStored();
    // The stored copy is gone by now, so the path can only come from the app's memory.
    const loaded = app.load();
    expect(app.store.getState().status).toBe('loading');
    await loaded;
    expect(app.takePath('rider', 2000)).toBe(path);
  }
  // With nothing kept after it, `clear` must empty that memory too.
  app.clear();
  await app.load();
  expect(app.takePath('rider', 2000)).toBeNull();
});
