/*
 * Draws the rows of the confirmation in an inset, with the label and its small print on the left
 * and the value on the right. The flags of a `ConfirmRow` pick the styles. Later entries of a
 * style array override earlier ones, so the order within those arrays matters.
 */
import { keepSumsWhole } from '@tavo/domain/money';
import { StyleSheet, Text, View } from 'react-native';
import { Inset } from '@/ui/display/cards';
import { inkAlpha, themedStyles } from '@/ui/theme/theme';
import { fonts } from '@/ui/theme/tokens';
import type { ConfirmRow } from '../confirm-view';

/**
 * Labels serve as React keys, so they must differ within one table.
 */
export function ConfirmTable({ rows }: { rows: readonly ConfirmRow[] }) {
  const styles = useStyles();
  // By default the label side shrinks and the value keeps its width, which suits sums. A `text`
  // row swaps this: `flexible` comes after `value` and overrides its `flexShrink: 0`. The rule is
  // a top border on all rows but the first, so three rows get two rules.
  return (
    <Inset style={styles.table}>
      {rows.map((row, index) => (
        <View key={row.label} style={[styles.row, index > 0 && styles.ruled]}>
          <View style={row.text ? styles.fixed : styles.flexible}>
            <Text
              style={[
                styles.label,
                row.total && styles.totalLabel,
                row.discount && styles.discount,
              ]}
            >
              {row.label}
            </Text>
            {row.fine !== undefined && <Text style={styles.fine}>{row.fine}</Text>}
          </View>
          <Text
            style={[
              styles.value,
              row.text && styles.flexible,
              row.plain && styles.plain,
              row.total && styles.totalValue,
              row.discount && styles.discount,
            ]}
          >
            {keepSumsWhole(row.value)}
          </Text>
        </View>
      ))}
    </Inset>
  );
}

/**
 * `totalValue` changes only the size, from 14 to 20, and keeps the weight and colour of `value`;
 * `discount` replaces the font, size and colour on both sides of the row.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    table: { paddingHorizontal: 16 },
    row: {
      flexDirection: 'row',
      justifyContent: 'space-between',
      alignItems: 'baseline',
      gap: 14,
      paddingVertical: 11,
    },
    ruled: { borderTopWidth: 1, borderTopColor: inkAlpha(palette, 0.07) },
    fixed: { flexShrink: 0 },
    flexible: { flexShrink: 1 },
    label: { ...fonts.regular, fontSize: 14, color: palette.textMuted },
    fine: { ...fonts.regular, fontSize: 12, lineHeight: 16, color: palette.textMuted },
    value: {
      ...fonts.semibold,
      flexShrink: 0,
      fontSize: 14,
      fontVariant: ['tabular-nums'],
      textAlign: 'right',
      color: palette.text,
    },
    plain: fonts.regular,
    totalLabel: { ...fonts.semibold, color: palette.text },
    totalValue: { fontSize: 20 },
    discount: { ...fonts.bold, fontSize: 16, color: palette.accentInk },
  }),
);
