import { createStore } from 'zustand/vanilla';
import { type ApiError, asApiError } from '@/core/http/api-error';

export interface FeedPage<Item> {
  items: Item[];
  nextCursor: string | null;
  /** In the whole feed, not on this page. */
  unread: number;
}

export interface ReadFeedState<Item> extends FeedPage<Item> {
  /** A feed that has shown something stays `ready` through reloads and failures. */
  status: 'idle' | 'loading' | 'ready' | 'error';
  loadingMore: boolean;
  /** How many reads are under way. */
  reading: number;
  error: ApiError | null;
}

/** What is left unread after a read, if the server tells. */
type UnreadLeft = number | void;

export interface ReadFeedAdapter<Item> {
  page(cursor: string | null): Promise<FeedPage<Item>>;
  /** Names the items there are now, so that reading them all leaves later ones unread. */
  snapshot(): Promise<{ snapshot: string }>;
  readSnapshot(snapshot: string): Promise<UnreadLeft>;
  readItem(item: Item): Promise<UnreadLeft>;
  unread(item: Item): boolean;
  mark(item: Item): Item;
  /** An item that changed after its read was asked for stays unread. */
  version(item: Item): string;
}

export type ReadFeed<Item extends { id: string }> = ReturnType<typeof createReadFeed<Item>>;

/** The work under way since the last reset. Work that finds another in its place ends quietly. */
const newGeneration = () => ({
  /** Rises with each read and further page: an answer asked for before it is out of date. */
  epoch: 0,
  /** A reload brings back as many pages as the user has opened. */
  pageCount: 1,
  pass: null as Promise<void> | null,
  again: false,
  /** The failure that stood when the last reload was asked for: a later one outlasts it. */
  mending: null as ApiError | null,
  isReadingAll: false,
  itemReads: new Set<string>(),
});
type Generation = ReturnType<typeof newGeneration>;

/** A feed read page by page and marked read. Pages, reads and reloads may overlap in any order. */
export function createReadFeed<Item extends { id: string }>(adapter: ReadFeedAdapter<Item>) {
  const store = createStore<ReadFeedState<Item>>(() => ({
    status: 'idle',
    items: [],
    unread: 0,
    nextCursor: null,
    loadingMore: false,
    reading: 0,
    error: null,
  }));
  let current = newGeneration();

  async function fetchOpenedPages(own: Generation): Promise<FeedPage<Item>> {
    let feed: FeedPage<Item> = { items: [], nextCursor: null, unread: 0 };
    let fetched = 0;
    do {
      feed = withPage(feed.items, await adapter.page(feed.nextCursor));
      fetched += 1;
    } while (own === current && feed.nextCursor !== null && fetched < own.pageCount);
    return feed;
  }

  async function runPass(own: Generation): Promise<void> {
    do {
      own.again = false;
      const { epoch } = own;
      try {
        const feed = await fetchOpenedPages(own);
        if (own !== current) return;
        if (own.epoch !== epoch) own.again = true;
        else
          store.setState(({ error }) => ({
            ...feed,
            status: 'ready',
            error: error === own.mending ? null : error,
          }));
      } catch (error) {
        if (own !== current) return;
        const status = store.getState().items.length > 0 ? 'ready' : 'error';
        own.mending = asApiError(error);
        store.setState({ status, error: own.mending });
      }
    } while (own.again);
    // In the same turn as the last change: a screen may answer that with `loadMore`.
    own.pass = null;
  }

  function load(): Promise<void> {
    const isWaiting = current.pass === null && store.getState().status !== 'ready';
    if (isWaiting) store.setState({ status: 'loading', error: null });
    return retry();
  }

  /** Loads while the last failure stays on screen. */
  function retry(): Promise<void> {
    if (current.pass) return current.pass;
    current.mending = store.getState().error;
    current.pass = runPass(current);
    return current.pass;
  }

  function refresh(): Promise<void> {
    if (current.pass) {
      current.again = true;
      current.mending = store.getState().error;
    }
    return load();
  }

  async function loadMore(): Promise<void> {
    const own = current;
    const { nextCursor: cursor, loadingMore } = store.getState();
    if (cursor === null || loadingMore || own.pass) return;
    const { epoch } = own;
    store.setState({ loadingMore: true });
    try {
      const page = await adapter.page(cursor);
      const { items, nextCursor } = store.getState();
      // After a reload that shifted the pages, this one would leave a gap before it.
      if (own !== current || own.epoch !== epoch || nextCursor !== cursor) return;
      own.pageCount += 1;
      own.epoch += 1;
      store.setState({ ...withPage(items, page), error: null });
    } catch (error) {
      if (own === current) store.setState({ error: asApiError(error) });
    } finally {
      if (own === current) store.setState({ loadingMore: false });
    }
  }

  async function read(asked: Item[], send: () => Promise<UnreadLeft>): Promise<boolean> {
    const own = current;
    const versions = new Map(asked.map((item) => [item.id, adapter.version(item)]));
    const wasAsked = (item: Item) =>
      adapter.unread(item) && versions.get(item.id) === adapter.version(item);

    store.setState(({ reading }) => ({ reading: reading + 1, error: null }));
    try {
      const left = await send();
      if (own !== current) return false;
      own.epoch += 1;
      store.setState(({ items, unread }) => ({
        items: items.map((item) => (wasAsked(item) ? adapter.mark(item) : item)),
        unread: left ?? Math.max(0, unread - items.filter(wasAsked).length),
      }));
      void refresh();
      return true;
    } catch (error) {
      if (own === current) store.setState({ error: asApiError(error) });
      return false;
    } finally {
      if (own === current) store.setState(({ reading }) => ({ reading: reading - 1 }));
    }
  }

  /** False when the read failed. */
  async function markRead(item: Item): Promise<boolean> {
    const { itemReads } = current;
    const key = `${item.id}:${adapter.version(item)}`;
    if (!adapter.unread(item) || itemReads.has(key)) return true;
    itemReads.add(key);
    const isRead = await read([item], () => adapter.readItem(item));
    itemReads.delete(key);
    return isRead;
  }

  /** False when the read failed, or another one of all is under way. */
  async function markAllRead(): Promise<boolean> {
    const own = current;
    if (own.isReadingAll) return false;
    own.isReadingAll = true;
    const isRead = await read(store.getState().items.filter(adapter.unread), async () => {
      const { snapshot } = await adapter.snapshot();
      return own === current ? adapter.readSnapshot(snapshot) : undefined;
    });
    own.isReadingAll = false;
    return isRead;
  }

  function reset() {
    current = newGeneration();
    store.setState(store.getInitialState());
  }

  return { store, load, retry, refresh, open: refresh, loadMore, markRead, markAllRead, reset };
}

/** The server counts unread items that no loaded page holds yet. */
export function unreadPagePending(
  { unread, nextCursor }: Pick<FeedPage<unknown>, 'unread' | 'nextCursor'>,
  unreadOnly: boolean,
  shown: number,
): boolean {
  return unreadOnly && shown === 0 && unread > 0 && nextCursor !== null;
}

/** An item that comes twice keeps its first place. */
function withPage<Item extends { id: string }>(items: Item[], page: FeedPage<Item>) {
  const byId = new Map<string, Item>();
  for (const item of [...items, ...page.items]) if (!byId.has(item.id)) byId.set(item.id, item);
  return { items: [...byId.values()], nextCursor: page.nextCursor, unread: page.unread };
}
