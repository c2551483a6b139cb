/*
 * Draws a row with a back button and a title, and leaves it to the caller what going back means.
 * The title may shrink, so a long one gives way instead of running past the edge.
 */
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { AppText } from '@/ui/display/text';
import { BackButton } from '@/ui/navigation/back-button';

export function CatalogHeader({ onBack }: { onBack: () => void }) {
  return (
    <View style={styles.row}>
      <BackButton tone="surface" onPress={onBack} />
      <AppText variant="heading" style={styles.title}>
        {ru.orders.title}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 14, paddingTop: 12, paddingBottom: 8 },
  title: { flexShrink: 1 },
});
