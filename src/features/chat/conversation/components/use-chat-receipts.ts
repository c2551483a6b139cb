import { useCallback, useEffect, useReducer, useRef, useState, useSyncExternalStore } from 'react';
import { reconcileChatNotices } from '@/features/push/registration/reconcile-chat-notices';
import { appState } from '@/platform/app-state/app-state';
import type { ChatItem } from '../chat-items';
import { acknowledgeChat } from '../messages';
import { createReceipts } from '../receipts';

interface ReceiptInputs {
  /** Stays the same for the life of the view. */
  chatBase: string;
  items: readonly ChatItem[];
  isFocused: boolean;
  isReady: boolean;
  listInView: boolean;
  onVisibleIds(ids: readonly string[]): void;
}

const NONE: ReadonlySet<string> = new Set();

/** Acknowledges incoming messages while the chat is before the user. Its functions never change. */
export function useChatReceipts(inputs: ReceiptInputs) {
  const { chatBase, items, isFocused, isReady, listInView, onVisibleIds } = inputs;
  const isActive = useSyncExternalStore(appState.subscribe, appState.current) === 'active';
  const isWatched = isActive && isFocused;
  const [visible, setVisible] = useState(NONE);
  const [loadedPreviews, setLoadedPreviews] = useState(NONE);
  const [openedPhoto, setOpenedPhoto] = useState<string | null>(null);
  const [retries, retry] = useReducer((count: number) => count + 1, 0);

  // Until the messages are on screen, the chat's notices in the tray must stay.
  const openedChat = useRef<string>(undefined);
  useEffect(() => {
    openedChat.current = isReady ? chatBase : undefined;
    if (isWatched && isReady) reconcileChatNotices(chatBase);
  }, [isWatched, isReady, chatBase]);

  const [receipts] = useState(() =>
    createReceipts({
      acknowledge: (ids, state) => acknowledgeChat(chatBase, ids, state),
      onRead: () => reconcileChatNotices(openedChat.current),
      onRetry: retry,
    }),
  );
  useEffect(() => receipts.stop, [receipts]);

  useEffect(() => {
    if (isWatched) receipts.pass(items, { visible, loadedPreviews, listInView, openedPhoto });
  }, [receipts, isWatched, items, visible, loadedPreviews, listInView, openedPhoto, retries]);

  // A screen beneath may show the same conversation; only the one on top speaks for it.
  useEffect(() => {
    if (isFocused && isReady) onVisibleIds([...visible]);
  }, [isFocused, isReady, visible, onVisibleIds]);

  return {
    onVisibleKeys: useCallback((keys: string[]) => setVisible(new Set(keys)), []),

    onPreviewLoaded: useCallback((id: string, isLoaded: boolean) => {
      setLoadedPreviews((ids) => {
        if (ids.has(id) === isLoaded) return ids;
        return new Set(isLoaded ? [...ids, id] : [...ids].filter((other) => other !== id));
      });
    }, []),

    onFullPhotoLoaded: useCallback(
      (id: string, isLoaded: boolean) => setOpenedPhoto(isLoaded ? id : null),
      [],
    ),
  };
}
