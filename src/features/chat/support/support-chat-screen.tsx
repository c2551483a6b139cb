/*
 * The support chat as its author sees it, for one conversation and so with no id in the route. It
 * joins the conversation store to the shared chat view and puts the desk's status under the title.
 */
import { SUPPORT_PATHS } from '@tavo/contract/support';
import { useToday } from '@/core/use-now';
import { ru } from '@/i18n';
import { ChatView } from '../conversation/chat-view';
import { useConversation } from '../conversation/use-conversation';
import { supportChat, useSupportMe } from './support';
import { supportBack } from './support-back';
import { statusText, supportItems } from './support-views';

export function SupportChatScreen() {
  const me = useSupportMe();
  const { view, messages } = useConversation(supportChat);
  // Used for both the status line and the day labels, so the two are worked out from the same
  // moment.
  const today = useToday();
  return (
    <ChatView
      {...view}
      chatBase={SUPPORT_PATHS.messages}
      title={ru.support226.chatTitle}
      subtitle={statusText(me, today.getTime())}
      items={supportItems(messages, 'author', today)}
      emptyText={ru.support226.intro}
      onBack={supportBack}
    />
  );
}
