import { createStore } from 'zustand/vanilla';
import { READY_EVENT } from '@/core/live/events';
import { type ConversationDeps, createConversation, type MessagePage } from './conversation-store';
import type { Dated } from './message-rules';

interface ThreadsDeps<Message, Page, Peer> extends Pick<
  ConversationDeps<Message>,
  'authorized' | 'onRead'
> {
  page(accessToken: string, id: string, cursor: string | null): Promise<Page>;
  send(accessToken: string, id: string, text: string): Promise<Message>;
  markRead(accessToken: string, id: string): Promise<unknown>;
  peerOf(page: Page): Peer | null;
}

export interface HeldThread<Peer> {
  /** Stays after its screen has closed: whoever comes back sees the messages at once. */
  id: string | null;
  /** Who is on the other side, once a page has told. */
  peer: Peer | null;
}

export type Threads<Message extends Dated, Peer> = ReturnType<
  typeof createThreads<Message, MessagePage<Message>, Peer>
>;

const NO_THREAD = { id: null, peer: null };

/** Many threads behind one conversation, which holds the one that was opened last. */
export function createThreads<Message extends Dated, Page extends MessagePage<Message>, Peer>(
  deps: ThreadsDeps<Message, Page, Peer>,
) {
  const held = createStore<HeldThread<Peer>>(() => NO_THREAD);
  const heldId = () => held.getState().id;

  const chat = createConversation<Message>({
    authorized: deps.authorized,
    onRead: deps.onRead,

    async page(token, cursor) {
      const id = heldId();
      if (id === null) return { items: [], nextCursor: null };
      const page = await deps.page(token, id, cursor);
      if (id === heldId()) held.setState({ peer: deps.peerOf(page) });
      return page;
    },

    async send(text) {
      const id = heldId();
      if (id === null) throw new Error('no thread is open');
      return deps.authorized((token) => deps.send(token, id, text));
    },

    async markRead(token) {
      const id = heldId();
      if (id !== null) await deps.markRead(token, id);
    },
  });

  return {
    chat,
    held,

    open(id: string): Promise<void> {
      if (id !== heldId()) {
        chat.reset();
        held.setState({ id, peer: null });
      }
      return chat.open();
    },

    /** The thread that is on screen. */
    openId: () => (chat.isVisible() ? heldId() : null),

    /** The park has told of a change in this thread. Answers as the conversation does. */
    hear: (type: string, id: string | null): boolean =>
      type === READY_EVENT ? chat.hear(true) : id === heldId() && chat.hear(),

    reset() {
      chat.reset();
      held.setState(NO_THREAD);
    },
  };
}
