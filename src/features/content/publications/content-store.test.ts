/*
 * Tests the content store against a fake API: loading and its failures, banners that end by timer,
 * reports of views and presses, and the closing of relocation news. Each test builds its own
 * store, so nothing seen or sent carries over. Failures are queued on the mocks before the call
 * that should meet them, and the number and order of mock calls show what was sent.
 */
import type { PublicContent } from '@tavo/contract/schemas/content';
import type { PublicLook } from '@tavo/contract/schemas/look';
import { EMPTY_PUBLIC_LOOK } from '@tavo/domain/look';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { createContent } from './content-store';

const NOW = Date.UTC(2026, 2, 11, 3);
const SEC = 1000;
const LOOK: PublicLook = { ...EMPTY_PUBLIC_LOOK, parkPhone: '3830000000' };

const item = (id: string, more: Partial<PublicContent> = {}): PublicContent => ({
  id,
  kind: 'story',
  title: id,
  text: '',
  mediaUrl: null,
  thumbUrl: null,
  cta: null,
  promo: null,
  endsAt: null,
  ...more,
});
const relocation = { address: '', workStartsAt: null, hours: '', mapUrl: null, confetti: false };
/**
 * Status 0 stands here for a request that got no answer.
 */
const offline = () => new ApiError(0, 'network');

function setUp(items: PublicContent[] = [item('a')]) {
  const api = {
    look: vi.fn(async () => LOOK),
    live: vi.fn(async (_token: string) => items),
    view: vi.fn(async (_token: string, _id: string): Promise<unknown> => ({})),
    cta: vi.fn(async (_token: string, _id: string): Promise<unknown> => ({})),
  };
  const copy = { keep: vi.fn(), offer() {} };
  // `authorized` passes a fixed token straight on, which is why the expected calls below start
  // with 'token'.
  const content = createContent({ api, authorized: (call) => call('token'), copy });
  return { api, content, copy, state: () => content.store.getState() };
}

/** Lets sent reports come back. */
const settled = () => new Promise((resolve) => setImmediate(resolve));

describe('load', () => {
  it('asks once for all who wait, and adds what the server knows as seen', async () => {
    const { api, content, state } = setUp([item('a', { viewed: true }), item('b')]);
    // Marked before the load, `c-a` also comes back as viewed; the merged list must hold it once
    // and keep the earlier order.
    content.seen('offer-week4', null);
    content.seen('c-a', null);
    const both = Promise.all([content.load(), content.load()]);
    expect(state().status).toBe('loading');
    await both;
    expect(api.live).toHaveBeenCalledTimes(1);
    expect(api.look).toHaveBeenCalledTimes(1);
    expect(state()).toMatchObject({
      status: 'ready',
      look: LOOK,
      seen: ['offer-week4', 'c-a'],
      loadFailed: false,
    });
  });

  it('keeps the look that was there when only the items arrive', async () => {
    const { api, content, state } = setUp();
    await content.loadLook();
    // A failed look becomes null instead of failing the load, and the store then keeps the look it
    // holds.
    api.look.mockRejectedValue(offline());
    await content.load();
    expect(state()).toMatchObject({ status: 'ready', look: LOOK });
    expect(state().items).toHaveLength(1);
  });

  it('renews the kept look with each one that arrives, also an equal one', async () => {
    const { api, content, copy } = setUp();
    await content.load();
    await content.load();
    api.look.mockRejectedValueOnce(offline());
    await content.load();
    // The third load brought no look, so there are two writes, not three.
    expect(copy.keep.mock.calls).toEqual([[LOOK], [LOOK]]);
  });

  it('goes on showing the old items after a failure, until a load succeeds again', async () => {
    const { api, content, state } = setUp();
    api.live.mockRejectedValueOnce(offline());
    await content.load();
    // With nothing loaded yet, a failure is an error; after a good load the status stays ready and
    // `loadFailed` alone tells of it.
    expect(state()).toMatchObject({ status: 'error', loadFailed: true });

    await content.load();
    api.live.mockRejectedValueOnce(offline());
    await content.load();
    expect(state()).toMatchObject({ status: 'ready', loadFailed: true });
    expect(state().items).toHaveLength(1);

    await content.load();
    expect(state().loadFailed).toBe(false);
  });

  it('runs once more when the park tells of a change meanwhile', async () => {
    const { api, content, state } = setUp();
    void content.load();
    api.live.mockResolvedValue([item('new')]);
    // The running load may have asked before the change, so its answer isn't enough for a refresh.
    await content.refresh();
    expect(state().items.map(({ id }) => id)).toEqual(['new']);
  });

  it('drops answers to a user who has left, and asks anew for the next one', async () => {
    const { api, content, state } = setUp();
    const first = Promise.all([content.load(), content.loadLook()]);
    // Both requests are still on their way here; their answers belong to the old visit and must
    // not fill the new one.
    content.reset();
    await first;
    expect(state()).toMatchObject({ status: 'idle', items: [], look: EMPTY_PUBLIC_LOOK });
    await content.load();
    expect(api.live).toHaveBeenCalledTimes(2);
    expect(state().status).toBe('ready');
  });
});

describe('banners', () => {
  beforeEach(() => {
    vi.useFakeTimers({ now: NOW });
    // Vitest runs the function returned here after each test, so real timers are back for the
    // rest.
    return () => vi.useRealTimers();
  });

  const banner = (id: string, endsIn: number) => item(id, { kind: 'banner', endsAt: NOW + endsIn });
  const ids = (items: readonly PublicContent[]) => items.map(({ id }) => id).join();

  it('go when they end, one after another; a story waits for the next load', async () => {
    const story = item('story', { endsAt: NOW + 10 * SEC });
    const { content, state } = setUp([banner('late', 20 * SEC), banner('soon', 10 * SEC), story]);
    await content.load();
    // One millisecond short of the end the banner still shows; at the end itself it goes, since an
    // item stays only while its end is later than now.
    await vi.advanceTimersByTimeAsync(10 * SEC - 1);
    expect(ids(state().items)).toBe('late,soon,story');
    await vi.advanceTimersByTimeAsync(1);
    expect(ids(state().items)).toBe('late,story');
    await vi.advanceTimersByTimeAsync(10 * SEC);
    expect(ids(state().items)).toBe('story');
    // A story counts as having no end for the timer, so nothing is scheduled once the banners are
    // gone.
    expect(vi.getTimerCount()).toBe(0);
  });

  it('stay up when they end later than a timer can wait', async () => {
    // 2,592,000,000 ms is more than the 2,147,483,647 a timer can take. The first timer fires at
    // that limit, removes nothing and sets another for the remaining 444,516,353 ms.
    const month = 30 * 24 * 3600 * SEC;
    const { content, state } = setUp([banner('far', month)]);
    await content.load();
    await vi.advanceTimersByTimeAsync(month - 1);
    expect(ids(state().items)).toBe('far');
    await vi.advanceTimersByTimeAsync(1);
    expect(ids(state().items)).toBe('');
  });

  it('leave no timer behind after a reset', async () => {
    const { content } = setUp([banner('soon', SEC)]);
    await content.load();
    // Emptying the items makes the store schedule anew, which clears the old timer and finds no
    // end to wait for.
    content.reset();
    expect(vi.getTimerCount()).toBe(0);
  });
});

it('reports a view and a press once each, and again only after a failure', async () => {
  const { api, content } = setUp();
  api.view.mockRejectedValueOnce(offline());
  api.cta.mockRejectedValueOnce(offline());
  // The first round fails and forgets the id, the second sends it again, and the third finds it
  // sent: two calls each.
  for (let time = 0; time < 3; time += 1) {
    content.seen('c-a', 'a');
    content.clicked('a');
    await settled();
  }
  // Built-in stories have no id on the server, so null must add no call.
  content.seen('offer-friend', null);
  content.clicked(null);
  expect(api.view.mock.calls).toEqual([
    ['token', 'a'],
    ['token', 'a'],
  ]);
  expect(api.cta).toHaveBeenCalledTimes(2);
});

describe('relocation news', () => {
  const news = item('move', { relocation });

  it('is marked only by closing it, in one request', async () => {
    const { api, content, state } = setUp([news]);
    await content.load();
    // Merely showing the news neither marks it nor reports it.
    content.seen('c-move', 'move');
    expect(state().seen).toEqual([]);
    expect(api.view).not.toHaveBeenCalled();

    // The second call gets the promise of the first. The story is marked before the answer
    // arrives, so it disappears at once.
    const both = [content.dismissRelocation('move'), content.dismissRelocation('move')];
    expect(state().seen).toEqual(['c-move']);
    expect(await Promise.all(both)).toEqual([true, true]);
    // The server knows by now, so this answers true without a request.
    expect(await content.dismissRelocation('move')).toBe(true);
    expect(api.view).toHaveBeenCalledTimes(1);
    expect(state().items[0]?.viewed).toBe(true);
  });

  it('stays closed without a network, and each load tells the server again', async () => {
    const { api, content, state } = setUp([news]);
    await content.load();
    // The first rejection meets the dismissal, the second the retry in the next load. The load
    // after that delivers it, and the last has nothing left to send: three calls.
    api.view.mockRejectedValueOnce(offline()).mockRejectedValueOnce(offline());
    expect(await content.dismissRelocation('move')).toBe(false);
    expect(state().seen).toEqual(['c-move']);
    await content.load();
    await content.load();
    await content.load();
    expect(api.view).toHaveBeenCalledTimes(3);
    // The retry goes out before the same load asks for the items.
    expect(api.view.mock.invocationCallOrder[1]).toBeLessThan(
      api.live.mock.invocationCallOrder[1] ?? 0,
    );
  });

  it('that another user closed counts for nobody else', async () => {
    const { api, content, state } = setUp([news]);
    await content.load();
    const closing = content.dismissRelocation('move');
    // The request finishes after the reset, so it answers false and leaves no mark on the new
    // visit, whose own dismissal must send a second request.
    content.reset();
    expect(await closing).toBe(false);
    expect(state().seen).toEqual([]);
    await content.load();
    await content.dismissRelocation('move');
    expect(api.view).toHaveBeenCalledTimes(2);
  });
});
