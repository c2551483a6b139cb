import { SUPPORT_PATHS } from '@tavo/contract/support';
import { parkNow } from '@/core/park-now';
import { ru } from '@/i18n';
import { ChatView } from '../conversation/chat-view';
import { useConversation } from '../conversation/use-conversation';
import { supportChat, useSupportMe } from './support';
import { supportBack } from './support-back';
import { statusText, supportItems } from './support-views';

export function SupportChatScreen() {
  const me = useSupportMe();
  const { view, messages } = useConversation(supportChat);
  const now = new Date(parkNow());
  return (
    <ChatView
      {...view}
      chatBase={SUPPORT_PATHS.messages}
      title={ru.support226.chatTitle}
      subtitle={statusText(me, now.getTime())}
      items={supportItems(messages, 'author', now)}
      emptyText={ru.support226.intro}
      onBack={supportBack}
    />
  );
}
