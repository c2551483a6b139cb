import type { PublicContent } from '@tavo/contract/schemas/content';
import type { PublicLook } from '@tavo/contract/schemas/look';
import { EMPTY_PUBLIC_LOOK } from '@tavo/domain/look';
import { createLoadedStore, type Loaded, type OfflineCopy } from '@/core/loaded-store';
import { quietly } from '@/core/quietly';
import type { Session } from '@/core/session/create-session';
import { followBanners } from './banner-expiry';
import type { ContentApi } from './content-api';

interface Content {
  items: readonly PublicContent[];
  look: Readonly<PublicLook>;
  /** Keys of the stories seen since the app started: `c-<id>`, or a built-in story's own id. */
  seen: readonly string[];
  loadFailed: boolean;
}

export type ContentState = Loaded<Content>;

export interface ContentDependencies {
  api: ContentApi;
  authorized: Session['authorized'];
  copy?: OfflineCopy<PublicLook>;
}

const NO_CONTENT: Content = {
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
export function createContent({ api, authorized, copy }: ContentDependencies) {
  let visit = newVisit();

  const loaded = createLoadedStore({
    initial: NO_CONTENT,
    fetch(): Promise<[PublicContent[], PublicLook | null]> {
      for (const id of visit.undelivered) void dismissRelocation(id);
      return Promise.all([authorized(api.live), quietly(api.look)]);
    },
    take([items, look], held) {
      const viewed = items.filter((item) => item.viewed).map((item) => contentKey(item.id));
      const seen = [...new Set([...held.seen, ...viewed])];
      return { items, look: look ?? held.look, seen, loadFailed: false };
    },
    failed: { loadFailed: true },
    offline: copy && {
      copy,
      of: ([, look]) => look,
      // An earlier version kept fewer fields.
      show: (kept, { look }) =>
        look === EMPTY_PUBLIC_LOOK ? { look: { ...EMPTY_PUBLIC_LOOK, ...kept } } : null,
    },
  });
  const { store } = loaded;
  followBanners(store);

  /** The look alone, also for somebody who hasn't signed in. */
  async function loadLook(): Promise<void> {
    const own = visit;
    const look = await quietly(api.look);
    if (!look || visit !== own) return;
    store.setState({ look });
    copy?.keep(look);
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
    loaded.reset();
  }

  return {
    ...loaded,
    loadLook,
    seen,
    clicked,
    dismissRelocation,
    reset,
  };
}
