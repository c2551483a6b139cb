/*
 * Draws one conversation and runs what the user does in it: writing, editing, copying, and sending
 * or saving photos. Messages come in through the props and are overlaid with the edits made here;
 * the list, the composer, the receipts and the tasks all work on that merged result. Actions go
 * through `run`, which takes the failure text and the task, and whose `busy` and `error` are
 * shared by the composer and the photo viewer. At most one layer, a menu or a photo, lies over the
 * list.
 */
import { setStringAsync } from 'expo-clipboard';
import { type ReactNode, useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { type FlatList, StyleSheet, type View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { parkNow } from '@/core/park-now';
import { ru } from '@/i18n';
import { ErrorLine } from '@/ui/display/error-line';
import { useKeyboardInset } from '@/ui/screens/keyboard-inset';
import { ScreenRoot } from '@/ui/screens/screen-root';
import { photoArrival, textArrival } from './arrival';
import { type ChatBubble, type ChatItem, withEdits } from './chat-items';
import { ChatHeader } from './components/chat-header';
import { Composer, type ComposerHandle } from './components/composer';
import { EmptyChat } from './components/empty-chat';
import { type MessageAction, MessageActionsMenu } from './components/message-actions-menu';
import { MessageList } from './components/message-list';
import { PhotoViewer } from './components/photo-viewer';
import { useChatReceipts } from './components/use-chat-receipts';
import { useChatTasks } from './components/use-chat-tasks';
import type { ConversationState } from './conversation-store';
import { sendDraft } from './drafts';
import type { MenuAnchor, Rect } from './menu-place';
import type { MessageEdit } from './message-api';
import { editable, photoFailureText } from './message-rules';
import { editChatText, saveChatPhoto, sendChatPhoto } from './messages';

const texts = ru.chatView;

export interface ChatViewProps {
  /** The chat's path on the server: photos, edits and receipts hang under it. */
  chatBase: string;
  title: string;
  subtitle?: string;
  headerRight?: ReactNode;
  /** Newest first. */
  items: readonly ChatItem[];
  status: ConversationState<unknown>['status'];
  /**
   * Shown as a line above the messages, or inside the empty state when there are none.
   */
  loadError: string | null;
  /** Nobody is there any more to write to. */
  isGone: boolean;
  hasMore: boolean;
  loadingMore: boolean;
  /** Failure text of the next older page. */
  olderError: string | null;
  emptyText: string;
  onBack(): void;
  onLoadMore(): unknown;
  onRetry(): unknown;
  /** Fails when no success was told. */
  onSend(text: string): Promise<unknown>;
  /** A photo was sent, or a message edited. */
  onChanged(): Promise<unknown>;
  onVisibleIds(ids: readonly string[]): void;
}

/** What lies over the list. */
type Layer =
  { kind: 'menu'; bubble: ChatBubble; anchor: MenuAnchor } | { kind: 'photo'; id: string };

/** The body of every chat. Made anew for each: no edit crosses from one to another. */
export function ChatView(props: ChatViewProps) {
  // The key remounts everything when `chatBase` changes, so edits, an open layer and the refs
  // start afresh.
  return <Chat key={props.chatBase} {...props} />;
}

function Chat(props: ChatViewProps) {
  const { chatBase, status, onChanged } = props;
  const root = useRef<View>(null);
  const list = useRef<FlatList<ChatItem>>(null);
  const composer = useRef<ComposerHandle>(null);
  const keyboardInset = useKeyboardInset(root, useRef(null)).inset;
  // Counts only while the keyboard inset is 0. With 34 here and a keyboard of 300, the screen is
  // inset by 300, not 334.
  const safeBottom = useSafeAreaInsets().bottom;

  const [layer, setLayer] = useState<Layer | null>(null);
  const [edits, setEdits] = useState<Readonly<Record<string, MessageEdit>>>({});
  // An edit covers a message only while it is the newer one: edited at 200 over a copy from 100 it
  // shows, and once the server's copy says 200 the copy is used.
  const items = useMemo(() => withEdits(props.items, edits), [props.items, edits]);
  const tasks = useChatTasks(items);
  const { run, busy, error, setError, isFocused, whileHere } = tasks;

  // With a menu or a photo open the list does not count as in view, so messages behind the layer
  // are not taken for seen ones.
  const receipts = useChatReceipts({
    chatBase,
    items,
    isFocused,
    isReady: status === 'ready',
    listInView: layer === null,
    onVisibleIds: props.onVisibleIds,
  });

  const closeLayer = useCallback(() => setLayer(null), []);
  // A layer does not survive leaving the screen; coming back shows the plain list.
  useEffect(() => {
    if (!isFocused) closeLayer();
  }, [isFocused, closeLayer]);

  const openPhoto = useCallback(
    (id: string) => {
      setError(null);
      setLayer({ kind: 'photo', id });
    },
    [setError],
  );

  const openMenu = useCallback(
    (bubble: ChatBubble, { x, y, width, height }: Rect) => {
      // Taken before measuring, because the measurement answers later and the user may have left
      // by then.
      const isHere = whileHere();
      root.current?.measureInWindow((left, top, availableWidth, availableHeight) => {
        // Turns window coordinates into ones relative to the root: a bubble at y 300 under a root
        // that starts at 50 gets 250.
        const anchor = { x: x - left, y: y - top, width, height, availableWidth, availableHeight };
        if (isHere()) setLayer({ kind: 'menu', bubble, anchor });
      });
    },
    [whileHere],
  );

  // Items run newest first, so offset 0 is the newest end. While the empty state is shown there is
  // no list, and nothing happens.
  const showNewest = () => list.current?.scrollToOffset({ offset: 0 });

  function sendText(text: string) {
    // Built before sending, since it notes the newest message held now. An equal text sent earlier
    // is therefore not mistaken for this one.
    const hasArrived = textArrival(items, text);
    const send = async () => {
      if (await sendDraft(chatBase, hasArrived, props.onSend)) showNewest();
      // Here the field tells why.
      else tasks.tellFailure(ru.staffBatchChat.sendFailed);
    };
    run(texts.saveFailed, send, { name: 'writing' });
  }

  // `onDone` is called only after the server has accepted the edit; on a failure or a late save
  // the composer is not told that it is finished.
  const saveEdit = (target: ChatBubble, text: string, onDone: () => void) =>
    run(
      texts.saveFailed,
      async () => {
        // Checked again here, because the time for editing may have run out since the menu offered
        // it.
        if (!editable(target, parkNow())) return setError(texts.editTooLate);
        const edit = await editChatText(chatBase, target.id, text.trim());
        // Builds on the latest state, so edits of other messages are kept.
        setEdits((earlier) => ({ ...earlier, [target.id]: edit }));
        onDone();
        // Not awaited: the new text already shows from `edits`, and the task need not last as long
        // as the refresh.
        void onChanged();
      },
      { name: 'writing' },
    );

  function sendPhoto() {
    const send = async () => {
      // False means that nothing was sent, so there is nothing to reload.
      if (!(await sendChatPhoto(chatBase))) return;
      // The reload comes before the scroll, which would otherwise move to a list without the new
      // photo.
      await onChanged();
      showNewest();
    };
    // The arguments are evaluated before the task starts, so `photoArrival` too sees the items
    // from before the sending.
    run(photoFailureText, send, { hasArrived: photoArrival(items) });
  }

  // `isHere` goes along as the test of whether the file is still wanted.
  const savePhoto = (id: string) =>
    run(texts.savePhotoFailed, (isHere) => saveChatPhoto(chatBase, id, isHere));

  const copyText = (text: string) =>
    run(ru.common.copyFailed, async () => {
      // A refusal comes back as false, not as an error; throwing makes `run` treat it as a
      // failure.
      if (!(await setStringAsync(text))) throw new Error('the clipboard refused');
    });

  function startEdit(bubble: ChatBubble) {
    setError(null);
    composer.current?.edit(bubble);
  }

  // Worked out on each render while the menu is open. A message with a photo can be opened or
  // saved but not copied or edited, even if it has text.
  function actionsFor(bubble: ChatBubble): MessageAction[] {
    if (bubble.photo) {
      return [
        { label: texts.openPhoto, icon: 'open', onPress: () => openPhoto(bubble.id) },
        { label: texts.savePhoto, icon: 'save', onPress: () => savePhoto(bubble.id) },
      ];
    }
    const copy = { label: texts.copy, icon: 'copy', onPress: () => copyText(bubble.text) } as const;
    const edit = { label: texts.edit, icon: 'edit', onPress: () => startEdit(bubble) } as const;
    return editable(bubble, parkNow()) ? [copy, edit] : [copy];
  }

  // The menu's height was measured for the whole root, so the current keyboard inset is taken off:
  // 800 with a keyboard of 300 leaves 500. The composer hides its error while a photo is open, as
  // the viewer shows the same one.
  return (
    <ScreenRoot ref={root} keyboardInset={keyboardInset || safeBottom}>
      <ChatHeader
        title={props.title}
        subtitle={props.subtitle}
        right={props.headerRight}
        onBack={props.onBack}
      />
      {items.length > 0 && <ErrorLine text={props.loadError} style={styles.failure} />}
      {items.length === 0 ? (
        <EmptyChat
          isLoading={status === 'idle' || status === 'loading'}
          loadError={props.loadError}
          emptyText={props.emptyText}
          onRetry={props.isGone ? undefined : props.onRetry}
        />
      ) : (
        <MessageList
          ref={list}
          base={chatBase}
          items={items}
          hasMore={props.hasMore}
          loadingMore={props.loadingMore}
          olderError={props.olderError}
          onLoadMore={props.onLoadMore}
          onVisibleKeys={receipts.onVisibleKeys}
          photoLoaded={receipts.onPreviewLoaded}
          select={openMenu}
          openPhoto={openPhoto}
        />
      )}
      {!props.isGone && (
        <Composer
          ref={composer}
          chatBase={chatBase}
          items={items}
          busy={busy}
          isWriting={tasks.isWriting}
          error={error}
          hidesError={layer?.kind === 'photo'}
          onSend={sendText}
          onSaveEdit={saveEdit}
          onCancelEdit={() => setError(null)}
          onPhoto={sendPhoto}
        />
      )}
      {layer?.kind === 'menu' && (
        <MessageActionsMenu
          anchor={{
            ...layer.anchor,
            availableHeight: layer.anchor.availableHeight - keyboardInset,
          }}
          actions={actionsFor(layer.bubble)}
          onClose={closeLayer}
        />
      )}
      <PhotoViewer
        base={chatBase}
        id={layer?.kind === 'photo' ? layer.id : null}
        busy={busy}
        error={error}
        onLoaded={receipts.onFullPhotoLoaded}
        onSave={savePhoto}
        onClose={closeLayer}
      />
    </ScreenRoot>
  );
}

const styles = StyleSheet.create({ failure: { paddingHorizontal: 16, paddingVertical: 8 } });
