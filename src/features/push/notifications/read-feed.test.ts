/*
 * Drives the read feed through overlapping loads, reads, failures and resets. No adapter call
 * finishes by itself: it waits in a list until the test answers it by name, so each test fixes the
 * order in which answers arrive. What is shown is compared as a string of ids, with read items in
 * capitals.
 */
import { expect, it } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { settled } from '@/core/session/session-testing';
import { createReadFeed } from './read-feed';

interface Item {
  id: string;
  unread: boolean;
  version: string;
}

/**
 * Unread at version 1 unless told otherwise.
 */
const item = (id: string, version = '1'): Item => ({ id, unread: true, version });
/**
 * Each letter becomes an item: `page('ab', 'b')` holds a and b, and its next page is asked for
 * with cursor b.
 */
const page = (ids: string, nextCursor: string | null = null, unread = 9) => ({
  items: [...ids].map((id) => item(id)),
  nextCursor,
  unread,
});

/** A feed that shows "a" and "b" and has more; its server answers when the test says so. */
async function openFeed() {
  // Calls not answered yet, in the order they were made.
  const calls: { name: string; settle(answer: unknown): void }[] = [];
  const call = <T>(name: string) =>
    new Promise<T>((resolve, reject) => {
      const settle = (answer: unknown) =>
        answer instanceof Error ? reject(answer) : resolve(answer as T);
      calls.push({ name, settle });
    });
  const feed = createReadFeed<Item>({
    page: (cursor) => call(`page ${cursor ?? 'first'}`),
    snapshot: () => call('snapshot'),
    readSnapshot: (snapshot) => call(`read ${snapshot}`),
    readItem: ({ id }) => call(`read ${id}`),
    unread: ({ unread }) => unread,
    mark: (one) => ({ ...one, unread: false }),
    version: ({ version }) => version,
  });
  const waiting = () => calls.map(({ name }) => name);
  async function answer(name: string, value?: unknown) {
    expect(waiting()).toContain(name);
    // Taken out as it is answered, so `waiting` lists just the open calls. Of two with the same
    // name the earlier is answered.
    calls.splice(waiting().indexOf(name), 1)[0]?.settle(value);
    await settled();
  }
  const state = feed.store.getState;
  /** Read items are in capitals. */
  const shown = () =>
    state()
      .items.map(({ id, unread }) => (unread ? id : id.toUpperCase()))
      .join('');

  void feed.load();
  await answer('page first', page('ab', 'b'));
  return { feed, waiting, answer, state, shown };
}

it('reloads as many pages as were opened, once more for any news meanwhile', async () => {
  const { feed, waiting, answer, shown } = await openFeed();
  void feed.loadMore();
  await answer('page b', page('bcd', 'd'));
  expect(shown()).toBe('abcd');

  // The first refresh starts a reload, the other two together ask for one more, and `loadMore` is
  // refused while it runs. Two pages were opened, so the reload fetches `first` and then `a`. The
  // extra round ends after one page, as `y` has no next cursor.
  for (const ask of [feed.refresh, feed.refresh, feed.refresh, feed.loadMore]) void ask();
  expect(waiting()).toEqual(['page first']);
  await answer('page first', page('xa', 'a'));
  await answer('page a', page('bc', 'c'));
  expect(shown()).toBe('xabc');
  await answer('page first', page('y'));
  expect([shown(), waiting()]).toEqual(['y', []]);
});

it('drops a further page that would leave a gap after a reload', async () => {
  const { feed, answer, state, shown } = await openFeed();
  void feed.loadMore();
  void feed.refresh();
  await answer('page first', page('xa', 'a'));
  // Asked for with cursor b, but the reload has moved the cursor to a. Appending it would show
  // `xacd`, without b.
  await answer('page b', page('cd'));
  expect(shown()).toBe('xa');
  expect(state()).toMatchObject({ nextCursor: 'a', loadingMore: false });
});

it('lets no answer that overlapped a read undo it', async () => {
  const { feed, waiting, answer, state, shown } = await openFeed();
  void feed.loadMore();
  void feed.refresh();
  void feed.markRead(item('a'));
  // The same item at the same version is already being read, so this gives true at once and sends
  // nothing.
  expect(await feed.markRead(item('a'))).toBe(true);
  await answer('read a');
  // This page and the reload were both asked for before the read ended, so neither is applied. The
  // reload starts over instead, which is why `page first` waits again.
  await answer('page b', page('cd'));
  await answer('page first', page('ab', 'b'));
  expect([shown(), waiting()]).toEqual(['Ab', ['page first']]);
  // 9 unread less the one item marked.
  expect(state()).toMatchObject({ unread: 8, reading: 0, loadingMore: false });
});

it('reads all that was there: what came or changed meanwhile stays unread', async () => {
  const { feed, answer, state, shown } = await openFeed();
  const read = feed.markAllRead();
  // One read of everything at a time: the second call is refused.
  expect(await feed.markAllRead()).toBe(false);
  await answer('snapshot', { snapshot: 'then' });
  void feed.refresh();
  // Of the items asked about, a comes back at version 2 and b as it was; x is new. So only b is
  // marked, and the server's count of 2 is taken as the total.
  await answer('page first', { ...page(''), items: [item('x'), item('a', '2'), item('b')] });
  await answer('read then', 2);
  expect([await read, shown(), state().unread]).toEqual([true, 'xaB', 2]);
});

it('keeps what it shows through failures, and is in error only with nothing to show', async () => {
  const { feed, answer, state, shown } = await openFeed();
  const read = feed.markRead(item('a'));
  await answer('read a', new Error('odd'));
  // An error that isn't an `ApiError` is turned into one with status 0.
  expect([await read, state().error]).toEqual([false, new ApiError(0, 'unknown')]);
  void feed.loadMore();
  await answer('page b', new ApiError(500, 'down'));
  void feed.refresh();
  await answer('page first', new ApiError(500, 'down'));
  expect(shown()).toBe('ab');
  expect(state()).toMatchObject({ status: 'ready', nextCursor: 'b', error: { code: 'down' } });

  // With the items gone, the same failure now gives the status `error`.
  feed.reset();
  void feed.load();
  await answer('page first', new ApiError(500, 'down'));
  expect(state().status).toBe('error');
});

it('keeps a failure in sight until a reload that was asked for after it', async () => {
  const { feed, answer, state } = await openFeed();
  void feed.refresh();
  // Fails after the reload was asked for, so that reload's success must not clear the error. The
  // next refresh is asked for with the error in view, and clears it.
  void feed.markAllRead();
  await answer('snapshot', new ApiError(500, 'internal'));
  await answer('page first', page('ab'));
  expect(state().error).toMatchObject({ status: 500 });

  void feed.refresh();
  await answer('page first', page('ab'));
  expect(state().error).toBeNull();
});

it('lets nothing from before a reset reach the next user', async () => {
  const { feed, waiting, answer, state } = await openFeed();
  void feed.loadMore();
  void feed.refresh();
  const reads = Promise.all([feed.markRead(item('a')), feed.markAllRead()]);
  // Four calls are open at this point. Their answers change nothing, both reads give false, and
  // the snapshot that arrives late isn't sent on to be read.
  feed.reset();
  await answer('page b', page('cd'));
  await answer('page first', page('ab', 'b'));
  await answer('read a', 1);
  await answer('snapshot', { snapshot: 'then' });
  expect([await reads, waiting()]).toEqual([[false, false], []]);
  expect(state()).toEqual(feed.store.getInitialState());
});
