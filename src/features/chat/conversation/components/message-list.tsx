import { memo, type Ref, useCallback, useEffect, useState } from 'react';
import { ActivityIndicator, FlatList, type ListRenderItem, StyleSheet, View } from 'react-native';
import { watchRows } from '@/platform/visible-rows/visible-rows';
import { AppText } from '@/ui/display/text';
import { LoadFailure } from '@/ui/screens/list-status';
import { useTheme } from '@/ui/theme/theme';
import type { ChatItem } from '../chat-items';
import { MessageRow, type RowActions } from './message-row';

interface MessageListProps extends RowActions {
  ref: Ref<FlatList<ChatItem>>;
  base: string;
  items: readonly ChatItem[];
  hasMore: boolean;
  loadingMore: boolean;
  olderError: string | null;
  onLoadMore(): unknown;
  /** Must stay the same for the life of the list. */
  onVisibleKeys(keys: string[]): void;
}

const SEEN = { percent: 35, ms: 350 };

/** Who reads older messages keeps their place; who is at the newest follows the next. */
const KEEP_PLACE = { minIndexForVisible: 0, autoscrollToTopThreshold: 80 };

const keyOf = ({ key }: ChatItem) => key;

export const MessageList = memo(function MessageList(props: MessageListProps) {
  const { ref, base, items, hasMore, loadingMore, olderError, onLoadMore, onVisibleKeys } = props;
  const { select, openPhoto, photoLoaded } = props;
  const { accentInk } = useTheme();
  const [{ listProps, Watched }] = useState(() => watchRows(SEEN, onVisibleKeys));
  useEffect(() => () => onVisibleKeys([]), [onVisibleKeys]);

  const renderItem: ListRenderItem<ChatItem> = useCallback(
    ({ item }) =>
      item.kind === 'day' ? (
        <AppText variant="hint" style={styles.day}>
          {item.label}
        </AppText>
      ) : (
        <Watched rowKey={item.key}>
          <MessageRow
            bubble={item.bubble}
            base={base}
            select={select}
            openPhoto={openPhoto}
            photoLoaded={photoLoaded}
          />
        </Watched>
      ),
    [Watched, base, select, openPhoto, photoLoaded],
  );

  return (
    <FlatList
      {...listProps}
      ref={ref}
      inverted
      data={items}
      keyExtractor={keyOf}
      renderItem={renderItem}
      initialNumToRender={16}
      // The list goes through all its drawn rows at each step: few of them, and few new ones at a time.
      windowSize={11}
      maxToRenderPerBatch={4}
      contentContainerStyle={styles.content}
      keyboardShouldPersistTaps="handled"
      maintainVisibleContentPosition={KEEP_PLACE}
      onEndReachedThreshold={0.3}
      // Also at each change of the list's length: after a failure that would leave no pause.
      onEndReached={() => void (hasMore && olderError === null && onLoadMore())}
      ListFooterComponent={
        hasMore ? (
          <View style={styles.more}>
            {olderError !== null ? (
              <LoadFailure
                load={{ status: 'error' }}
                failureText={olderError}
                onRetry={onLoadMore}
              />
            ) : (
              loadingMore && <ActivityIndicator color={accentInk} />
            )}
          </View>
        ) : null
      }
    />
  );
});

const styles = StyleSheet.create({
  content: { paddingHorizontal: 16, paddingVertical: 8 },
  day: { textAlign: 'center', paddingVertical: 10 },
  more: { minHeight: 44, justifyContent: 'center' },
});
