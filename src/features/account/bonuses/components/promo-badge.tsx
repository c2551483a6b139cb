/*
 * Draws a promotion's short label as a pill that keeps its width in a row, so that the text beside
 * it wraps instead.
 */
import { StyleSheet, Text, View } from 'react-native';
import { brand, CONTROL_TEXT_SCALE, fonts, radii } from '@/ui/theme/tokens';

/**
 * One line and a capped font scale keep the pill's height in bounds when the system text is
 * enlarged.
 */
export function PromoBadge({ label, large = false }: { label: string; large?: boolean }) {
  return (
    <View style={styles.pill}>
      <Text
        numberOfLines={1}
        maxFontSizeMultiplier={CONTROL_TEXT_SCALE}
        style={[styles.label, large && styles.large]}
      >
        {label}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    flexShrink: 0,
    paddingHorizontal: 12,
    paddingVertical: 7,
    borderRadius: radii.pill,
    backgroundColor: brand.accent,
  },
  label: { ...fonts.semibold, fontSize: 12.5, color: brand.onAccent },
  large: { fontSize: 13 },
});
