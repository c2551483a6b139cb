/*
 * Checks how a loaded store moves between its states, what it keeps when a load fails and how it
 * trades data with a copy on the device. `setUp` builds a store around a mocked `fetch`; each test
 * then triggers loads and reads the state.
 */
import { expect, test, vi } from 'vitest';
import { ApiError } from './http/api-error';
import { createLoadedStore, type OfflineCopy } from './loaded-store';

const noAnswer = new ApiError(0, 'network');

function setUp(copy?: OfflineCopy<string[]>) {
  const fetch = vi.fn(async () => ({ items: ['a'] }));
  const loaded = createLoadedStore({
    initial: { items: [] as string[] },
    fetch,
    take: ({ items }) => ({ items }),
    offline: copy && {
      copy,
      of: ({ items }) => items,
      // An offered copy is shown only while the store is idle; null turns it down.
      show: (items, { status }) => (status === 'idle' ? { status: 'ready', items } : null),
    },
  });
  return { loaded, fetch, state: loaded.store.getState };
}

test('what is loaded once outlives every reload and its failure', async () => {
  const { loaded, fetch, state } = setUp();
  // This rejection stays the default, so a load succeeds only where a single answer is queued
  // before it.
  fetch.mockRejectedValue(noAnswer);
  await loaded.load();
  expect(state()).toEqual({ status: 'error', items: [], error: noAnswer });
  const again = loaded.retry();
  // A retry leaves the error in place while it runs, whereas `load` below clears it and shows
  // `loading`.
  expect(state()).toMatchObject({ status: 'error', error: noAnswer });
  await again;

  fetch.mockResolvedValueOnce({ items: ['a'] });
  const first = loaded.load();
  expect(state()).toMatchObject({ status: 'loading', error: null });
  await first;
  const { items } = state();
  // No answer is queued, so this fails; the items and `ready` stay, and only `error` tells of it.
  await loaded.refresh();
  expect(state()).toEqual({ status: 'ready', items: ['a'], error: noAnswer });

  fetch.mockResolvedValueOnce({ items: ['a'] });
  await loaded.load();
  expect(state().error).toBeNull();
  // The second answer is an equal but new array, and the store must hold on to the first one.
  expect(state().items).toBe(items);
});

test('the device keeps each answer, also one that brings nothing new', async () => {
  const keep = vi.fn();
  // Replaced by the store's own function as soon as it is created, so the test can play the
  // device.
  let offer = (_kept: string[]) => false;
  const { loaded, state } = setUp({ keep, offer: (take) => (offer = take) });
  expect(offer(['a'])).toBe(true);
  expect(state()).toMatchObject({ status: 'ready', items: ['a'] });
  const { items: shown } = state();
  await loaded.load();
  expect(keep.mock.calls).toEqual([[['a']]]);
  // The cache leaves out what it gave itself: its age would be lost.
  expect(keep.mock.calls[0]?.[0]).not.toBe(shown);
  // The store is no longer idle, so the older copy is refused.
  expect(offer(['old'])).toBe(false);
});

test('a part that fails again is news to who repeats it', async () => {
  // Two errors with equal content, so only their identity can tell the second failure from the
  // first.
  const failures = [new ApiError(0, 'network'), new ApiError(0, 'network')];
  const { store, load } = createLoadedStore({
    initial: { partError: null as unknown },
    // The error is the answer itself, not a rejection, so the load as a whole succeeds.
    fetch: async () => failures.shift(),
    take: (partError) => ({ partError }),
  });
  await load();
  const first = store.getState().partError;
  await load();
  expect(store.getState().partError).not.toBe(first);
});
