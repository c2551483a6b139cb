import type { ChatReceiptRequest } from '@tavo/contract/schemas/chat';
import type { ChatBubble, ChatItem } from './chat-items';

type Receipt = ChatReceiptRequest['state'];

const BATCH_MAX = 100;
export const RECEIPT_RETRY_MS = 5000;
/** What comes on screen at once is told as read alone: each receipt has all devices load anew. */
export const DELIVERY_PAUSE_MS = 1000;

/** What of a chat is before the user's eyes. */
export interface Sight {
  visible: ReadonlySet<string>;
  loadedPreviews: ReadonlySet<string>;
  /** No menu and no photo lies over the list. */
  listInView: boolean;
  /** The photo that is open and drawn. */
  openedPhoto: string | null;
}

interface ReceiptsDependencies {
  acknowledge(messageIds: string[], state: Receipt): Promise<unknown>;
  onRead(): void;
  /** Asks for another pass, some time after a failure. */
  onRetry(): void;
}

const NO_SIGHT: Sight = {
  visible: new Set(),
  loadedPreviews: new Set(),
  listInView: false,
  openedPhoto: null,
};

function isSeen({ id, photo }: ChatBubble, sight: Sight): boolean {
  if (id === sight.openedPhoto) return true;
  return sight.listInView && sight.visible.has(id) && (!photo || sight.loadedPreviews.has(id));
}

/** Tells the server, once for each, which incoming messages have arrived and which were seen. */
export function createReceipts({ acknowledge, onRead, onRetry }: ReceiptsDependencies) {
  const told = { read: new Set<string>(), delivered: new Set<string>() };
  let retry: ReturnType<typeof setTimeout> | undefined;
  let isStopped = false;
  let latest: { items: readonly ChatItem[]; sight: Sight } = { items: [], sight: NO_SIGHT };
  let delivering: ReturnType<typeof setTimeout> | undefined;

  function owedFor(bubble: ChatBubble, sight: Sight): Receipt | null {
    const { id, mine, canEdit, deliveredAt, readAt } = bubble;
    // Only a message that comes with `canEdit` takes receipts.
    if (mine || canEdit === undefined || told.read.has(id)) return null;
    if (isSeen(bubble, sight)) return 'read';
    return deliveredAt || readAt || told.delivered.has(id) ? null : 'delivered';
  }

  async function send(ids: string[], state: Receipt) {
    for (const id of ids) told[state].add(id);
    try {
      await acknowledge(ids, state);
      if (state === 'read' && !isStopped) onRead();
    } catch {
      for (const id of ids) told[state].delete(id);
      clearTimeout(retry);
      if (!isStopped) retry = setTimeout(onRetry, RECEIPT_RETRY_MS);
    }
  }

  function tell(state: Receipt) {
    const { items, sight } = latest;
    const owed = items.flatMap((item) =>
      item.kind === 'message' && owedFor(item.bubble, sight) === state ? [item.key] : [],
    );
    while (owed.length > 0) void send(owed.splice(0, BATCH_MAX), state);
  }

  const tellDelivered = () => tell('delivered');

  return {
    pass(items: readonly ChatItem[], sight: Sight) {
      latest = { items, sight };
      tell('read');
      clearTimeout(delivering);
      delivering = setTimeout(tellDelivered, DELIVERY_PAUSE_MS);
    },

    stop() {
      isStopped = true;
      clearTimeout(retry);
      clearTimeout(delivering);
      tellDelivered();
    },
  };
}
