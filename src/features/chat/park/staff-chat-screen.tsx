/*
 * Shows one rider's thread to a staff member. The outer component checks the route's id and the
 * right to chat, and redirects to a list when either fails; the inner one ties the thread store to
 * the chat view. Which list and which rider card are used depends on a second right, to view
 * riders.
 */
import { CHAT_PATHS } from '@tavo/contract/chat';
import { Redirect, useLocalSearchParams } from 'expo-router';
import { useToday } from '@/core/use-now';
import { useCan, usePanel } from '@/features/staff/panel/panel';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { goBackOr } from '@/ui/navigation/go-back';
import { openScreen } from '@/ui/navigation/open-screen';
import { ChatView } from '../conversation/chat-view';
import { useThread } from '../conversation/use-conversation';
import { staffChat } from './park-chat';
import { chatItems, staffChatHeader } from './park-views';

/** Who may not see the clients knows a rider from the workshop. */
const WITH_CLIENTS = { list: '/clients', card: '/staff-client/[id]' } as const;
const WITHOUT_CLIENTS = { list: '/workshop', card: '/staff-rider/[id]' } as const;

/**
 * Both the way back and the card button take their paths from here, so the two agree on what the
 * member may open.
 */
const useRiderRoutes = () => (useCan('viewRiders') ? WITH_CLIENTS : WITHOUT_CLIENTS);

export function StaffChatScreen() {
  const { id } = useLocalSearchParams<{ id?: string }>();
  const { list } = useRiderRoutes();
  // The hook stands before the id check: the other way round, a missing id would skip it and
  // change the order of hooks between renders.
  return useCan('chatWithRiders') && id ? <RiderThread id={id} /> : <Redirect href={list} />;
}

/**
 * A component of its own, so that useThread runs with a real id and after the right has been
 * checked.
 */
function RiderThread({ id }: { id: string }) {
  const { view, messages, peer } = useThread(staffChat, id);
  // Null while the panel has no member; then no message is marked as the viewer's own, though
  // staff messages keep their side.
  const myPhone = usePanel(({ me }) => me?.phone ?? null);
  const { list, card } = useRiderRoutes();
  return (
    <ChatView
      {...view}
      {...staffChatHeader(peer)}
      chatBase={CHAT_PATHS.thread(id)}
      headerRight={
        <TextButton
          small
          title={ru.staffBatchChat.openCard}
          onPress={() => openScreen({ pathname: card, params: { id } })}
        />
      }
      items={chatItems(messages, { kind: 'staff', myPhone }, useToday())}
      emptyText={ru.staffBatchChat.staffEmpty}
      onBack={() => goBackOr(list)}
    />
  );
}
