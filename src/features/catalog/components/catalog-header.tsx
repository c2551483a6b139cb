/*
 * Draws the top row of the catalog, a back button beside the title. Where the button leads is up
 * to the caller's onBack. The arrow is an inline drawing, so its stroke can take the text colour
 * of the current theme.
 */
import { StyleSheet, View } from 'react-native';
import { Path, Svg } from 'react-native-svg';
import { ru } from '@/i18n';
import { IconButton } from '@/ui/icon-button';
import { AppText } from '@/ui/text';
import { useTheme } from '@/ui/theme';

export function CatalogHeader({ onBack }: { onBack: () => void }) {
  return (
    <View style={styles.row}>
      <IconButton tone="surface" size={46} accessibilityLabel={ru.orders.back} onPress={onBack}>
        <Svg width={20} height={20} viewBox="0 0 24 24" fill="none">
          <Path
            d="M15 5l-7 7 7 7"
            stroke={useTheme().text}
            strokeWidth={2.2}
            strokeLinecap="round"
            strokeLinejoin="round"
          />
        </Svg>
      </IconButton>
      <AppText variant="heading" style={styles.title}>
        {ru.orders.title}
      </AppText>
    </View>
  );
}

/**
 * Text in a React Native row does not shrink by itself; without flexShrink a long title would run
 * past the edge instead of wrapping.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 14, paddingTop: 12, paddingBottom: 8 },
  title: { flexShrink: 1 },
});
