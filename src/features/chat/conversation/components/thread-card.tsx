/*
 * Draws one conversation as a card to press, with title and time above, preview and unread badge
 * below. A time or badge that is null is left out, and the text beside it takes the room.
 */
import { StyleSheet, Text, View } from 'react-native';
import { badgeText } from '@/features/staff/panel/badge-text';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { brand, CONTROL_TEXT_SCALE, fonts } from '@/ui/theme/tokens';
import type { ThreadRow } from '../chat-items';

export function ThreadCard({ row, onPress }: { row: ThreadRow; onPress: () => void }) {
  // The card tests only for null, so badgeText alone decides which counts get no badge.
  const badge = badgeText(row.unread);
  return (
    <Card accessibilityLabel={row.title} onPress={onPress} style={styles.card}>
      <View style={styles.line}>
        <AppText numberOfLines={1} style={[styles.wide, fonts.semibold]}>
          {row.title}
        </AppText>
        {row.time !== null && <AppText variant="hint">{row.time}</AppText>}
      </View>
      <View style={styles.line}>
        <AppText variant="hint" numberOfLines={1} style={styles.wide}>
          {row.preview}
        </AppText>
        {badge !== null && (
          <View style={styles.badge}>
            <Text maxFontSizeMultiplier={CONTROL_TEXT_SCALE} style={styles.count}>
              {badge}
            </Text>
          </View>
        )}
      </View>
    </Card>
  );
}

/**
 * A line is at least 22 high, as is the badge, so a badge of that size doesn't make the card grow.
 * Its radius of 11 makes a circle at the least width and a pill when the text is wider.
 */
const styles = StyleSheet.create({
  card: { gap: 4, marginBottom: 10, paddingVertical: 14, borderRadius: 22 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 22 },
  wide: { flex: 1 },
  badge: {
    minWidth: 22,
    minHeight: 22,
    paddingHorizontal: 6,
    borderRadius: 11,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: brand.sos,
  },
  count: { ...fonts.bold, fontSize: 12, color: brand.onSos },
});
