/*
 * Keeps the state of support chat: the desk's status, two ticks that tell lists to load again, the
 * user's own conversation and the agent's threads. Live events come in through one handler, which
 * raises the ticks, passes the news to both chats and asks for the status where needed. Reading a
 * chat also asks for the status, since it holds the unread counts. Status answers may overlap, so
 * each load takes a place in a shared order before it may write.
 */
import type { SupportMe } from '@tavo/contract/schemas/support';
import { createStore } from 'zustand/vanilla';
import { READY_EVENT } from '@/core/live/events';
import { quietly } from '@/core/quietly';
import type { Session } from '@/core/session/create-session';
import { createAnswerOrder } from '../conversation/answer-order';
import { createConversation } from '../conversation/conversation-store';
import { createThreads } from '../conversation/threads-store';
import type { SupportApi } from './support-api';

export interface SupportState {
  /**
   * Null before the first status and again after a reset.
   */
  me: SupportMe | null;
  /** Both only ever grow, for riders too: lists put them into their load keys. */
  faqTick: number;
  supportTick: number;
}

interface SupportDependencies {
  api: SupportApi;
  authorized: Session['authorized'];
}

export function createSupport({ api, authorized }: SupportDependencies) {
  const store = createStore<SupportState>(() => ({ me: null, faqTick: 0, supportTick: 0 }));
  const order = createAnswerOrder();

  /** Never fails: the last status stays. */
  async function loadSupportMe(): Promise<void> {
    // Asked before the request goes out, so that the order of asking decides, not that of arrival:
    // if load 1 has been taken, a late load 0 is dropped.
    const take = order.ask();
    const me = await quietly(() => authorized(api.me));
    if (me && take()) store.setState({ me });
  }

  /** The user's own thread. */
  const supportChat = createConversation({
    page: api.thread,
    send: (text) => authorized((token) => api.send(token, text)),
    markRead: api.read,
    authorized,
    onRead: loadSupportMe,
  });

  /** Everybody's threads, as an agent sees them. */
  const agentChat = createThreads({
    page: api.agentThread,
    send: api.agentReply,
    markRead: api.agentRead,
    // The author of a thread is the person the agent talks to.
    peerOf: (page) => page.author,
    authorized,
    onRead: loadSupportMe,
  });

  return {
    store,
    supportChat,
    agentChat,
    loadSupportMe,

    // Unlike a status load this rejects when the request fails, and the state then stays as it
    // was. With no status yet there is nothing to merge the answer into, so the state stays null.
    async setSupportAway(away: boolean): Promise<void> {
      const status = await authorized((token) => api.setAway(token, away));
      // Read after the wait, so that counts which arrived meanwhile aren't overwritten with older
      // ones.
      const { me } = store.getState();
      if (me === null) return;
      // A load that is under way may have read the status before the change.
      order.dropPending();
      store.setState({ me: { ...me, ...status } });
    },

    // A ready event counts as a change of both the desk and the threads. An event of neither kind
    // does nothing.
    onSupportEvent(type: string, threadId: string | null) {
      const isReady = type === READY_EVENT;
      const hasDeskChanged = isReady || type === 'support.changed';
      const hasThreadChanged = isReady || type === 'support.updated';
      if (hasDeskChanged) store.setState(({ faqTick }) => ({ faqTick: faqTick + 1 }));
      if (hasThreadChanged) store.setState(({ supportTick }) => ({ supportTick: supportTick + 1 }));
      if (hasDeskChanged) void loadSupportMe();
      if (!hasThreadChanged) return;
      // The array makes both calls before looking at the results; with `||` a true from the first
      // would keep the agent's chat from hearing the event.
      const isSeen = [supportChat.hear(), agentChat.hear(type, threadId)].includes(true);
      // A ready event has already asked for the status above. Otherwise it is asked for here when
      // neither chat took the message in, so that the unread count follows.
      if (!isReady && !isSeen) void loadSupportMe();
    },

    // Pending loads are dropped so that a late answer can't bring back the status of the session
    // that ended. The ticks are left out on purpose of the merge: going back to 0 would repeat old
    // load keys.
    reset() {
      order.dropPending();
      store.setState({ me: null });
      supportChat.reset();
      agentChat.reset();
    },
  };
}
