/*
 * Shows the notification feed with its read controls, filter, paging and failures. The feed lives
 * in a shared store; the unread filter belongs to the parent and is applied here to the items
 * already loaded. Since a loaded page may hold few unread items, a hook can ask for more pages
 * while the list is visible. Loading, empty and failed states are worked out so that they don't
 * contradict each other.
 */
import type { Notification } from '@tavo/contract/schemas/notifications';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { parkNow } from '@/core/park-now';
import { ru } from '@/i18n';
import { GhostButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { useTheme } from '@/ui/theme/theme';
import { feedCards } from '../notification-views';
import { notifications, useNotifications } from '../notifications';
import { ReadControls } from '../read-controls';
import { unreadPagePending } from '../read-feed';
import { useUnreadPaging } from '../use-unread-paging';
import { FeedFailure } from './feed-failure';
import { NotificationCard } from './notification-card';

const texts = ru.notifications;

interface NotificationListProps {
  visible: boolean;
  unreadOnly: boolean;
  setUnreadOnly: (unreadOnly: boolean) => void;
  onOpen: (notification: Notification) => void;
}

export function NotificationList({
  visible,
  unreadOnly,
  setUnreadOnly,
  onOpen,
}: NotificationListProps) {
  const { textMuted } = useTheme();
  const feed = useNotifications((state) => state);
  const shown = unreadOnly ? feed.items.filter(({ read }) => !read) : feed.items;
  // Computed from the filtered count, because the filter can leave little to show of a full page.
  const isPaging = unreadPagePending(feed, unreadOnly, shown.length);
  useUnreadPaging(feed, visible && isPaging, notifications.loadMore);

  // A reload with items on screen shows no hint. Paging stops counting as loading once there is an
  // error, so the hint doesn't stand beside the failure.
  const isLoading =
    (feed.status === 'loading' && feed.items.length === 0) || (isPaging && feed.error === null);
  // While paging is pending the list can't be called empty: unread items may still come.
  const isEmpty = feed.status === 'ready' && shown.length === 0 && !isPaging;

  // The list is many screens long: a failure stands at the end where it was asked for.
  const [pageFailure, setPageFailure] = useState<unknown>(null);
  // Errors are compared by identity, so a later error from a refresh moves to the top. When both
  // are null this is true, but `FeedFailure` then draws nothing.
  const failedAtFoot = feed.error === pageFailure;

  async function showMore() {
    await notifications.loadMore();
    // Read from the store after the wait, since `feed` in this closure is from the render before.
    // A success stores the cleared error.
    setPageFailure(notifications.store.getState().error);
  }

  function open(id: string) {
    // Cards carry only worded fields, so the full notification is looked up again by id; one that
    // has gone is ignored.
    const notification = shown.find((item) => item.id === id);
    if (notification) onOpen(notification);
  }

  return (
    <View style={styles.list}>
      <ReadControls
        unreadOnly={unreadOnly}
        setUnreadOnly={setUnreadOnly}
        onReadAll={() => void notifications.markAllRead()}
        busy={feed.reading > 0}
        unread={feed.unread}
      />
      {!failedAtFoot && <FeedFailure />}
      {isLoading && <AppText variant="hint">{ru.common.loading}</AppText>}
      {isEmpty && (
        <AppText color={textMuted} style={styles.empty}>
          {unreadOnly ? texts.unreadEmpty : texts.empty}
        </AppText>
      )}
      {feedCards(shown, new Date(parkNow())).map((card) => (
        <NotificationCard key={card.id} {...card} onPress={() => open(card.id)} />
      ))}
      {failedAtFoot && <FeedFailure />}
      {feed.nextCursor !== null && (
        <GhostButton title={texts.more} onPress={() => void showMore()} busy={feed.loadingMore} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: 10 },
  empty: { paddingVertical: 18, textAlign: 'center' },
});
