/*
 * Shows which of the cards is selected as a row of dots. Screen readers get the row as one image
 * whose label counts from one: index 0 of 5 is announced with 1 and 5.
 */
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { inkAlpha, themedStyles } from '@/ui/theme/theme';
import { brand } from '@/ui/theme/tokens';

export function ModelDots({ count, selected }: { count: number; selected: number }) {
  const styles = useStyles();
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={ru.orders.dots(selected + 1, count)}
      style={styles.row}
    >
      {Array.from({ length: count }, (_, index) => (
        <View key={index} style={[styles.dot, index === selected && styles.selected]} />
      ))}
    </View>
  );
}

/**
 * `selected` overrides only width and colour. Five dots take 22 + 4 × 7 + 4 × 6 = 74 whichever is
 * selected, so the row does not shift.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignSelf: 'center', gap: 6 },
    dot: { width: 7, height: 7, borderRadius: 4, backgroundColor: inkAlpha(palette, 0.18) },
    selected: { width: 22, backgroundColor: brand.accent },
  }),
);
