/*
 * Holds one unread count in a store, filled by whatever fetch function is handed in.
 */
import { createStore } from 'zustand/vanilla';
import { quietly } from '@/core/quietly';
import { createAnswerOrder } from './answer-order';

export type UnreadCounter = ReturnType<typeof createUnreadCounter>;

/**
 * `loaded` tells a count of zero from one that has not been fetched yet.
 */
const UNKNOWN = { unread: 0, loaded: false };

export function createUnreadCounter(fetchUnread: () => Promise<{ unread: number }>) {
  const store = createStore(() => UNKNOWN);
  const order = createAnswerOrder();

  return {
    store,

    /** Never fails: the last count stays. */
    async load(): Promise<void> {
      // Asked before the fetch starts, so that answers can be judged by the order of asking.
      const take = order.ask();
      const answer = await quietly(fetchUnread);
      if (answer && take()) store.setState({ unread: answer.unread, loaded: true });
    },

    reset() {
      // Otherwise an answer asked for before the reset could fill the count again after it.
      order.dropPending();
      store.setState(UNKNOWN);
    },
  };
}
