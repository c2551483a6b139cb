import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { useStore } from 'zustand';
import { type ApiError, isGone } from '@/core/http/api-error';
import { messageFor } from '@/core/messages';
import { useLasting } from '@/core/use-lasting';
import { useRetry } from '@/core/use-retry';
import { ru } from '@/i18n';
import { useForeground } from '@/platform/app-state/use-foreground';
import { type Conversation, type ConversationState, NO_CONVERSATION } from './conversation-store';
import type { Dated } from './message-rules';
import type { Threads } from './threads-store';

/** The screen that opened each conversation last. */
const openers = new WeakMap<object, object>();

function useOpenInView(chat: Pick<Conversation<Dated>, 'close'>, open: () => unknown) {
  const isInFront = useForeground();
  useFocusEffect(
    useCallback(() => {
      if (!isInFront) return undefined;
      const visit = {};
      openers.set(chat, visit);
      open();
      return () => {
        // The next screen of the same chat may gain the focus before this one has lost it.
        if (openers.get(chat) === visit) chat.close();
      };
    }, [chat, open, isInFront]),
  );
}

const loadFailureText = (error: ApiError) =>
  `${ru.staffBatchChat.loadFailed}. ${messageFor(error)}`;

function useShown<Message extends Dated>(
  chat: Conversation<Message>,
  { items, status, error, nextCursor, loadingMore, olderError }: ConversationState<Message>,
) {
  const lasting = useLasting(error);
  const failure = items.length > 0 ? lasting : error;
  useRetry(error, chat.live);
  useRetry(olderError, chat.retryOlder);
  return {
    messages: items,
    error,
    /** What every chat hands to `ChatView` alike. */
    view: {
      status,
      loadError: failure && loadFailureText(failure),
      olderError: olderError && loadFailureText(olderError),
      isGone: isGone(error),
      hasMore: nextCursor !== null,
      loadingMore,
      onLoadMore: chat.loadMore,
      onRetry: chat.refresh,
      onSend: chat.send,
      onChanged: chat.refresh,
      onVisibleIds: chat.trackVisible,
    },
  };
}

/** A chat's screen: keeps the conversation open while somebody can read it. */
export function useConversation<Message extends Dated>(chat: Conversation<Message>) {
  useOpenInView(chat, chat.open);
  return useShown(chat, useStore(chat.store));
}

/** The same for one of many threads. While another is held, this one is empty and loading. */
export function useThread<Message extends Dated, Peer>(
  { chat, held, open }: Threads<Message, Peer>,
  id: string,
) {
  useOpenInView(
    chat,
    useCallback(() => open(id), [open, id]),
  );
  const thread = useStore(held);
  const state = useStore(chat.store);
  const isHeld = thread.id === id;
  return { ...useShown(chat, isHeld ? state : NO_CONVERSATION), peer: isHeld ? thread.peer : null };
}
