/*
 * Shows one rent as a column of unit plates, followed by its total and discount lines. The texts
 * arrive ready from `rents-views`, and each null among them leaves its line out. When there are no
 * plates and both totals are null, nothing is drawn, not even the title.
 */
import { keepSumsWhole } from '@tavo/domain/money';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { AppText } from '@/ui/display/text';
import { inkAlpha, themedStyles } from '@/ui/theme/theme';
import { fonts, radii } from '@/ui/theme/tokens';
import { isEmptyComposition, type RentTotals, type UnitPlate } from './rents-views';

interface UnitsListProps {
  plates: UnitPlate[];
  totals: RentTotals;
  /**
   * A caption above the plates; without it no empty line is kept.
   */
  title?: string;
  style?: StyleProp<ViewStyle>;
}

/** The spacing of a `UnitsList` inside a row of a list. */
export const UNITS_IN_ROW: ViewStyle = { marginTop: 0, marginBottom: 12 };

/** What one rent is made of, and what it comes to. */
export function UnitsList({ plates, totals: { total, diff }, title, style }: UnitsListProps) {
  // Called before the early return, as React needs the same hooks on each render, including those
  // of an empty list.
  const styles = useStyles();
  if (isEmptyComposition({ plates, total, diff })) return null;
  // `style` comes second in the array and so wins over the list's own spacing: `UNITS_IN_ROW`
  // turns the top margin from 12 to 0 and adds 12 below.
  return (
    <View style={[styles.list, style]}>
      {title !== undefined && (
        <AppText variant="eyebrow" style={styles.caption}>
          {title}
        </AppText>
      )}
      {plates.map((plate) => (
        <View key={plate.key} style={styles.plate}>
          <Text style={styles.strong}>{plate.title}</Text>
          {plate.money !== null && <Text style={styles.muted}>{plate.money}</Text>}
        </View>
      ))}
      {total !== null && <Text style={styles.strong}>{keepSumsWhole(total)}</Text>}
      {diff !== null && <Text style={styles.muted}>{keepSumsWhole(diff)}</Text>}
    </View>
  );
}

/**
 * Built from the palette, so the colours follow the theme. `tabular-nums` gives digits equal
 * widths, which keeps the sums of neighbouring plates aligned.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    list: { marginTop: 12, gap: 6 },
    caption: { fontSize: 11.5 },
    plate: {
      gap: 2,
      paddingHorizontal: 12,
      paddingVertical: 9,
      borderRadius: radii.m,
      backgroundColor: inkAlpha(palette, 0.05),
    },
    strong: { ...fonts.medium, fontSize: 14, fontVariant: ['tabular-nums'], color: palette.text },
    muted: {
      ...fonts.regular,
      fontSize: 13,
      fontVariant: ['tabular-nums'],
      color: palette.textMuted,
    },
  }),
);
