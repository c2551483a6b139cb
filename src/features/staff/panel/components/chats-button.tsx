/*
 * Draws the button that opens the staff chats if the user may chat with riders or with the team.
 */
import { can } from '@tavo/domain/roles';
import { router } from 'expo-router';
import { useSession } from '@/core/session/session';
import { ru } from '@/i18n';
import { ChatIcon } from '@/ui/navigation/header-icons';
import { useCan } from '../panel';
import { BadgeButton } from './badge-button';

export function ChatsButton() {
  const withRiders = useCan('chatWithRiders');
  const withTeam = useSession(({ role }) => role !== null && can(role, 'teamChat'));
  // Stands below both hooks, which must run on every render.
  if (!withRiders && !withTeam) return null;

  return (
    <BadgeButton label={ru.inbox223.button} onPress={() => router.push('/staff-chats')}>
      <ChatIcon />
    </BadgeButton>
  );
}
