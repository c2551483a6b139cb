/*
 * Drives the profile store through a fake api and looks at the state that is left. Most cases are
 * about order: answers that arrive after a reset, after a newer change, or after a stored copy was
 * taken. The rest cover which failures are shown, hidden or turned into another request. `onFresh`
 * is watched to tell answers from the server apart from copies that were merely hydrated.
 */
import type { Me, RegisterRequest } from '@tavo/contract/schemas/me';
import { describe, expect, it, vi } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { createProfile } from './profile-store';

const ME = { riderCode: 'R-1', name: 'Иванов Пётр' } as Me;
/**
 * Differs from `ME` in the name, so a test can tell which answer won.
 */
const FRESH_ME = { ...ME, name: 'Иванов Пётр Ильич' } as Me;
const FORM = { name: 'Иванов Пётр' } as RegisterRequest;

const notRegistered = () => new ApiError(404, 'not_registered');
const offline = () => new ApiError(0, 'network');

/**
 * Each test gets its own store and mocks. By default every call succeeds, `me` with `ME` and
 * `update` with `FRESH_ME`, and a test overrides just the answers it is about.
 */
function setUp() {
  const api = {
    me: vi.fn(async () => ME),
    register: vi.fn(async () => ME),
    update: vi.fn(async () => FRESH_ME),
    crmProfile: vi.fn(async () => ({ found: true, name: 'Иванов Пётр' as string | null })),
    deleteMe: vi.fn(async (): Promise<unknown> => undefined),
  };
  const onFresh = vi.fn();
  // Stands in for the session by passing a fixed token to each call.
  const profile = createProfile({ api, authorized: (call) => call('token'), onFresh });
  return { api, onFresh, profile, state: () => profile.store.getState() };
}

describe('load', () => {
  it('asks once for all who wait', async () => {
    const { api, profile, state } = setUp();
    const both = Promise.all([profile.load(), profile.load()]);
    // Read before anything is awaited: the status has to change at once, not with the answer.
    expect(state().status).toBe('loading');
    await both;
    expect(api.me).toHaveBeenCalledTimes(1);
    expect(state()).toEqual({ status: 'ready', me: ME, isKept: false, error: null });
  });

  it('drops the answer to a user who has left, and asks anew for the next one', async () => {
    const { api, onFresh, profile, state } = setUp();
    const first = profile.load();
    // Comes while the first request is still under way, so its answer belongs to nobody.
    profile.reset();
    await first;
    expect(state().status).toBe('idle');
    api.me.mockResolvedValueOnce(FRESH_ME);
    await profile.load();
    // A single call, with the second answer: the dropped one was not reported either.
    expect(onFresh.mock.calls).toEqual([[FRESH_ME]]);
  });

  // A kept profile survives being offline, with the error beside it, but not the answer that the
  // rider isn't registered. An error of another type is turned into an `ApiError` with the code
  // 'unknown'.
  it.each([
    { kept: null, error: offline(), left: { status: 'error', me: null, error: offline() } },
    { kept: ME, error: offline(), left: { status: 'ready', me: ME, error: offline() } },
    { kept: ME, error: notRegistered(), left: { status: 'notRegistered', me: null, error: null } },
    {
      kept: null,
      error: new TypeError('broken'),
      left: { status: 'error', me: null, error: new ApiError(0, 'unknown') },
    },
  ])('after "$error.message" is $left.status', async ({ kept, error, left }) => {
    const { api, profile, state } = setUp();
    if (kept) profile.hydrate(kept);
    api.me.mockRejectedValueOnce(error);
    await profile.load();
    expect(state()).toEqual({ isKept: left.me !== null, ...left });
  });

  it('takes a late copy without forgetting the failure that is to be repeated', async () => {
    const { api, profile, state } = setUp();
    api.me.mockRejectedValueOnce(offline());
    await profile.load();
    profile.hydrate(ME);
    // The copy makes the state ready, yet the error stays until a request succeeds; the retry
    // below clears both it and `isKept`.
    expect(state()).toEqual({ status: 'ready', me: ME, isKept: true, error: offline() });
    await profile.retry();
    expect(state()).toEqual({ status: 'ready', me: ME, isKept: false, error: null });
  });
});

it('takes a kept profile only while it knows nothing better', async () => {
  const { api, onFresh, profile, state } = setUp();
  expect(profile.hydrate(ME)).toBe(true);
  expect(onFresh).not.toHaveBeenCalled();
  // The first copy stays even though the second differs: hydrating fills a gap and doesn't
  // replace.
  expect(profile.hydrate(FRESH_ME)).toBe(false);
  expect(state().me).toBe(ME);

  api.me.mockRejectedValueOnce(notRegistered());
  await profile.load();
  // That the rider isn't registered is an answer as well, and an old copy must not override it.
  expect(profile.hydrate(ME)).toBe(false);
});

it('refreshes only a profile that is on screen, and hides failures', async () => {
  const { api, profile, state } = setUp();
  // Nothing has been loaded yet, so there is nothing to refresh and no request is made.
  await profile.refresh();
  expect(api.me).not.toHaveBeenCalled();

  await profile.load();
  // The same answer empties the store when it comes to `load`; a refresh leaves the profile as it
  // was.
  api.me.mockRejectedValueOnce(notRegistered());
  await profile.refresh();
  expect(state().me).toBe(ME);

  api.me.mockResolvedValueOnce(FRESH_ME);
  await profile.refresh();
  expect(state().me).toBe(FRESH_ME);
});

it.each(['load', 'refresh'] as const)('keeps a change that overtook a %s', async (loading) => {
  const { api, onFresh, profile, state } = setUp();
  profile.hydrate(ME);
  let answerLate = (_me: Me) => {};
  // Holds the answer back until the test calls `answerLate`. The promise's executor runs at once,
  // so the function is in place before the request is made.
  api.me.mockReturnValueOnce(new Promise((resolve) => (answerLate = resolve)));
  // Should a second request be made, it fails, so the expected profile can only come from the
  // update.
  api.me.mockRejectedValueOnce(offline());
  const loaded = profile[loading]();
  await profile.update({ googlePush: false });
  // This answer was asked for before the change and would undo it if it were stored.
  answerLate(ME);
  await loaded;
  expect(state().me).toBe(FRESH_ME);
  expect(onFresh.mock.calls).toEqual([[FRESH_ME]]);
});

// Two changes overlap, and the earlier one is answered after the later. That last answer has the
// old name and the other the new, so neither can be taken as the whole truth; the store has to ask
// for the profile again.
it('loads the profile when an earlier change is answered last', async () => {
  const { api, profile, state } = setUp();
  profile.hydrate(ME);
  let answerLate = (_me: Me) => {};
  api.update.mockReturnValueOnce(new Promise((resolve) => (answerLate = resolve)));
  const first = profile.update({ googlePush: true });
  await profile.update({ consentAds: false });
  expect(state().me).toBe(FRESH_ME);

  const bothDone = { ...FRESH_ME, googlePush: true };
  api.me.mockResolvedValueOnce(bothDone);
  answerLate({ ...ME, googlePush: true });
  await first;
  expect(state().me).toBe(bothDone);
});

describe('register', () => {
  const taken = new ApiError(409, 'already_registered');

  it('loads the profile of a rider whom the park had registered already', async () => {
    const { api, profile, state } = setUp();
    api.register.mockRejectedValueOnce(taken);
    await profile.register(FORM);
    expect(state().me).toBe(ME);
  });

  it('fails with what kept that profile from loading', async () => {
    const { api, profile } = setUp();
    // Refuses both attempts below, unlike the `Once` variants. Being offline replaces the refusal
    // as the reason, while 'not_registered' explains nothing new, so the original refusal is
    // thrown.
    api.register.mockRejectedValue(taken);
    api.me.mockRejectedValueOnce(offline());
    await expect(profile.register(FORM)).rejects.toThrow('network');
    api.me.mockRejectedValueOnce(notRegistered());
    await expect(profile.register(FORM)).rejects.toThrow('already_registered');
  });
});

it('answers that the park knows nobody when its records cannot be asked', async () => {
  const { api, profile, state } = setUp();
  const nobody = { found: false, name: null };
  api.crmProfile.mockRejectedValueOnce(offline());
  expect(await profile.crmProfile()).toEqual(nobody);
  expect(state().status).toBe('idle');

  // This refusal reveals that a profile exists, so it is loaded as well, though the caller still
  // gets the answer for nobody.
  api.crmProfile.mockRejectedValueOnce(new ApiError(409, 'already_registered'));
  expect(await profile.crmProfile()).toEqual(nobody);
  expect(state().status).toBe('ready');
});

it('forgets a deleted account, and keeps one that the park refused to delete', async () => {
  const { api, profile, state } = setUp();
  await profile.load();
  // Holds for the first attempt only; the second gets the default answer and succeeds.
  api.deleteMe.mockRejectedValueOnce(new ApiError(409, 'open_fine'));
  await expect(profile.deleteAccount()).rejects.toThrow('open_fine');
  expect(state().me).toBe(ME);
  await profile.deleteAccount();
  expect(state().status).toBe('idle');
});
