import { createStore } from 'zustand/vanilla';
import { type ApiError, asApiError, isGone } from '@/core/http/api-error';
import { onceABurst } from '@/core/once-a-burst';
import type { Session } from '@/core/session/create-session';
import { type Dated, mergeNewestFirst } from './message-rules';

export interface ConversationState<Message> {
  /** `loading` and `error` only until the first page or sent message is in. */
  status: 'idle' | 'loading' | 'ready' | 'error';
  /** Newest first. */
  items: readonly Message[];
  nextCursor: string | null;
  loadingMore: boolean;
  /** Why the next older page is missing. No other load brings it. */
  olderError: ApiError | null;
  error: ApiError | null;
}

export interface MessagePage<Message> {
  items: readonly Message[];
  nextCursor: string | null;
}

export interface ConversationDeps<Message> {
  /** The newest page when there is no cursor. */
  page(accessToken: string, cursor: string | null): Promise<MessagePage<Message>>;
  /** Goes to the chat that is open now, whatever is opened before the park has it. */
  send(text: string): Promise<Message>;
  markRead(accessToken: string): Promise<unknown>;
  authorized: Session['authorized'];
  /** The unread count needs a look. */
  onRead?(): unknown;
}

export type Conversation<Message extends Dated> = ReturnType<typeof createConversation<Message>>;

export const NO_CONVERSATION: ConversationState<never> = {
  status: 'idle',
  items: [],
  nextCursor: null,
  loadingMore: false,
  olderError: null,
  error: null,
};

/** How far to look for the known messages after a long absence. */
const GAP_PAGES_MAX = 10;
const LOWEST_ID = '00000000-0000-0000-0000-000000000000';

/** What is known between two resets. Work that began in an earlier one is dropped. */
const newGeneration = () => ({
  isOpen: false,
  /** It may hold messages that the park counts as unread. */
  isUnread: false,
  /** Counts the reloads: a page that was asked for before the last one makes nothing fresh. */
  epoch: 0,
  visible: new Set<string>(),
  /** Read from the server since the last reload. */
  fresh: new Set<string>(),
  /** Brought by pages. A message that was only sent says nothing of those before it. */
  paged: new Set<string>(),
  wanted: { newest: false, older: false, read: false },
  /** Some of the last reload failed. */
  hasFailed: false,
  drain: null as Promise<void> | null,
});

type Generation = ReturnType<typeof newGeneration>;

/**
 * The messages of one chat. All loading goes through one drain: requests never overlap, and any
 * number of wishes that come during one add a single request after it.
 */
export function createConversation<Message extends Dated>(deps: ConversationDeps<Message>) {
  const store = createStore<ConversationState<Message>>(() => NO_CONVERSATION);
  const { getState } = store;
  let current = newGeneration();

  function update(run: Generation, change: Partial<ConversationState<Message>>) {
    if (run === current) store.setState(change);
  }

  function assertCurrent(run: Generation) {
    if (run !== current) throw new Error('the conversation was reset');
  }

  /** Asks nothing after a reset. `authorized` may wait for a token, and may call twice. */
  const ask = <T>(run: Generation, request: (accessToken: string) => Promise<T>) =>
    deps.authorized((token) => {
      assertCurrent(run);
      return request(token);
    });

  /** Drops an answer that a reset came before. */
  async function call<T>(run: Generation, request: (accessToken: string) => Promise<T>) {
    const answer = await ask(run, request);
    assertCurrent(run);
    return answer;
  }

  const fetchPage = (run: Generation, cursor: string | null) =>
    call(run, (token) => deps.page(token, cursor));

  function markFresh(run: Generation, epoch: number, ids: Iterable<string>) {
    if (epoch === run.epoch) for (const id of ids) run.fresh.add(id);
  }

  function keepFailure(run: Generation, error: unknown) {
    run.hasFailed = true;
    // With whom it was is deleted, and the talk with him.
    if (isGone(error)) update(run, { status: 'error', items: [], nextCursor: null });
    update(run, {
      status: getState().status === 'ready' ? 'ready' : 'error',
      error: asApiError(error),
    });
  }

  /** Takes a page in, and tells how many of its messages earlier pages had brought. */
  async function loadPage(run: Generation, cursor: string | null) {
    const { epoch } = run;
    const page = await fetchPage(run, cursor);
    const ids = page.items.map(({ id }) => id);
    const known = ids.filter((id) => run.paged.has(id)).length;
    const { items } = getState();
    const hasNews = !ids.every((id) => items.some((held) => held.id === id));
    for (const id of ids) run.paged.add(id);
    markFresh(run, epoch, ids);
    update(run, {
      status: 'ready',
      items: mergeNewestFirst(items, page.items),
      // Beneath the first page there is nothing to keep.
      ...(run.paged.size === ids.length && { nextCursor: page.nextCursor }),
    });
    return { nextCursor: page.nextCursor, size: ids.length, known, held: items.length, hasNews };
  }

  async function loadNewest(run: Generation) {
    const { epoch } = run;
    const isFirst = run.paged.size === 0;
    run.hasFailed = false;
    if (getState().status === 'idle') update(run, { status: 'loading' });
    try {
      const { nextCursor, size, known, held, hasNews } = await loadPage(run, null);
      run.isUnread ||= hasNews;
      run.wanted.read ||= run.isUnread;
      if (isFirst) return;
      if (nextCursor !== null && known === 0) await closeGap(run, nextCursor);
      else if (held <= size) update(run, { nextCursor });
    } catch (error) {
      // Else each of them would be asked for in turn, only to fail alike.
      markFresh(run, epoch, run.visible);
      keepFailure(run, error);
    }
  }

  /** More than a page came meanwhile. What stays missing comes when the user scrolls back. */
  async function closeGap(run: Generation, from: string) {
    let cursor: string | null = from;
    let isClosed = false;
    try {
      for (let pages = 0; pages < GAP_PAGES_MAX && cursor !== null && !isClosed; pages++) {
        const page = await loadPage(run, cursor);
        cursor = page.nextCursor;
        isClosed = page.known > 0;
      }
    } finally {
      if (!isClosed || cursor === null) update(run, { nextCursor: cursor });
    }
  }

  async function loadOlder(run: Generation) {
    const cursor = getState().nextCursor;
    update(run, { loadingMore: true });
    try {
      if (cursor !== null) {
        const { nextCursor, size, known } = await loadPage(run, cursor);
        update(run, { nextCursor, olderError: null });
        // A page of known messages leaves the list as it is, and it would not ask again.
        run.wanted.older = size > 0 && known === size && nextCursor !== cursor;
      }
    } catch (error) {
      if (isGone(error)) keepFailure(run, error);
      else update(run, { olderError: asApiError(error) });
    }
    update(run, { loadingMore: run.wanted.older });
  }

  /** Reads again a message on screen that the newest page doesn't cover: it may have changed. */
  async function loadVisible(run: Generation, target: Message) {
    const { epoch, visible } = run;
    let cursor: string | null = `${target.createdAt + 1}_${LOWEST_ID}`;
    try {
      while (cursor !== null) {
        if (!run.isOpen || !run.visible.has(target.id)) return;
        const page: MessagePage<Message> = await fetchPage(run, cursor);
        if (epoch !== run.epoch) return;
        const copies = new Map(page.items.map((message) => [message.id, message]));
        markFresh(run, epoch, copies.keys());
        update(run, { items: getState().items.map((held) => copies.get(held.id) ?? held) });
        // Only a page full of the target's millisecond can end before it.
        const endsBefore =
          !copies.has(target.id) && page.items.at(-1)?.createdAt === target.createdAt;
        cursor = endsBefore && page.nextCursor !== cursor ? page.nextCursor : null;
      }
      markFresh(run, epoch, [target.id]);
    } catch (error) {
      if (epoch !== run.epoch) return;
      markFresh(run, epoch, visible);
      keepFailure(run, error);
    }
  }

  /** After a failure, the next load brings the next attempt. */
  async function markRead(run: Generation) {
    if (run.isUnread && isShown(run)) {
      run.isUnread = false;
      try {
        await ask(run, deps.markRead);
      } catch {
        run.isUnread = true;
      }
    }
    if (run === current) void deps.onRead?.();
  }

  const isShown = (run: Generation) => run.isOpen && getState().status === 'ready';

  const firstStale = (run: Generation) =>
    isShown(run)
      ? getState().items.find(({ id }) => run.visible.has(id) && !run.fresh.has(id))
      : undefined;

  async function runDrain(run: Generation) {
    const take = (wish: keyof Generation['wanted']) => {
      const isWanted = run === current && run.wanted[wish];
      run.wanted[wish] = false;
      return isWanted;
    };
    while (run === current) {
      if (take('older')) await loadOlder(run);
      if (take('newest')) await loadNewest(run);
      if (run !== current || run.wanted.older || run.wanted.newest) continue;

      const stale = firstStale(run);
      if (stale) {
        await loadVisible(run, stale);
        continue;
      }
      if (!run.hasFailed && getState().error !== null) update(run, { error: null });
      if (!take('read')) break;
      await markRead(run);
    }
    run.drain = null;
  }

  /** Begins after the caller has returned, so that wishes made together give one pass. */
  function drain(): Promise<void> {
    const run = current;
    return (run.drain ??= Promise.resolve().then(() => runDrain(run)));
  }

  /** For whoever asked himself: a failure without messages gives way to the wait. */
  function showLoading() {
    if (getState().status === 'error') store.setState({ status: 'loading', error: null });
  }

  function reload(): Promise<void> {
    current.epoch += 1;
    current.fresh.clear();
    current.wanted.newest = true;
    return drain();
  }

  async function retryOlder(): Promise<void> {
    const { status, nextCursor, loadingMore } = getState();
    if (status !== 'ready' || nextCursor === null || loadingMore) return;
    update(current, { loadingMore: true });
    current.wanted.older = true;
    await drain();
  }

  const live = () => (getState().status === 'idle' ? Promise.resolve() : reload());
  const followNews = onceABurst(live);

  return {
    store,

    open(): Promise<void> {
      current.isOpen = true;
      current.isUnread = true;
      showLoading();
      return reload();
    },

    close() {
      current.isOpen = false;
    },

    isVisible: () => current.isOpen,

    refresh() {
      showLoading();
      return reload();
    },

    /** Loads what may have changed, or has failed. A chat that nobody opened stays unloaded. */
    live,

    /**
     * The park has told of a change, maybe in another chat that is counted with this one. False when
     * nobody sees this one: it loads when it is opened, and only the count needs a look.
     */
    hear(maybeElsewhere = false): boolean {
      if (!current.isOpen) return false;
      current.wanted.read ||= maybeElsewhere;
      void followNews();
      return true;
    },

    trackVisible(ids: readonly string[]) {
      current.visible = new Set(ids);
      if (firstStale(current)) void drain();
    },

    /** For whoever asks himself: a failure gives way to the wait. */
    loadMore(): Promise<void> {
      if (getState().olderError !== null) store.setState({ olderError: null });
      return retryOlder();
    },

    /** The failure stands until this succeeds. */
    retryOlder,

    /** Fails as the call does. The park's event of the message brings the reload. */
    async send(text: string): Promise<void> {
      const run = current;
      const { epoch } = run;
      try {
        const sent = await deps.send(text);
        markFresh(run, epoch, [sent.id]);
        update(run, { status: 'ready', items: mergeNewestFirst([sent], getState().items) });
      } catch (error) {
        if (run === current && isGone(error)) void reload();
        throw error;
      }
    },

    reset() {
      current = newGeneration();
      store.setState(NO_CONVERSATION);
    },
  };
}
