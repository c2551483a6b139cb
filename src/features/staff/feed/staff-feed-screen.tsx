/*
 * Draws the staff feed as a list over the shared staffFeed store, with a switch between all items
 * and the unread ones. Focus opens the feed; a press marks the item read and then either navigates
 * to its screen or holds it for the sheet under the list. The sheet can also be filled from the
 * `overdue` route parameter, which wins over a held item. Further pages come from the footer
 * button, or through useUnreadPaging while the unread filter is waiting for them.
 */
import type { StaffFeedItem } from '@tavo/contract/schemas/staff-feed';
import { router, useFocusEffect, useIsFocused, useLocalSearchParams } from 'expo-router';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAuthContext, useSession } from '@/core/session/session';
import { ReadControls } from '@/features/push/notifications/read-controls';
import { unreadPagePending } from '@/features/push/notifications/read-feed';
import { useUnreadPaging } from '@/features/push/notifications/use-unread-paging';
import { hrefForFeedItem } from '@/features/push/registration/push-routes';
import { ru } from '@/i18n';
import { GhostButton } from '@/ui/controls/buttons';
import { openScreen } from '@/ui/navigation/open-screen';
import { ListScreen } from '@/ui/screens/list';
import { ListStatus } from '@/ui/screens/list-status';
import { showToast } from '@/ui/sheets/toast-store';
import { overdueSummaryForRole } from '../panel/overdue-summary';
import { SettingsActions, SettingsHeader } from '../panel/settings-shell';
import { FeedCard } from './components/feed-card';
import { FeedSheet } from './components/feed-sheet';
import { staffFeed, useStaffFeed } from './staff-feed';

const texts = ru.push208;

/**
 * The read is awaited first, because the store's error is looked up only once the outcome is
 * known.
 */
async function tellIfFailed(read: Promise<boolean>) {
  // A second press while all are being read ends in false too, but leaves no error.
  if (!(await read) && staffFeed.store.getState().error)
    showToast(ru.notifications.readFailed, 'error');
}

export function StaffFeedScreen() {
  const role = useSession((state) => state.role);
  const context = useAuthContext();
  const { overdue } = useLocalSearchParams();
  const feed = useStaffFeed((state) => state);
  const [unreadOnly, setUnreadOnly] = useState(false);
  const [held, setHeld] = useState<StaffFeedItem | null>(null);

  const shown = unreadOnly ? feed.items.filter(({ unread }) => unread) : feed.items;
  // The filter sees loaded items alone, so an empty unread list may only mean that later pages are
  // still to come. While that is pending the status below is loading rather than empty.
  const isPaging = unreadPagePending(feed, unreadOnly, shown.length);
  useUnreadPaging(feed, useIsFocused() && isPaging, staffFeed.loadMore);

  // Runs on each focus and again when the context changes; without a context nothing is opened.
  // Leaving the screen drops the held item, so its sheet does not come back on return.
  useFocusEffect(
    useCallback(() => {
      if (context !== null) void staffFeed.open();
      return () => setHeld(null);
    }, [context]),
  );

  function open(item: StaffFeedItem) {
    // Not awaited, so the screen or the sheet opens without waiting for the server; a failure
    // shows up later as a toast.
    void tellIfFailed(staffFeed.markRead(item));
    // An item with an overdue summary has no screen of its own to go to and is shown in the sheet,
    // as is any item when the role is unknown or no route fits.
    const href = role && !item.overdueSummary ? hrefForFeedItem(item, role) : null;
    if (href === null) setHeld(item);
    else openScreen(href);
  }

  // Both sources of the sheet have to be cleared: with the route parameter left in place,
  // overdueKind could stay set and keep the sheet filled.
  function closeSheet() {
    setHeld(null);
    if (overdue !== undefined) router.setParams({ overdue: undefined });
  }

  // An error wins over pending paging, so a failed load is not hidden behind a loading state.
  const status = feed.error ? 'error' : isPaging ? 'loading' : feed.status;
  const overdueKind =
    overdueSummaryForRole(overdue, role) ?? overdueSummaryForRole(held?.overdueSummary, role);

  return (
    <>
      <ListScreen
        rows={shown.map((item) => ({ key: item.id, type: 'item', item }))}
        renderRow={({ item }) => <FeedCard item={item} onPress={() => open(item)} />}
        gap={10}
        filter={String(unreadOnly)}
        header={
          <View style={styles.header}>
            <SettingsHeader title={texts.feedTitle} hint={texts.feedHint} />
            <ReadControls
              unreadOnly={unreadOnly}
              setUnreadOnly={setUnreadOnly}
              onReadAll={() => void tellIfFailed(staffFeed.markAllRead())}
              busy={feed.reading > 0}
              unread={feed.unread}
            />
            <ListStatus
              load={{ status, error: feed.error }}
              rows={shown}
              emptyText={unreadOnly ? ru.notifications.unreadEmpty : texts.feedEmpty}
              onRetry={staffFeed.refresh}
            />
          </View>
        }
        footer={
          <>
            {feed.nextCursor !== null && (
              <GhostButton
                title={texts.feedMore}
                busy={feed.loadingMore}
                onPress={() => void staffFeed.loadMore()}
                style={styles.more}
              />
            )}
            <SettingsActions />
          </>
        }
      />
      <FeedSheet subject={overdueKind ?? held} onClose={closeSheet} />
    </>
  );
}

const styles = StyleSheet.create({ header: { gap: 4, paddingBottom: 4 }, more: { marginTop: 10 } });
