/*
 * Tests updates in two layers. The first feeds version files and platform answers straight to the
 * parsers and the decision. The second runs whole checks on a made-up phone, whose fetch, app
 * status and clock are in the test's hands.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { RUSTORE_APP_URL, SITE_DOWNLOAD_URL } from '@/config';
import type { AppStatus } from '@/platform/app-state/app-state.types';
import { CHECK_EVERY_MS, createUpdates } from './create-updates';
import { sourceOf, updateDecision } from './update-decision';
import { parseBuildCode, parseVersionFile, versionBlock } from './version-file';

// Done here and not at the end of a test, so that one that fails doesn't leave its fake clock to
// the next.
afterEach(() => {
  vi.useRealTimers();
});

/**
 * Without `more` the block has no minimum and no `notify`, which parse to 0 and false: it neither
 * requires nor offers anything.
 */
const block = (versionCode: number, more = {}) => ({ versionCode, versionName: '1.2', ...more });
const store = { url: RUSTORE_APP_URL, target: 'rustore' };
const site = { url: SITE_DOWNLOAD_URL, target: 'site' };

// Each row holds the end of the test's name, the file, the app's source and the decision for build
// 40. The site's block is the top level of the file and the store's lies under `rustore`. In the
// row where the store says nothing, the site's minimum of 41 has no effect on an app from the
// store.
test.each([
  [
    'must go, and the store has a newer build',
    { ...block(42, { minVersionCode: 41 }), rustore: block(43, { versionName: '1.3' }) },
    'site',
    { kind: 'required', name: '1.3', ...store },
  ],
  [
    'must go, and the store has none that would do',
    { ...block(42, { minVersionCode: 41 }), rustore: block(40) },
    'site',
    { kind: 'required', name: '1.2', ...site },
  ],
  [
    'must go, says the store',
    { rustore: block(42, { minVersionCode: 41 }) },
    'rustore',
    { kind: 'required', name: '1.2', ...store },
  ],
  [
    'may be changed for the site’s',
    { ...block(42, { notify: true }), rustore: block(42) },
    'site',
    { kind: 'optional', name: '1.2', ...site },
  ],
  [
    'may be changed for the store’s, though it came from the site',
    { ...block(42, { notify: true }), rustore: block(42, { notify: true }) },
    'site',
    { kind: 'optional', name: '1.2', ...store },
  ],
  [
    'is from the store, which says nothing',
    block(42, { minVersionCode: 41, notify: true }),
    'rustore',
    { kind: 'none' },
  ],
  ['is the newest', block(40, { minVersionCode: 40, notify: true }), 'site', { kind: 'none' }],
] as const)('build 40 %s', (_, file, source, decision) => {
  expect(updateDecision(parseVersionFile(file), 40, source)).toEqual(decision);
});

test('what the version file says wrong is left out', () => {
  const nameOf = (versionName: unknown) => versionBlock({ versionCode: 1, versionName });
  expect(['1.2', '10.20.300.4000'].every(nameOf)).toBe(true);
  // In turn: no second part, five parts, four digits in the first part, a letter in front, and a
  // number instead of text.
  expect(['1', '1.2.3.4.5', '1234.5', 'v1.2', 12].some(nameOf)).toBe(false);
  // A bad minimum or `notify` doesn't lose the block; each falls back to the value that asks
  // nothing of the user.
  for (const minVersionCode of [0, -1, 1.5, '9']) {
    expect(versionBlock(block(1, { minVersionCode, notify: 1 }))).toMatchObject({
      minVersionCode: 0,
      notify: false,
    });
  }
  // An array is no version file, yet it parses without an error to two empty sources.
  expect(parseVersionFile([])).toEqual({ site: null, rustore: null });
});

test('reads the platform’s own words for build and installer', () => {
  // `parseInt` reads the leading digits, so '42-beta' gives 42. 'x' and null give NaN, which
  // becomes 0 because a build must be a whole number above zero.
  expect(['42', '42-beta', '0', 'x', null].map(parseBuildCode)).toEqual([42, 42, 0, 0, 0]);
  expect(sourceOf('ru.vk.store')).toBe('rustore');
  expect(sourceOf(null)).toBe('site');
});

/**
 * `file` is called at each request and may return a promise, so a test can change, delay or fail
 * the answer between checks. The installer always rejects here, which makes the app count as one
 * from the site.
 */
function createPhone(build: string | null, file: () => unknown) {
  // Does nothing until `startUpdateChecks` subscribes and its listener takes this place.
  let tell = (_: AppStatus) => {};
  const fetch = vi.fn(async (_url: unknown, init?: RequestInit) => {
    const body = await file();
    // This fetch doesn't stop by itself when aborted; it looks at the signal once the body is
    // there.
    if (init?.signal?.aborted) throw new Error('aborted');
    return new Response(JSON.stringify(body));
  });
  const updates = createUpdates({
    versionUrl: 'https://park.example/app/version.json',
    appInfo: { buildNumber: () => build, installer: () => Promise.reject(new Error('unknown')) },
    appState: {
      current: () => 'active',
      subscribe: (listener) => {
        tell = listener;
        return () => {};
      },
    },
    fetch,
  });
  // Wrapped, because `tell` itself would hand out the empty function from before the subscription.
  return { ...updates, fetch, tell: (status: AppStatus) => tell(status) };
}

test('asks at start, and on return once three hours have passed', () => {
  vi.useFakeTimers({ now: 1_000_000 });
  const { startUpdateChecks, fetch, tell } = createPhone('40', () => ({}));
  startUpdateChecks();
  // The second start must add neither a request nor a listener.
  startUpdateChecks();
  // One millisecond short of three hours: the return asks nothing.
  vi.setSystemTime(1_000_000 + CHECK_EVERY_MS - 1);
  tell('active');
  expect(fetch).toHaveBeenCalledTimes(1);
  vi.setSystemTime(1_000_000 + CHECK_EVERY_MS);
  tell('background');
  expect(fetch).toHaveBeenCalledTimes(1);
  tell('active');
  expect(fetch).toHaveBeenCalledTimes(2);
  // The clock goes back to 0 and then on by three hours, which is 1,000,000 ms before the last
  // check began. The steady clock has gone on by 10,800,000 ms, so the stopwatch answers Infinity
  // and the check is due.
  vi.setSystemTime(0);
  vi.advanceTimersByTime(CHECK_EVERY_MS);
  tell('active');
  expect(fetch).toHaveBeenCalledTimes(3);
});

test('a build without a number never asks', async () => {
  const { checkForUpdate, fetch } = createPhone(null, () => ({}));
  await checkForUpdate();
  expect(fetch).not.toHaveBeenCalled();
});

test('an update put off stays so until it is required; a failed check changes nothing', async () => {
  let file: unknown = block(42, { notify: true });
  const { checkForUpdate, dismissUpdate, store: updates } = createPhone('40', () => file);
  await checkForUpdate();
  dismissUpdate();
  await checkForUpdate();
  expect(updates.getState()).toMatchObject({ decision: { kind: 'optional' }, dismissed: true });

  // The minimum of 41 is above build 40, so the update turns from optional to required and is no
  // longer put off.
  file = block(42, { minVersionCode: 41 });
  await checkForUpdate();
  // The request now fails, and the required decision from the check before must still stand.
  file = Promise.reject(new Error('no network'));
  await checkForUpdate();
  expect(updates.getState()).toMatchObject({ decision: { kind: 'required' }, dismissed: false });
});

test('a version file that takes too long is given up', async () => {
  vi.useFakeTimers();
  // The file comes 1 ms after the limit of 10,000 ms. It would offer build 42, so a decision of
  // `none` shows that the late answer was dropped.
  const slow = new Promise((resolve) => setTimeout(resolve, 10_001, block(42, { notify: true })));
  const { checkForUpdate, store: updates } = createPhone('40', () => slow);
  // Not awaited yet: the check can end only once the fake timers move.
  const checked = checkForUpdate();
  await vi.advanceTimersByTimeAsync(10_001);
  await checked;
  expect(updates.getState().decision).toEqual({ kind: 'none' });
});
