/*
 * Draws a tinted box with a discount's label and value on one line and a note below. The box is a
 * single accessibility element with a joined label, so a screen reader gets one phrase, such as
 * «СКИДКА −500 ₽, на первую аренду», instead of three pieces.
 */
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { themedStyles } from '@/ui/theme/theme';
import { brand, fonts } from '@/ui/theme/tokens';

interface DiscountLineProps {
  label: string;
  value: string;
  note: string;
  /**
   * Comes after the box's own style, so the caller can override it.
   */
  style?: StyleProp<ViewStyle>;
}

export function DiscountLine({ label, value, note, style }: DiscountLineProps) {
  const styles = useStyles();
  return (
    <View
      accessible
      accessibilityRole="summary"
      accessibilityLabel={`${label} ${value}, ${note}`}
      style={[styles.box, style]}
    >
      <View style={styles.line}>
        <Text style={styles.sum}>{label}</Text>
        <Text style={styles.sum}>{value}</Text>
      </View>
      <Text style={styles.note}>{note}</Text>
    </View>
  );
}

/**
 * The `29` appended to the accent is a hex alpha, 41 of 255 or about 16%, so `brand.accent` has to
 * be a six-digit hex colour.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    box: {
      gap: 2,
      paddingHorizontal: 16,
      paddingVertical: 12,
      borderRadius: 18,
      backgroundColor: `${brand.accent}29`,
    },
    line: { flexDirection: 'row', justifyContent: 'space-between', gap: 14 },
    sum: {
      ...fonts.bold,
      fontSize: 17,
      fontVariant: ['tabular-nums'],
      color: palette.accentInk,
    },
    note: { ...fonts.regular, fontSize: 13, color: palette.textMuted },
  }),
);
