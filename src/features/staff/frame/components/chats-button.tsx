/*
 * Opens the staff chats from the header, with one badge for the rider and team chats together.
 * Each unread count is loaded on focus, and only for a chat this person may use; with neither
 * right there is no button.
 */
import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { chatsBadge } from '@/features/chat/park/inbox-views';
import { staffUnread, useStaffUnread } from '@/features/chat/park/park-chat';
import { teamUnread, useCanTeamChat, useTeamUnread } from '@/features/chat/team/team-chat';
import { ru } from '@/i18n';
import { ChatIcon } from '@/ui/navigation/header-icons';
import { openScreen } from '@/ui/navigation/open-screen';
import { useCan } from '../../panel/panel';
import { BadgeButton } from './badge-button';

export function ChatsButton() {
  const withRiders = useCan('chatWithRiders');
  const withTeam = useCanTeamChat();
  const badge = chatsBadge(useStaffUnread(), useTeamUnread(), withRiders);

  // The callback depends on both rights, so a right that arrives while the screen is focused loads
  // its count at once.
  useFocusEffect(
    useCallback(() => {
      if (withRiders) void staffUnread.load();
      if (withTeam) void teamUnread.load();
    }, [withRiders, withTeam]),
  );

  if (!withRiders && !withTeam) return null;
  return (
    <BadgeButton
      label={badge === null ? ru.inbox223.button : ru.inbox223.buttonCount(badge)}
      badge={badge}
      onPress={() => openScreen('/staff-chats')}
    >
      <ChatIcon />
    </BadgeButton>
  );
}
