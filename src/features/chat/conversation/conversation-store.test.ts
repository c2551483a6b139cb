/*
 * Runs the conversation store, the threads store and the unread counter against small servers in
 * memory. The tests of a single conversation start from setUp, whose `calls` shows which requests
 * were served and in what order, while `state` shows what the store made of them. Failures come
 * from mocks that reject, and late answers from promises that a test resolves itself.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { type ConversationDeps, createConversation } from './conversation-store';
import { mergeNewestFirst } from './message-rules';
import { createThreads } from './threads-store';
import { createUnreadCounter } from './unread-store';

interface Message {
  id: string;
  createdAt: number;
  text: string;
}

/**
 * Padded with zeros because the server compares ids as text: m0009 comes before m0010, while m9
 * would come after m10.
 */
const idOf = (number: number) => `m${String(number).padStart(4, '0')}`;
const authorized: ConversationDeps<Message>['authorized'] = (call) => call('token');
/**
 * Waits for a timer, by which time the promise callbacks that were already queued have run.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

/**
 * Lets a test hold an answer back. The Promise constructor runs its function at once, so the empty
 * `resolve` is replaced before the object is returned.
 */
function deferred<T>() {
  let resolve: (value: T) => void = () => {};
  const promise = new Promise<T>((fulfil) => (resolve = fulfil));
  return { promise, resolve };
}

/** A chat over a server with `count` messages, numbered from 1 and 30 to a page. */
function setUp(count: number, timeOf = (number: number) => number * 10) {
  // The server's own messages, oldest first. Tests change them directly to edit or lose one.
  const all: Message[] = [];
  // Written by the working versions of page and markRead only: a call that a mock rejects leaves
  // no trace here.
  const calls: string[] = [];
  function write(more: number): Message {
    for (let left = more; left > 0; left--) {
      const number = all.length + 1;
      all.push({ id: idOf(number), createdAt: timeOf(number), text: '' });
    }
    return { ...all.at(-1)! };
  }
  async function serve(_token: string, cursor: string | null) {
    calls.push(cursor ?? 'newest');
    // A cursor holds the time and id of the last message given. For 410 and m0041 the page goes on
    // with earlier times, or with the same time and a smaller id; without a cursor Infinity lets
    // everything through.
    const [at = Infinity, id = ''] = cursor?.split('_') ?? [];
    // Cloned, so that a later change on the server can reach the store only through a new request.
    const rest = mergeNewestFirst(structuredClone(all), []).filter(
      (one) => one.createdAt < Number(at) || (one.createdAt === Number(at) && one.id < id),
    );
    // The thirtieth message ends the page and becomes the cursor, but only if more follow: with 30
    // left there is no next page, with 31 there is one.
    const last = rest[29];
    const nextCursor = last && rest.length > 30 ? `${last.createdAt}_${last.id}` : null;
    return { items: rest.slice(0, 30), nextCursor };
  }
  write(count);
  const page = vi.fn(serve);
  const send = vi.fn(async (_text: string) => write(1));
  const markRead = vi.fn(async (_token: string) => calls.push('read'));
  const chat = createConversation<Message>({ page, send, markRead, authorized });
  const state = chat.store.getState;
  async function loadAll() {
    while (state().nextCursor !== null) await chat.loadMore();
  }
  return { chat, state, all, write, calls, page, serve, send, markRead, loadAll };
}

afterEach(() => void vi.useRealTimers());

describe('the drain', () => {
  it('makes one pass of wishes that come together: older, newest, those on screen, then read', async () => {
    const { chat, calls, write } = setUp(100);
    await chat.live();
    expect(calls).toEqual([]);
    await chat.open();
    await chat.loadMore();
    write(1);
    // Two pages are held by now, m0100 down to m0041. Their requests are forgotten, so that only
    // the joint pass is compared.
    calls.length = 0;

    void chat.live();
    void chat.refresh();
    chat.trackVisible([idOf(45), idOf(44)]);
    await chat.loadMore();
    // The older page goes on from m0041, the oldest one held. The third request starts at 451,
    // just past the time 450 of m0045, so its page begins with that message and holds m0044 as
    // well.
    expect(calls).toEqual([
      `410_${idOf(41)}`,
      'newest',
      '451_00000000-0000-0000-0000-000000000000',
      'read',
    ]);
  });

  it('asks once for news to be read, and again after a failure', async () => {
    const { chat, calls, markRead, write } = setUp(5);
    await chat.open();
    await chat.live();
    expect(calls).toEqual(['newest', 'read', 'newest']);

    write(1);
    markRead.mockRejectedValueOnce(new ApiError(0, 'network'));
    await chat.live();
    await chat.live();
    // The refused mark isn't recorded, so the first pass shows only its page. The second brings no
    // news, yet asks for the mark that is still due.
    expect(calls.slice(3)).toEqual(['newest', 'newest', 'read']);
  });

  it('adds one request for all the events during another, and no read once closed', async () => {
    const { chat, calls, page, serve } = setUp(5);
    const slow = deferred<void>();
    // Holds back only the first page; later ones are served at once.
    page.mockImplementationOnce((...call) => slow.promise.then(() => serve(...call)));
    const opened = chat.open();
    await settled();
    for (let event = 0; event < 5; event++) void chat.live();
    chat.close();
    expect(page).toHaveBeenCalledTimes(1);
    slow.resolve();
    await opened;
    // Five events during the held request add a single page, and the closed chat sends no mark.
    expect(calls).toEqual(['newest', 'newest']);
  });

  it('finds a changed message among more than a page of one millisecond', async () => {
    // With one time for all 61 messages, only the ids tell the pages apart. The edited m0001 comes
    // last, alone on the third page.
    const { chat, state, all, loadAll } = setUp(61, () => 500);
    await chat.open();
    await loadAll();
    chat.trackVisible([idOf(1)]);
    all[0]!.text = 'edited';
    await chat.live();
    expect(state().items.at(-1)?.text).toBe('edited');
  });

  it('gives up on a message that the server has lost, and on a server that fails', async () => {
    const { chat, state, all, page, loadAll } = setUp(60);
    await chat.open();
    await loadAll();
    chat.trackVisible([idOf(1)]);
    all.shift();
    await chat.live();
    // The server has 59 left, but the store keeps m0001, and the search for it comes to an end.
    expect(state().items).toHaveLength(60);

    page.mockClear().mockRejectedValue(new ApiError(0, 'network'));
    await chat.live();
    // The first failure ends the pass, with no request for the messages on screen. What is held
    // stays usable, hence `ready` beside the error.
    expect(page).toHaveBeenCalledTimes(1);
    expect(state()).toMatchObject({ status: 'ready', error: { code: 'network' } });
  });

  it('takes a failure back only when all has been read again', async () => {
    const { chat, state, page, serve, loadAll } = setUp(60);
    await chat.open();
    await loadAll();
    chat.trackVisible([idOf(1)]);
    page.mockImplementation((token, cursor) =>
      cursor === null ? serve(token, cursor) : Promise.reject(new ApiError(503, 'unavailable')),
    );
    await chat.live();
    const errors = new Set<string | undefined>();
    // Collects each error that passes through the store: a null here would mean that the newest
    // page alone had cleared the failure.
    const stopWatching = chat.store.subscribe(({ error }) => errors.add(error?.code));
    await chat.live();
    expect(errors).toEqual(new Set(['unavailable']));
    stopWatching();

    page.mockImplementation(serve);
    await chat.live();
    expect(state().error).toBeNull();
  });

  it('marks nothing read that could not be loaded', async () => {
    const { chat, state, calls, page } = setUp(5);
    page.mockRejectedValueOnce(new Error('odd'));
    await chat.open();
    expect(state()).toMatchObject({ status: 'error', error: { code: 'unknown' } });
    // Neither the failed page nor a mark was served; the mark comes with the first page that
    // loads.
    expect(calls).toEqual([]);
    await chat.refresh();
    expect(calls).toEqual(['newest', 'read']);
  });
});

describe('after an absence', () => {
  // Pairs of messages held and missed, around the page size of 30. With 45 missed, 15 lie beyond
  // the newest page; with 30, they fill it exactly and no held message shows in it; with 1, the
  // page overlaps what is held.
  it.each([
    [30, 45],
    [20, 100],
    [75, 45],
    [75, 30],
    [75, 1],
  ])('%i messages and %i new ones are all there', async (held, missed) => {
    const { chat, state, write, loadAll } = setUp(held);
    await chat.open();
    await loadAll();
    write(missed);
    await chat.live();
    expect(state().items).toHaveLength(held + missed);
  });

  it('a message of our own in the newest page hides no gap, and older pages follow on', async () => {
    const { chat, state, write } = setUp(90);
    await chat.open();
    await chat.loadMore();
    write(45);
    await chat.send('back again');
    await chat.live();
    // 60 held, 45 missed and our own make 106. Our own m0136 is already held when the newest page
    // brings it, although m0091 to m0106 lie beyond that page. The cursor stays at m0031, the
    // oldest one held.
    expect(state().items).toHaveLength(106);
    expect(state().nextCursor).toBe(`310_${idOf(31)}`);
  });

  it('stops after ten pages, and brings the rest on the way back', async () => {
    const { chat, state, write } = setUp(130);
    await chat.open();
    for (let page = 0; page < 3; page++) await chat.loadMore();
    write(360);
    await chat.live();
    // The newest page and ten more bring 11 × 30 = 330, down to m0161. One page, m0131 to m0160,
    // is still missing above the 120 that were held.
    expect(state().items).toHaveLength(120 + 330);
    await chat.loadMore();
    // Goes on by itself through the pages that are held already.
    await chat.loadMore();
    expect(state()).toMatchObject({ items: { length: 490 }, nextCursor: null, loadingMore: false });
  });

  it('neither asks again for an older page that failed nor forgets it, until somebody asks', async () => {
    const { chat, state, page } = setUp(60);
    await chat.open();
    const down = new ApiError(503, 'unavailable');
    page.mockRejectedValueOnce(down);
    await chat.loadMore();
    await chat.live();
    // The failure of an older page has its own field, and `error` stays null. The pass made by
    // `live` in between leaves both as they are.
    const missing = { items: { length: 30 }, loadingMore: false, error: null, olderError: down };
    expect(state()).toMatchObject(missing);
    const retry = chat.retryOlder();
    // A retry keeps the old failure in the state while it loads; a loadMore on top of it clears
    // the failure at once.
    expect(state()).toMatchObject({ loadingMore: true, olderError: down });
    const asked = chat.loadMore();
    expect(state()).toMatchObject({ loadingMore: true, olderError: null });
    await Promise.all([retry, asked]);
    expect(state()).toMatchObject({ items: { length: 60 }, olderError: null });
  });

  it('keeps the place where a failure stopped it', async () => {
    const { chat, state, write, page, serve, loadAll } = setUp(10);
    await chat.open();
    write(70);
    page.mockImplementationOnce(serve).mockRejectedValueOnce(new ApiError(0, 'network'));
    await chat.live();
    // The newest page now holds nothing new, which must not pass for a closed gap: m0011 to m0050
    // are still missing.
    await chat.live();
    await loadAll();
    expect(state().items).toHaveLength(80);
  });
});

it('a talk ends with its client, at the latest when an answer to him is refused', async () => {
  const { chat, state, page, send } = setUp(5);
  await chat.open();
  const gone = new ApiError(404, 'not_found');
  send.mockRejectedValueOnce(gone);
  page.mockRejectedValue(gone);
  // The caller gets the server's refusal itself. The wait after it gives the store time to empty.
  await expect(chat.send('text')).rejects.toBe(gone);
  await settled();
  expect(state()).toMatchObject({ status: 'error', items: [], error: gone });
});

it("one thread's late page and message never reach the thread opened meanwhile", async () => {
  const renewed = deferred<void>();
  const firstPage = deferred<void>();
  const sentTo: string[] = [];
  const threads = createThreads({
    async page(_token, id) {
      if (id === 'A') await firstPage.promise;
      return { items: [{ id, createdAt: 1, text: '' }], nextCursor: null, peer: `peer ${id}` };
    },
    async send(token, id, text) {
      if (token === 'old') throw new ApiError(401, 'unauthorized');
      sentTo.push(id);
      return { id: 'sent', createdAt: 2, text };
    },
    markRead: async () => null,
    peerOf: (page) => page.peer,
    // Each call begins with the old token, which only `send` refuses. The message for A thus waits
    // for the renewal and is sent again with the new token once B is open.
    authorized: (call) => call('old').catch(() => renewed.promise.then(() => call('new'))),
  });

  void threads.open('A');
  const sent = threads.chat.send('for A');
  await settled();
  await threads.open('B');
  // Both late answers for A are let go only now, with B on screen.
  renewed.resolve();
  firstPage.resolve();
  await sent;
  await settled();

  expect(sentTo).toEqual(['A']);
  expect(threads.held.getState()).toEqual({ id: 'B', peer: 'peer B' });
  expect(threads.chat.store.getState()).toMatchObject({ items: [{ id: 'B' }] });
});

it('what the park has taken counts as sent, though another thread was opened meanwhile', async () => {
  const arrived = deferred<Message>();
  const threads = createThreads({
    page: async () => ({ items: [], nextCursor: null }),
    send: () => arrived.promise,
    markRead: async () => null,
    peerOf: () => null,
    authorized,
  });
  void threads.open('A');
  const sent = threads.chat.send('for A');
  await threads.open('B');
  arrived.resolve({ id: 'of A', createdAt: 1, text: 'for A' });
  // Would throw if the change of thread made the send count as failed.
  await sent;
  expect(threads.chat.store.getState().items).toEqual([]);
});

it('an unread count that was overtaken, by a later one or by a reset, is dropped', async () => {
  const answers = [1, 2, 3].map(() => deferred<{ unread: number }>());
  let asked = 0;
  const counter = createUnreadCounter(() => answers[asked++]!.promise);
  // All three loads start before any answer comes, so the answers below can arrive out of order.
  const loads = answers.map(counter.load);

  answers[1]!.resolve({ unread: 0 });
  await loads[1];
  // The first load was overtaken by the second, so its 4 must not replace the 0.
  answers[0]!.resolve({ unread: 4 });
  await loads[0];
  expect(counter.store.getState()).toEqual({ unread: 0, loaded: true });

  // The third load is the latest one, but it began before the reset, so its 7 is dropped and
  // `loaded` stays false.
  counter.reset();
  answers[2]!.resolve({ unread: 7 });
  await loads[2];
  expect(counter.store.getState()).toEqual({ unread: 0, loaded: false });
});
