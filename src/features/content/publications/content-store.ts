import type { PublicContent } from '@tavo/contract/schemas/content';
import type { PublicLook } from '@tavo/contract/schemas/look';
import { EMPTY_PUBLIC_LOOK } from '@tavo/domain/look';
import { createStore } from 'zustand/vanilla';
import { createFreshLoad } from '@/core/fresh-load';
import { keptIfSame } from '@/core/kept-if-same';
import { quietly } from '@/core/quietly';
import type { Session } from '@/core/session/create-session';
import { createBannerExpiry } from './banner-expiry';
import type { ContentApi } from './content-api';

export interface ContentState {
  /** `ready` and `error` tell whether any load has succeeded yet, not how the last one went. */
  status: 'idle' | 'loading' | 'ready' | 'error';
  items: readonly PublicContent[];
  look: Readonly<PublicLook>;
  /** Keys of the stories seen since the app started: `c-<id>`, or a built-in story's own id. */
  seen: readonly string[];
  loadFailed: boolean;
}

export interface ContentDependencies {
  api: ContentApi;
  authorized: Session['authorized'];
}

const INITIAL: ContentState = {
  status: 'idle',
  items: [],
  look: EMPTY_PUBLIC_LOOK,
  seen: [],
  loadFailed: false,
};

/** What goes on for one user. A reset begins a new one, and answers to the old one are dropped. */
interface Visit {
  views: Set<string>;
  clicks: Set<string>;
  dismissing: Map<string, Promise<boolean>>;
  /** Relocation news closed here that the server doesn't know of yet. */
  undelivered: Set<string>;
}

const newVisit = (): Visit => ({
  views: new Set(),
  clicks: new Set(),
  dismissing: new Map(),
  undelivered: new Set(),
});

export const contentKey = (id: string) => `c-${id}`;

export type ContentStore = ReturnType<typeof createContent>;

/** The park's stories, offers and banners, and the look that it gives the app. */
export function createContent({ api, authorized }: ContentDependencies) {
  const store = createStore<ContentState>(() => INITIAL);
  const bannerExpiry = createBannerExpiry(store);
  let visit = newVisit();

  const loads = createFreshLoad({
    async fetch() {
      for (const id of visit.undelivered) void dismissRelocation(id);
      store.setState(({ status }) => ({
        loadFailed: false,
        status: status === 'ready' ? 'ready' : 'loading',
      }));
      return Promise.all([authorized(api.live), quietly(api.look)]);
    },
    take: ([items, look]) => take(items, look),
    fail: () =>
      store.setState(({ status }) => ({
        loadFailed: true,
        status: status === 'ready' ? 'ready' : 'error',
      })),
  });

  function take(items: readonly PublicContent[], look: PublicLook | null) {
    const viewed = items.filter((item) => item.viewed).map((item) => contentKey(item.id));
    store.setState((state) => ({
      status: 'ready',
      items: keptIfSame(state.items, items),
      look: keptIfSame(state.look, look ?? state.look),
      seen: keptIfSame(state.seen, [...new Set([...state.seen, ...viewed])]),
      loadFailed: false,
    }));
    bannerExpiry.schedule();
  }

  /** The look alone, also for somebody who hasn't signed in. */
  async function loadLook(): Promise<void> {
    const own = visit;
    const look = await quietly(api.look);
    if (look && visit === own) store.setState({ look });
  }

  function markSeen(key: string) {
    const { seen } = store.getState();
    if (!seen.includes(key)) store.setState({ seen: [...seen, key] });
  }

  /** Tells the server once; after a failure the next occasion tries again. */
  function report(sent: Set<string>, id: string, call: ContentApi['view']) {
    if (sent.has(id)) return;
    sent.add(id);
    authorized((accessToken) => call(accessToken, id)).catch(() => sent.delete(id));
  }

  /** The story `key` was shown; `contentId` is null for a built-in one. */
  function seen(key: string, contentId: string | null) {
    // Relocation news counts as seen only when it is closed.
    if (store.getState().items.some((item) => item.id === contentId && item.relocation)) return;
    markSeen(key);
    if (contentId !== null) report(visit.views, contentId, api.view);
  }

  function clicked(contentId: string | null) {
    if (contentId !== null) report(visit.clicks, contentId, api.cta);
  }

  /** Closes relocation news for good; answers whether the server knows. */
  async function dismissRelocation(contentId: string): Promise<boolean> {
    const own = visit;
    if (own.views.has(contentId)) return true;
    const running = own.dismissing.get(contentId);
    if (running) return running;

    own.undelivered.add(contentId);
    const dismissal = deliverDismissal(own, contentId);
    own.dismissing.set(contentId, dismissal);
    markSeen(contentKey(contentId));
    return dismissal;
  }

  async function deliverDismissal(own: Visit, contentId: string): Promise<boolean> {
    try {
      await authorized((accessToken) => api.view(accessToken, contentId));
      if (visit !== own) return false;
      own.views.add(contentId);
      own.undelivered.delete(contentId);
      store.setState(({ items }) => ({
        items: items.map((item) => (item.id === contentId ? { ...item, viewed: true } : item)),
      }));
      return true;
    } catch {
      return false;
    } finally {
      own.dismissing.delete(contentId);
    }
  }

  function reset() {
    visit = newVisit();
    loads.reset();
    bannerExpiry.cancel();
    store.setState(INITIAL);
  }

  return {
    store,
    /** One load for all who ask. Never fails: the state tells how it went. */
    load: loads.load,
    /** For news from the park: a load under way may have missed them, so it runs once more. */
    refresh: loads.refresh,
    loadLook,
    seen,
    clicked,
    dismissRelocation,
    reset,
  };
}
