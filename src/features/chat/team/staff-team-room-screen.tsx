/*
 * Shows one team room as a chat, or leads to `/more` when the user has no right to team chat or
 * the address names no room. The check sits in an outer component, so the thread hook of the inner
 * one runs only for a room that may be shown.
 */
import { TEAM_CHAT_PATHS } from '@tavo/contract/team-chat';
import { TEAM_ROOM } from '@tavo/domain/team-rooms';
import { Redirect, useLocalSearchParams } from 'expo-router';
import { useToday } from '@/core/use-now';
import { ru } from '@/i18n';
import { goBackOr } from '@/ui/navigation/go-back';
import { ChatView } from '../conversation/chat-view';
import { useThread } from '../conversation/use-conversation';
import { teamChat, useCanTeamChat } from './team-chat';
import { teamChatItems, teamRoomHeader } from './team-views';

export function StaffTeamRoomScreen() {
  const { room } = useLocalSearchParams<{ room?: string }>();
  // The hook stands first in the condition: after `room &&` it would be skipped on some renders,
  // which React forbids.
  return useCanTeamChat() && room ? <TeamRoom room={room} /> : <Redirect href="/more" />;
}

function TeamRoom({ room }: { room: string }) {
  const { view, messages, peer } = useThread(teamChat, room);
  return (
    <ChatView
      {...view}
      {...teamRoomHeader(room, peer)}
      chatBase={TEAM_CHAT_PATHS.room(room)}
      items={teamChatItems(messages, room, useToday())}
      emptyText={room === TEAM_ROOM ? ru.team222.teamEmpty : ru.team222.dmEmpty}
      onBack={() => goBackOr('/staff-team')}
    />
  );
}
