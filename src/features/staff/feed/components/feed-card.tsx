/*
 * Draws one feed item as a pressable card: a dot if it is unread, then the title, the time and the
 * text. What a press does is up to the caller.
 */
import type { StaffFeedItem } from '@tavo/contract/schemas/staff-feed';
import { fmtDayMonthTime } from '@tavo/domain/calendar';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/ui/display/cards';
import { AccentDot } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { fonts, radii } from '@/ui/theme/tokens';

export function FeedCard({ item, onPress }: { item: StaffFeedItem; onPress: () => void }) {
  // An empty text draws no line at all, so the card's gap leaves no blank space under the time.
  const { title, text, createdAt, unread } = item;
  return (
    <Card accessibilityLabel={title} onPress={onPress} style={styles.card}>
      <View style={styles.head}>
        {unread && <AccentDot />}
        <AppText style={styles.title}>{title}</AppText>
      </View>
      <AppText variant="hint">{fmtDayMonthTime(new Date(createdAt))}</AppText>
      {text !== '' && <AppText>{text}</AppText>}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 2, padding: 14, borderRadius: radii.l },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { ...fonts.semibold, flex: 1 },
});
