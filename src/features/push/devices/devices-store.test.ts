/*
 * Runs the devices model against mocked calls and a fixed clock, without React or a server. Each
 * test starts from `loaded()`, whose model already holds one page: this device's sign-in, another
 * active one and an expired one. The tests then fail, delay or overlap calls and check the store,
 * the derived statuses or the calls made.
 */
import type { DevicePage, DeviceSession } from '@tavo/contract/schemas/auth';
import { expect, it, vi } from 'vitest';
import { deviceRows } from './device-views';
import { createDevicesModel } from './devices-store';

const NOW = 1000;

const signIn = (id: string, more?: Partial<DeviceSession>) =>
  ({ id, expiresAt: NOW + 1, closedAt: null, isCurrent: false, ...more }) as DeviceSession;
/**
 * `old` expires exactly at `NOW` and so counts as expired; the other two expire at 1001, one past
 * the clock.
 */
const FIRST_PAGE: DevicePage = {
  items: [signIn('own', { isCurrent: true }), signIn('other'), signIn('old', { expiresAt: NOW })],
  nextCursor: 'next',
};

async function loaded() {
  const api = {
    load: vi.fn(async () => FIRST_PAGE),
    revoke: vi.fn(async () => {}),
    revokeOthers: vi.fn(async () => {}),
  };
  const registerPushAgain = vi.fn(async () => {});
  const isCurrentSession = vi.fn(() => true);
  const signOut = vi.fn(async () => {});
  const model = createDevicesModel({
    api,
    registerPushAgain,
    isCurrentSession,
    signOut,
    now: () => NOW,
  });
  await model.load();
  const state = model.store.getState;
  const statuses = () => deviceRows(state(), NOW).map(({ status }) => status);
  return { api, registerPushAgain, isCurrentSession, signOut, model, state, statuses };
}

it('adds only new sign-ins of the next page, and loads once for all news meanwhile', async () => {
  const { api, model, state } = await loaded();
  // `old` comes a second time; the model drops it by its id and keeps the copy from the first
  // page.
  api.load.mockResolvedValueOnce({ items: [signIn('old'), signIn('older')], nextCursor: null });
  // Used up by the `news` load, since once-values are taken in the order they were set.
  api.load.mockRejectedValueOnce('offline');
  const more = model.load(true);
  // Both calls find a load running and merely set the same flag, so a single load follows.
  model.reload();
  model.reload();
  await more;
  await expect.poll(state).toMatchObject({ loading: null, loadError: 'offline' });
  expect(state().items.map(({ id }) => id)).toEqual(['own', 'other', 'old', 'older']);
  // The first `[null]` is the load inside `loaded()`.
  expect(api.load.mock.calls).toEqual([[null], ['next'], [null]]);
});

it('ends all others although the push token could not be sent, and warns of that', async () => {
  const { model, state, statuses, registerPushAgain } = await loaded();
  // Only the registration before the ending fails. The one after it goes through, yet the warning
  // stays.
  registerPushAgain.mockRejectedValueOnce(new Error('no token'));
  model.requestOthers();
  await model.confirm();
  // `old` stays expired because only sign-ins that were still active are recorded as ended.
  expect(statuses()).toEqual(['active', 'closed', 'expired']);
  expect(state()).toMatchObject({ deliveryWarning: true, actionError: null, confirmation: null });
});

it('leaves a sign-in active whose ending failed, and sends the push token after it too', async () => {
  const { api, model, state, statuses, registerPushAgain } = await loaded();
  api.revoke.mockRejectedValue('refused');
  model.requestRevoke('other');
  await model.confirm();
  expect(statuses()).toEqual(['active', 'active', 'expired']);
  expect(state()).toMatchObject({ actionError: 'refused', busy: null });
  // Once before the call and once in the `finally` block after it.
  expect(registerPushAgain).toHaveBeenCalledTimes(2);
});

it("ends nothing once the sign-in that asked is no longer this device's", async () => {
  const { api, model, isCurrentSession } = await loaded();
  model.requestOthers();
  const ending = model.confirm();
  // By now `confirm` is waiting for the push registration. Its check after that wait sees the
  // changed session and stops before the server is called.
  isCurrentSession.mockReturnValue(false);
  await ending;
  expect(api.revokeOthers).not.toHaveBeenCalled();
});

it('takes an answer that is given while news make the list load, and acts on it once', async () => {
  const { api, model } = await loaded();
  model.requestOthers();
  model.reload();
  // Both wait for the load to end. The first to go on sets `busy`, and the second finds it set and
  // returns.
  await Promise.all([model.confirm(), model.confirm()]);
  expect(api.revokeOthers).toHaveBeenCalledTimes(1);
});

it('signs this device out at once, though the list hangs', async () => {
  const { api, model, signOut } = await loaded();
  model.requestRevoke('own');
  // Never settles, so an answer that waited for the list would hang for good.
  api.load.mockReturnValueOnce(new Promise(() => {}));
  model.reload();
  void model.confirm();
  // Nothing needs awaiting: on this path `confirm` calls `signOut` before it first yields.
  expect(signOut).toHaveBeenCalledOnce();
});

it('keeps a failure in sight while it loads again by itself', async () => {
  const { api, model, state } = await loaded();
  api.load.mockRejectedValueOnce('offline');
  await model.load();
  model.reload();
  // A `news` load carries the old error over from its start, where a refresh would clear it.
  expect(state()).toMatchObject({ loading: 'news', loadError: 'offline' });
  await expect.poll(state).toMatchObject({ loading: null, loadError: null });
});
