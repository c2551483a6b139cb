/*
 * Checks the store of the rider's orders, above all what happens when requests overlap or their
 * answers get lost. Each fake request stays open until the test answers or fails it, so a test
 * decides the order in which answers arrive. Requests are picked by index: `lists` counts all list
 * requests, further pages and repeated loads included, and `sent` counts bookings. An added or
 * dropped request in the store therefore shifts the numbers in these tests.
 */
import type { RiderOrder, RiderOrderPage } from '@tavo/contract/schemas/orders';
import { describe, expect, it, vi } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { bookedU5, byHand, noAnswer, orderOf } from '@/features/catalog/booking/catalog-testing';
import { createOrders } from './orders-store';

const page = (...ids: string[]): RiderOrderPage => ({
  items: ids.map((id) => orderOf(id)),
  nextCursor: null,
});

function setUp() {
  const mine = byHand<RiderOrderPage>();
  const create = byHand<RiderOrder>();
  const patch = byHand<RiderOrder>();
  const api = { mine: mine.call, create: create.call };
  // Changing and cancelling share one queue, `patches`, as both answer with the order.
  const actions = { patchMine: patch.call, cancelMine: patch.call, cancelIssue: vi.fn() };
  const orders = createOrders({ api, actions, authorized: (call) => call('token') });
  return {
    orders,
    lists: mine.calls,
    sent: create.calls,
    patches: patch.calls,
    settled: mine.settled,
    state: orders.store.getState,
    ids: () => orders.store.getState().orders.map(({ id }) => id),
  };
}

/**
 * Uses up `lists[0]`, so the next list request of a test that starts here is `lists[1]`.
 */
async function ready(...ids: string[]) {
  const setup = setUp();
  void setup.orders.load();
  await setup.lists[0]?.answer(page(...ids));
  return setup;
}

describe('load', () => {
  it('asks once for all who wait', async () => {
    const { orders, lists, state } = setUp();
    const both = Promise.all([orders.load(), orders.load()]);
    expect(state().status).toBe('loading');
    await lists[0]?.answer({ ...page('a'), firstRentDiscount: true });
    await both;
    expect(lists).toHaveLength(1);
    expect(state()).toMatchObject({ status: 'ready', firstRentDiscount: true });
  });

  it('keeps the orders through a failure', async () => {
    const { orders, lists, state, ids } = await ready('a');
    void orders.load();
    await lists[1]?.fail(noAnswer);
    // The failure is kept beside the old orders, and the status stays ready, so the list needn't
    // vanish.
    expect(state()).toMatchObject({ status: 'ready', error: noAnswer });
    expect(ids()).toEqual(['a']);
  });

  it('gives the screens nothing new to draw while the orders are the same', async () => {
    const { orders, lists, state } = await ready('a');
    const before = state();
    void orders.load();
    await lists[1]?.answer(page('a'));
    // `toBe` compares the reference: an equal list has to remain the same array, or whatever
    // watches it would be told of a change.
    expect(state().orders).toBe(before.orders);
  });

  it('starts afresh after a reset and ignores the answer from before it', async () => {
    const { orders, lists, state } = setUp();
    void orders.load();
    orders.reset();
    void orders.load();
    expect(lists).toHaveLength(2);
    // This answer belongs to the time before the reset, and may hold another rider's orders.
    await lists[0]?.answer(page('of-somebody-else'));
    expect(state()).toMatchObject({ status: 'loading', orders: [] });
    await lists[1]?.answer(page('a'));
    expect(state().status).toBe('ready');
  });

  it('runs once more when the park tells of a change meanwhile', async () => {
    const { orders, lists, state } = setUp();
    void orders.load();
    // The running load may have been answered before the change, so its result is shown but a
    // second load follows. `refresh` settles with that second one.
    const refreshed = orders.refresh();
    await lists[0]?.answer(page('a'));
    expect(state()).toMatchObject({ status: 'ready', orders: [{ id: 'a' }] });
    await lists[1]?.answer({ ...page(), items: [orderOf('a', { status: 'in_progress' })] });
    await refreshed;
    expect(state().orders[0]?.status).toBe('in_progress');
  });
});

describe('overlapping answers', () => {
  it('keeps a new order when a load from before it answers late', async () => {
    const { orders, lists, sent, ids } = await ready('a');
    void orders.create(bookedU5);
    void orders.load();
    await sent[0]?.answer(orderOf('new'));
    // This load set out before the booking was taken, so its lack of `new` proves nothing. The
    // order stays, and a third request brings a list that can be relied on.
    await lists[1]?.answer(page('a'));
    expect(ids()).toEqual(['new', 'a']);
    await lists[2]?.answer(page('new', 'a'));
    expect(ids()).toEqual(['new', 'a']);
    expect(lists).toHaveLength(3);
  });

  it('lists a new order once when a load has brought it already, in its later state', async () => {
    const { orders, lists, sent, state, ids } = await ready('a');
    void orders.create(bookedU5);
    void orders.load();
    // One tick later than the answer to `create`, which arrives last here but must not put the
    // order back to its earlier state.
    const taken = orderOf('new', {
      status: 'in_progress',
      updatedAt: orderOf('new').updatedAt + 1,
    });
    await lists[1]?.answer({ ...page('a'), items: [taken, orderOf('a')] });
    await sent[0]?.answer(orderOf('new'));
    expect(ids()).toEqual(['new', 'a']);
    expect(state().orders[0]?.status).toBe('in_progress');
  });

  it('keeps a change when a load from before it answers late', async () => {
    const { orders, lists, patches, state } = await ready('a');
    void orders.load();
    void orders.cancel('a');
    await patches[0]?.answer(orderOf('a', { status: 'cancelled' }));
    // Still shows the order as it was before the cancellation, so it must not overwrite it.
    await lists[1]?.answer(page('a'));
    expect(state().orders[0]?.status).toBe('cancelled');
  });

  it('drops a further page when the list has been replaced meanwhile', async () => {
    const { orders, lists, ids } = setUp();
    void orders.load();
    await lists[0]?.answer({ ...page('a', 'b'), nextCursor: 'after-b' });
    const more = orders.loadMore();
    void orders.load();
    await lists[2]?.answer({ ...page('new', 'a'), nextCursor: 'after-a' });
    // Follows the cursor after b, while the list now ends at a, so the page is dropped. The next
    // `loadMore` starts from the new cursor; its page repeats a, which is listed once.
    await lists[1]?.answer(page('b', 'c'));
    await more;
    expect(ids()).toEqual(['new', 'a']);
    void orders.loadMore();
    await lists[3]?.answer(page('a', 'b'));
    expect(ids()).toEqual(['new', 'a', 'b']);
  });
});

it('takes an order for cancelled when only the answer was lost', async () => {
  const { orders, patches, lists } = await ready('a');
  const cancelled = orders.cancel('a');
  await patches[0]?.fail(noAnswer);
  // The lost answer is made up for by a new load, which shows the order as cancelled.
  await lists[1]?.answer({ ...page(), items: [orderOf('a', { status: 'cancelled' })] });
  await expect(cancelled).resolves.toMatchObject({ id: 'a', status: 'cancelled' });
});

describe('the later pages', () => {
  const first = { ...page('a', 'b'), nextCursor: 'after-b' };

  // Leaves four orders from two pages, with `keepPages` in force until `release` is called.
  async function twoPagesKept() {
    const setup = setUp();
    void setup.orders.load();
    await setup.lists[0]?.answer(first);
    const release = setup.orders.keepPages();
    void setup.orders.loadMore();
    await setup.lists[1]?.answer({ ...page('c', 'd'), nextCursor: 'after-d' });
    return { ...setup, release };
  }

  it('are loaded again with the first while somebody reads them', async () => {
    const { orders, lists, ids, state } = await twoPagesKept();
    void orders.refresh();
    // The old list stays until the second page is here too, so a reader doesn't see it shrink.
    // That page is asked for by the new cursor. As `new` pushed the rest down, d falls off the
    // end, and the cursor after c can bring it back.
    await lists[2]?.answer({ ...page('new', 'a'), nextCursor: 'after-a' });
    expect(ids()).toEqual(['a', 'b', 'c', 'd']);
    expect(lists[3]?.args[1]).toBe('after-a');
    await lists[3]?.answer({ ...page('a', 'b', 'c'), nextCursor: 'after-c' });
    expect(ids()).toEqual(['new', 'a', 'b', 'c']);
    expect(state().nextCursor).toBe('after-c');
    expect(lists).toHaveLength(4);
  });

  it('go with the next load once nobody does', async () => {
    const { orders, lists, ids, release } = await twoPagesKept();
    release();
    void orders.load();
    await lists[2]?.answer(first);
    expect(ids()).toEqual(['a', 'b']);
    expect(lists).toHaveLength(3);
  });
});

describe('create', () => {
  it('sends no field as null, and lists the order first', async () => {
    const { orders, sent, state, ids } = await ready('a');
    orders.store.setState({ firstRentDiscount: true });
    void orders.create({ ...bookedU5, extraBattery: false, extraAh: null, pickupSlot: null });
    const { extraAh: _ah, pickupSlot: _slot, ...rest } = bookedU5;
    // `toEqual` takes an undefined field for a missing one, so what this rules out is null.
    expect(sent[0]?.args[1]).toEqual({ ...rest, extraBattery: false });
    await sent[0]?.answer(orderOf('new'));
    expect(ids()).toEqual(['new', 'a']);
    // The discount is for a first rent, so a booking that was taken uses it up.
    expect(state().firstRentDiscount).toBe(false);
  });

  it('passes a refusal on at once', async () => {
    const { orders, sent, lists } = await ready('a');
    const created = orders.create(bookedU5);
    const refusal = new ApiError(409, 'too_many_open');
    void sent[0]?.fail(refusal);
    await expect(created).rejects.toBe(refusal);
    // The park has answered, so there is no lost booking to look for and no further load.
    expect(lists).toHaveLength(1);
  });

  it('finds the booking that the park took though its answer got lost', async () => {
    const { orders, sent, lists } = await ready('a');
    const created = orders.create(bookedU5);
    await sent[0]?.fail(noAnswer);
    // `new` wasn't listed before the booking was sent and matches what was asked for, so it is
    // taken as the answer.
    await lists[1]?.answer(page('new', 'a'));
    await expect(created).resolves.toMatchObject({ id: 'new' });
  });

  it('does not take an older order, or another one, for the lost booking', async () => {
    const { orders, sent, lists } = await ready('a');
    const created = orders.create(bookedU5);
    await sent[0]?.fail(noAnswer);
    // Differs in its day, while a was known before the sending. With neither accepted, the caller
    // gets the first error.
    const other = orderOf('other', { startDate: '2026-03-13' });
    void lists[1]?.answer({ ...page(), items: [other, orderOf('a')] });
    await expect(created).rejects.toBe(noAnswer);
  });

  it('looks for the lost booking before it sends another', async () => {
    const { orders, sent, lists } = await ready('a');
    const first = orders.create(bookedU5);
    // Marks the promise as handled, since it rejects before the assertion below is attached to it.
    first.catch(() => {});
    await sent[0]?.fail(noAnswer);
    await lists[1]?.fail(noAnswer);
    await expect(first).rejects.toBe(noAnswer);

    // The first booking may have been taken, so this call loads the list before sending. When that
    // fails as well, it gives up without a second booking.
    const offline = orders.create(bookedU5);
    offline.catch(() => {});
    await lists[2]?.fail(noAnswer);
    await expect(offline).rejects.toBe(noAnswer);

    const again = orders.create(bookedU5);
    await lists[3]?.answer(page('new', 'a'));
    await expect(again).resolves.toMatchObject({ id: 'new' });
    expect(sent).toHaveLength(1);
  });

  it('forgets the lost booking once the catalog has been opened anew and has loaded', async () => {
    const { orders, sent, lists } = await ready('a');
    orders.create(bookedU5).catch(() => {});
    await sent[0]?.fail(noAnswer);
    await lists[1]?.fail(noAnswer);

    // This load fails, so the lost booking is still remembered. Only the next `begin` succeeds:
    // the rider can then see `lost` in the list, and booking the same again is a wish for another
    // one.
    void orders.begin();
    await lists[2]?.fail(noAnswer);
    void orders.begin();
    await lists[3]?.answer(page('lost', 'a'));
    const another = orders.create(bookedU5);
    await lists[4]?.answer(page('lost', 'a'));
    await sent[1]?.answer(orderOf('new'));
    await expect(another).resolves.toMatchObject({ id: 'new' });
  });

  it('remembers a booking that is lost while the catalog loads', async () => {
    const { orders, sent, lists } = await ready('a');
    void orders.begin();
    orders.create(bookedU5).catch(() => {});
    await sent[0]?.fail(noAnswer);
    // The load began before the booking was lost, so its success must not clear the memory of it.
    // The search after it fails, which leaves the matter open for the next try.
    await lists[1]?.answer(page('a'));
    await lists[2]?.fail(noAnswer);

    const again = orders.create(bookedU5);
    await lists[3]?.answer(page('lost', 'a'));
    await expect(again).resolves.toMatchObject({ id: 'lost' });
  });

  it('finds a booking that is lost while the catalog loads, though that load brings it', async () => {
    const { orders, sent, lists } = await ready('a');
    void orders.begin();
    const created = orders.create(bookedU5);
    await sent[0]?.fail(noAnswer);
    // This answer lacks the booking but is older than the loss, so a further load decides.
    await lists[1]?.answer(page('a'));
    await lists[2]?.answer(page('lost', 'a'));
    await expect(created).resolves.toMatchObject({ id: 'lost' });
  });

  it('finds a booking that an earlier run of the app has sent', async () => {
    const { orders, sent, lists } = await ready('sent', 'a');
    // The ids are those known before the earlier sending. `sent` isn't among them and has the same
    // details, so it counts as that booking, and nothing is sent.
    void orders.begin(['a']);
    await lists[1]?.answer(page('sent', 'a'));
    const again = orders.create(bookedU5);
    await lists[2]?.answer(page('sent', 'a'));
    await expect(again).resolves.toMatchObject({ id: 'sent' });
    expect(sent).toHaveLength(0);
  });

  it('books anew when the lost booking has been cancelled since', async () => {
    const { orders, sent, lists } = await ready('a');
    orders.create(bookedU5).catch(() => {});
    await sent[0]?.fail(noAnswer);
    await lists[1]?.fail(noAnswer);

    const again = orders.create(bookedU5);
    // It matches in its details, but a cancelled order can't stand for the booking that the rider
    // wants now.
    const lost = orderOf('lost', { status: 'cancelled' });
    await lists[2]?.answer({ ...page(), items: [lost, orderOf('a')] });
    await sent[1]?.answer(orderOf('new'));
    await expect(again).resolves.toMatchObject({ id: 'new' });
  });

  it('sends nothing more once the rider has left', async () => {
    const { orders, sent, lists } = await ready('a');
    const first = orders.create(bookedU5);
    first.catch(() => {});
    await sent[0]?.fail(noAnswer);
    await lists[1]?.fail(noAnswer);

    const again = orders.create(bookedU5);
    // The reset comes while the search for the lost booking is still open. Its answer must not
    // lead to a booking after the rider has gone.
    orders.reset();
    void lists[2]?.answer(page('a'));
    await expect(again).rejects.toThrow();
    expect(sent).toHaveLength(1);
  });

  it('sends it again when the park never got it', async () => {
    const { orders, sent, lists } = await ready('a');
    const first = orders.create(bookedU5);
    first.catch(() => {});
    await sent[0]?.fail(noAnswer);
    await lists[1]?.answer(page('a'));

    const again = orders.create(bookedU5);
    // The list still has nothing but a, so the booking is sent a second time without making a
    // double.
    await lists[2]?.answer(page('a'));
    await sent[1]?.answer(orderOf('new'));
    await expect(again).resolves.toMatchObject({ id: 'new' });
  });
});
