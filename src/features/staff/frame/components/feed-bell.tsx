/*
 * Opens the staff feed from the header and shows how many items are unread. It reads the same
 * store as the feed screen, so a change of the count there shows here too.
 */
import { useRetry } from '@/core/use-retry';
import { ru } from '@/i18n';
import { BellIcon } from '@/ui/navigation/header-icons';
import { openScreen } from '@/ui/navigation/open-screen';
import { useOnFocus } from '@/ui/navigation/use-on-focus';
import { staffFeed, useStaffFeed } from '../../feed/staff-feed';
import { badgeText } from '../../panel/badge-text';
import { BadgeButton } from './badge-button';

export function FeedBell() {
  const unread = useStaffFeed((state) => state.unread);
  // Null stands for no badge and selects the plain label. The spoken label takes the number
  // itself, not the badge's text.
  const badge = badgeText(unread);
  useOnFocus(staffFeed.load);
  // Later failures may be those of a read, and their words must stand.
  useRetry(
    useStaffFeed(({ status, error }) => (status === 'error' ? error : null)),
    staffFeed.retry,
  );

  return (
    <BadgeButton
      label={badge === null ? ru.push208.bell : ru.push208.bellCount(unread)}
      badge={badge}
      onPress={() => openScreen('/staff-feed')}
    >
      <BellIcon />
    </BadgeButton>
  );
}
