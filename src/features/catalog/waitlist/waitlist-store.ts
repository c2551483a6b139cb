/*
 * Keeps the rider's waits in a loaded store and adds the two changes to them, subscribing and
 * cancelling. Both go through `loaded.change`, which gets the request and a function that works
 * out the new items from the answer and the current state.
 */
import type { WaitlistItem, WaitlistModelId } from '@tavo/contract/schemas/waitlist';
import { createLoadedStore } from '@/core/loaded-store';
import type { Session } from '@/core/session/create-session';
import type { WaitlistApi } from './waitlist-api';

interface Waits {
  items: readonly WaitlistItem[];
}

interface WaitlistDependencies {
  api: Pick<WaitlistApi, 'mine' | 'subscribe' | 'cancel'>;
  authorized: Session['authorized'];
}

/** The bike lines that the rider waits for. */
export function createWaitlist({ api, authorized }: WaitlistDependencies) {
  const loaded = createLoadedStore({
    initial: { items: [] } as Waits,
    fetch: () => authorized(api.mine),
    take: ({ items }) => ({ items }),
  });

  const without = (items: Waits['items'], line: WaitlistModelId) =>
    items.filter(({ modelId }) => modelId !== line);

  return {
    ...loaded,
    // The older entry of the line is dropped first, so a line is listed once: `u5, u9` and a new
    // wait for `u5` give `u9, u5`.
    subscribe: (line: WaitlistModelId) =>
      loaded.change(
        () => authorized((token) => api.subscribe(token, line)),
        (item, { items }) => ({ items: [...without(items, line), item] }),
      ),
    // The line is known from the argument, so the answer isn't needed.
    cancel: (line: WaitlistModelId) =>
      loaded.change(
        () => authorized((token) => api.cancel(token, line)),
        (_answer, { items }) => ({ items: without(items, line) }),
      ),
  };
}
