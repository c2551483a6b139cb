/*
 * Shows the rider's own chat with the park: the shared hook keeps the conversation open and
 * supplies its state and actions, and the shared view draws them.
 */
import { CHAT_PATHS } from '@tavo/contract/chat';
import { useToday } from '@/core/use-now';
import { ru } from '@/i18n';
import { goBackOr } from '@/ui/navigation/go-back';
import { ChatView } from '../conversation/chat-view';
import { useConversation } from '../conversation/use-conversation';
import { riderChat } from './park-chat';
import { chatItems } from './park-views';

export function ChatScreen() {
  // `view` is spread first, so the props named after it would win over the same names in it.
  const { view, messages } = useConversation(riderChat);
  return (
    <ChatView
      {...view}
      chatBase={CHAT_PATHS.mine}
      title={ru.staffBatchChat.title}
      items={chatItems(messages, { kind: 'rider' }, useToday())}
      emptyText={ru.staffBatchChat.empty}
      onBack={() => goBackOr('/home')}
    />
  );
}
