import { router, useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { ru } from '@/i18n';
import { BellIcon } from '@/ui/navigation/header-icons';
import { staffFeed, useStaffFeed } from '../../feed/staff-feed';
import { badgeText } from '../../panel/badge-text';
import { BadgeButton } from './badge-button';

export function FeedBell() {
  const unread = useStaffFeed((state) => state.unread);
  const badge = badgeText(unread);
  useFocusEffect(useCallback(() => void staffFeed.load(), []));

  return (
    <BadgeButton
      label={badge === null ? ru.push208.bell : ru.push208.bellCount(unread)}
      badge={badge}
      onPress={() => router.push('/staff-feed')}
    >
      <BellIcon />
    </BadgeButton>
  );
}
