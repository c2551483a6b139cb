/*
 * One support thread as an agent sees it. The outer component needs an id from the route and
 * otherwise redirects to the list; the inner one joins the thread store to the shared chat view
 * and names the author in the header.
 */
import { SUPPORT_PATHS } from '@tavo/contract/support';
import { Redirect, useLocalSearchParams } from 'expo-router';
import { useToday } from '@/core/use-now';
import { ru } from '@/i18n';
import { goBackOr } from '@/ui/navigation/go-back';
import { ChatView } from '../conversation/chat-view';
import { useThread } from '../conversation/use-conversation';
import { agentChat } from './support';
import { authorSubtitle, authorTitle, isRefusal, supportItems } from './support-views';

const texts = ru.support226;

export function StaffSupportThreadScreen() {
  const { id } = useLocalSearchParams<{ id?: string }>();
  return id ? <AgentThread id={id} /> : <Redirect href="/staff-support" />;
}

/**
 * Kept apart so that useThread is not called without an id.
 */
function AgentThread({ id }: { id: string }) {
  // The peer here is the person who wrote to support. It may be null, and then a general title
  // stands in. The error is taken separately because a refusal gets its own text in place of the
  // view's loadError, which works since that prop comes after the spread.
  const { view, messages, error, peer: author } = useThread(agentChat, id);
  return (
    <ChatView
      {...view}
      chatBase={SUPPORT_PATHS.agentThread(id)}
      title={author ? authorTitle(author) : texts.chatTitle}
      subtitle={author ? authorSubtitle(author) : undefined}
      items={supportItems(messages, 'agent', useToday())}
      loadError={isRefusal(error) ? texts.forbidden : view.loadError}
      emptyText={texts.noMessages}
      onBack={() => goBackOr('/staff-support')}
    />
  );
}
