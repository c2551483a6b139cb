import type { WaitlistItem, WaitlistModelId } from '@tavo/contract/schemas/waitlist';
import { createStore } from 'zustand/vanilla';
import { createFreshLoad } from '@/core/fresh-load';
import type { Session } from '@/core/session/create-session';
import type { WaitlistApi } from './waitlist-api';

export interface WaitlistState {
  status: 'idle' | 'loading' | 'ready' | 'error';
  items: readonly WaitlistItem[];
}

interface WaitlistDependencies {
  api: Pick<WaitlistApi, 'mine' | 'subscribe' | 'cancel'>;
  authorized: Session['authorized'];
}

const INITIAL: WaitlistState = { status: 'idle', items: [] };

/** The bike lines that the rider waits for. */
export function createWaitlist({ api, authorized }: WaitlistDependencies) {
  const store = createStore<WaitlistState>(() => INITIAL);
  let generation = 0;
  let changes = 0;

  const loads = createFreshLoad({
    fetch: () => authorized(api.mine),
    take: ({ items }) => store.setState({ status: 'ready', items }),
    fail: () => store.setState({ status: 'error' }),
  });

  function showLoading() {
    if (store.getState().status !== 'ready') store.setState({ status: 'loading' });
  }

  /** Never fails: the state tells how it went. */
  function load(): Promise<void> {
    showLoading();
    return loads.load();
  }

  /** For news from the park: a load under way may have missed them, so it runs once more. */
  function refresh(): Promise<void> {
    showLoading();
    return loads.refresh();
  }

  async function change<Answer>(
    call: (accessToken: string) => Promise<Answer>,
    listed: (answer: Answer) => readonly WaitlistItem[],
  ): Promise<void> {
    const startedIn = generation;
    const own = ++changes;
    const answer = await authorized(call);
    if (generation !== startedIn) return;
    loads.outdate();
    // Of changes that overlap, only the park knows which one it made last.
    if (changes !== own) return refresh();
    store.setState({ status: 'ready', items: listed(answer) });
  }

  const without = (line: WaitlistModelId) =>
    store.getState().items.filter(({ modelId }) => modelId !== line);

  return {
    store,
    load,
    refresh,
    subscribe: (line: WaitlistModelId) =>
      change(
        (token) => api.subscribe(token, line),
        (item) => [...without(line), item],
      ),
    cancel: (line: WaitlistModelId) =>
      change(
        (token) => api.cancel(token, line),
        () => without(line),
      ),
    reset() {
      generation += 1;
      loads.reset();
      store.setState(INITIAL);
    },
  };
}
