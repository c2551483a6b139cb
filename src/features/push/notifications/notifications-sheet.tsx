/*
 * Shows the notification feed in a sheet, or one opened notification in its place. Each opening
 * resets the filter and the opened item and asks the shared feed for a reload. A tap marks the
 * notification read, then either leaves for another screen or shows the text here, depending on
 * whether it has a route.
 */
import type { Notification } from '@tavo/contract/schemas/notifications';
import { useEffect, useState } from 'react';
import { ru } from '@/i18n';
import { SheetButton } from '@/ui/controls/buttons';
import { openScreen } from '@/ui/navigation/open-screen';
import { AppSheet } from '@/ui/sheets/sheet';
import { showToast } from '@/ui/sheets/toast-store';
import { NotificationList } from './components/notification-list';
import { OpenedNotification } from './components/opened-notification';
import { notificationHref } from './notification-views';
import { notifications } from './notifications';

const texts = ru.notifications;

export function NotificationsSheet({
  visible,
  onClose,
}: {
  visible: boolean;
  onClose: () => void;
}) {
  const [unreadOnly, setUnreadOnly] = useState(false);
  // A copy from the moment of the tap: reloads of the feed don't change or remove what is being
  // read.
  const [opened, setOpened] = useState<Notification | null>(null);

  // Cleared as it opens again: what it shows must not change while it slides away.
  const [wasVisible, setWasVisible] = useState(visible);
  // State is set during render, not in an effect, so React renders again before the old contents
  // can appear. The comparison keeps this from looping.
  if (visible !== wasVisible) {
    setWasVisible(visible);
    if (visible) {
      setUnreadOnly(false);
      setOpened(null);
    }
  }

  useEffect(() => {
    // Runs on each opening, also with a feed already loaded; its items stay on screen during the
    // reload.
    if (visible) void notifications.open();
  }, [visible]);

  function open(notification: Notification) {
    // Not awaited, so a slow server doesn't hold up the tap. A failure is told by a toast, which
    // may come after the sheet has closed.
    void notifications.markRead(notification).then((isRead) => {
      if (!isRead) showToast(texts.readFailed, 'error');
    });
    const href = notificationHref(notification);
    if (href === null) return setOpened(notification);
    // The sheet is told to close before the screen opens, so it isn't left over the new one.
    onClose();
    openScreen(href);
  }

  return (
    <AppSheet
      visible={visible}
      title={texts.title}
      onClose={onClose}
      scroll
      footer={<SheetButton title={texts.close} onPress={onClose} />}
    >
      {opened ? (
        <OpenedNotification notification={opened} onBack={() => setOpened(null)} />
      ) : (
        <NotificationList
          visible={visible}
          unreadOnly={unreadOnly}
          setUnreadOnly={setUnreadOnly}
          onOpen={open}
        />
      )}
    </AppSheet>
  );
}
