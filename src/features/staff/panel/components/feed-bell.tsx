/*
 * Draws a bell that opens the staff feed when pressed, whatever the role.
 */
import { router } from 'expo-router';
import { ru } from '@/i18n';
import { BellIcon } from '@/ui/navigation/header-icons';
import { BadgeButton } from './badge-button';

export function FeedBell() {
  return (
    <BadgeButton label={ru.push208.bell} onPress={() => router.push('/staff-feed')}>
      <BellIcon />
    </BadgeButton>
  );
}
