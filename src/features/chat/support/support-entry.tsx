/*
 * A card that leads to the support desk. It shows whether support is online and a dot for unread
 * messages, both worked out from the same useSupportMe value, and a press opens the support page.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ru } from '@/i18n';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { openScreen } from '@/ui/navigation/open-screen';
import { brand, fonts } from '@/ui/theme/tokens';
import { OnlineBadge } from './components/online-badge';
import { useSupportMe } from './support';
import { entryBadge, onlineLabel } from './support-views';

const texts = ru.support226;

/** The way to the support desk, for riders and staff. */
export function SupportEntry({ style }: { style?: StyleProp<ViewStyle> }) {
  const me = useSupportMe();
  // Holds online and text together. The badge takes both by spread, and the text is also read out:
  // the card's own label replaces its contents for a screen reader, so the status has to be
  // repeated in it.
  const label = onlineLabel(me);
  return (
    <Card
      accessibilityLabel={`${texts.entry}, ${label.text}`}
      onPress={() => openScreen('/support')}
      style={[styles.card, style]}
    >
      <View style={styles.texts}>
        <View style={styles.title}>
          <AppText style={fonts.semibold}>{texts.entry}</AppText>
          {entryBadge(me) > 0 && <View testID="support-unread" style={styles.dot} />}
        </View>
        <AppText variant="hint">{texts.entrySub}</AppText>
      </View>
      <OnlineBadge {...label} />
    </Card>
  );
}

/**
 * The text column takes the free width, so a long hint wraps instead of pushing the badge out of
 * the row.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 2 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: brand.sos },
});
