/*
 * Draws the two buttons above the feed: one reads everything, the other switches between all and
 * unread items. It keeps no state; the filter, the count and the busy flag come from the parent,
 * and presses go back to it.
 */
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';

export interface ReadControlsProps {
  unreadOnly: boolean;
  setUnreadOnly: (unreadOnly: boolean) => void;
  onReadAll: () => void;
  /** Reads are under way. */
  busy: boolean;
  /**
   * Only compared with zero here: with nothing unread the read-all button is disabled.
   */
  unread: number;
}

export function ReadControls({
  unreadOnly,
  setUnreadOnly,
  onReadAll,
  busy,
  unread,
}: ReadControlsProps) {
  const { readAll, all, onlyUnread } = ru.notifications;
  return (
    <View style={styles.row}>
      <TextButton
        small
        inline
        tone="muted"
        title={`✓ ${readAll}`}
        onPress={onReadAll}
        disabled={busy || unread === 0}
      />
      <TextButton
        small
        inline
        tone="muted"
        title={unreadOnly ? all : onlyUnread}
        onPress={() => setUnreadOnly(!unreadOnly)}
        style={styles.atEnd}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 12 },
  // Also a title that is shorter than the button's least width.
  atEnd: { alignItems: 'flex-end' },
});
