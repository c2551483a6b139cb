/*
 * Checks how loads, subscriptions and cancellations settle when their answers come in another
 * order than the requests went out. Requests made with `byHand` stay open until the test answers
 * or fails them, picked by their place in `calls`. The order of those lines is therefore what each
 * test is about.
 */
import type { MyWaitlist, WaitlistItem, WaitlistModelId } from '@tavo/contract/schemas/waitlist';
import { expect, it } from 'vitest';
import { byHand, noAnswer } from '@/features/catalog/booking/catalog-testing';
import { createWaitlist } from './waitlist-store';

const wait = (modelId: WaitlistModelId, createdAt = 1): WaitlistItem => ({ modelId, createdAt });

function setUp() {
  const mine = byHand<MyWaitlist>();
  const subscribe = byHand<WaitlistItem>();
  const cancel = byHand<unknown>();
  const waitlist = createWaitlist({
    api: { mine: mine.call, subscribe: subscribe.call, cancel: cancel.call },
    // Runs the call at once with a fixed token, so no real session is needed.
    authorized: (call) => call('token'),
  });
  const { getState } = waitlist.store;
  return { waitlist, lists: mine.calls, joins: subscribe.calls, cancels: cancel.calls, getState };
}

it('finishes a load that a failed subscription overtook', async () => {
  const { waitlist, lists, joins, getState } = setUp();
  void waitlist.load();
  const joined = waitlist.subscribe('u5');
  // The rejection is only checked at the end. Without a handler by then, it would be reported as
  // unhandled as soon as the request fails.
  joined.catch(() => {});
  await joins[0]?.fail(noAnswer);
  await lists[0]?.answer({ items: [wait('u9')] });
  await expect(joined).rejects.toBe(noAnswer);
  expect(getState()).toEqual({ status: 'ready', items: [wait('u9')], error: null });
});

it('keeps a subscription when a load from before it answers late', async () => {
  const { waitlist, lists, joins, getState } = setUp();
  void waitlist.load();
  void waitlist.subscribe('u5');
  await joins[0]?.answer(wait('u5'));
  // This list was asked for before the subscription, so the missing `u5` is out of date and must
  // not remove the item. The store asks once more, which is `lists[1]` below.
  await lists[0]?.answer({ items: [] });
  expect(getState().items).toEqual([wait('u5')]);
  await lists[1]?.answer({ items: [wait('u2'), wait('u5')] });
  expect(getState().items).toEqual([wait('u2'), wait('u5')]);
});

it('lets the park settle changes that overlap', async () => {
  const { waitlist, lists, joins, cancels, getState } = setUp();
  const joined = waitlist.subscribe('u5');
  // Sent while the subscription is still open. The order of the answers doesn't tell which change
  // the park made last, so the store fetches the list, though nobody called `load`, and that list
  // decides.
  void waitlist.cancel('u5');
  await cancels[0]?.answer({});
  await joins[0]?.answer(wait('u5'));
  await lists[0]?.answer({ items: [] });
  await joined;
  expect(getState()).toEqual({ status: 'ready', items: [], error: null });
});

it('lists each line once, the newest wait last', async () => {
  const { waitlist, lists, joins, getState } = setUp();
  void waitlist.load();
  await lists[0]?.answer({ items: [wait('u5'), wait('u9')] });
  // `u5` is on the list already. Its old entry goes and the new one is added at the end, behind
  // `u9`.
  void waitlist.subscribe('u5');
  await joins[0]?.answer(wait('u5', 2));
  expect(getState().items).toEqual([wait('u9'), wait('u5', 2)]);
});

it('forgets what was asked before a reset', async () => {
  const { waitlist, lists, joins, getState } = setUp();
  void waitlist.load();
  const joined = waitlist.subscribe('u5');
  // Both answers arrive after this and must leave no trace in the store. The promise of the
  // subscription still resolves, so its caller isn't left hanging.
  waitlist.reset();
  await joins[0]?.answer(wait('u5'));
  await lists[0]?.answer({ items: [wait('u9')] });
  await joined;
  expect(getState()).toEqual({ status: 'idle', items: [], error: null });
});
