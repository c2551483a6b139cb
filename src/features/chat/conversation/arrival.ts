import { parkJustNow } from '@/core/park-now';
import type { ChatBubble, ChatItem } from './chat-items';

/** Whether the chat shows what was sent, whatever became of the answer. */
export type HasArrived = (items: readonly ChatItem[]) => boolean;

/**
 * For what is sent now: only a message newer than those that are `held` can be it, and none from before
 * that the chat has still to load.
 */
function arrivalOf(held: readonly ChatItem[], isSent: (bubble: ChatBubble) => boolean): HasArrived {
  const newest = held[0]?.kind === 'message' ? held[0].bubble.createdAt : undefined;
  const before = Math.max(newest ?? 0, parkJustNow());
  return (items) =>
    items.some(
      (item) =>
        item.kind === 'message' && (item.bubble.createdAt ?? 0) > before && isSent(item.bubble),
    );
}

/** Of all texts on our side, only our own may be changed. */
export const textArrival = (held: readonly ChatItem[], text: string) =>
  arrivalOf(held, (bubble) => bubble.canEdit === true && bubble.text === text.trim());

export const photoArrival = (held: readonly ChatItem[]) =>
  arrivalOf(held, ({ isViewer, photo }) => isViewer === true && Boolean(photo));
