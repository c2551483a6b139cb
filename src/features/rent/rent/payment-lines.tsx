/*
 * Draws a payment history as rents divided by thin rules, each with a pressable head, its units
 * and, once unfolded, its single payments. The list keeps which rows are open in one record by row
 * key, and a row only reports its press. Several rents can therefore be open at once, and the keys
 * have to be unique. The texts come formatted in the rows.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { AppText } from '@/ui/display/text';
import { themedStyles } from '@/ui/theme/theme';
import { fonts } from '@/ui/theme/tokens';
import type { PaymentRow } from './payment-rows';
import { UNITS_IN_ROW, UnitsList } from './units-list';

/** Staff also read how long a rent is overdue. */
type ShownRow = PaymentRow & { overdue?: string | null };

/** Rent by rent what was paid; a row unfolds into its single payments. */
export function PaymentLines({ rows }: { rows: readonly ShownRow[] }) {
  const styles = useStyles();
  // A key that isn't in the record counts as closed, and the first press stores `!undefined`,
  // which is true. `paymentRows` puts the position into the key, so a rent that moves in the list
  // doesn't take its open state along.
  const [opened, setOpened] = useState<Readonly<Record<string, boolean>>>({});
  // The views come back as a bare array, so they lie directly in the parent's layout. The first
  // row gets no rule above it.
  return rows.map((row, index) => (
    <View key={row.key} style={index > 0 && styles.ruled}>
      <PaidRent
        row={row}
        isOpen={opened[row.key] ?? false}
        onPress={() => setOpened({ ...opened, [row.key]: !opened[row.key] })}
      />
    </View>
  ));
}

interface PaidRentProps {
  row: ShownRow;
  isOpen: boolean;
  onPress: () => void;
}

/**
 * A null `toggle` means there's nothing to unfold: the press is disabled, no expanded state is
 * announced and the link line is left out.
 */
function PaidRent({ row, isOpen, onPress }: PaidRentProps) {
  const styles = useStyles();
  // The units stand outside the pressable head and show whether the row is open or not. The loose
  // `!= null` on `overdue` also catches undefined, since that field is optional.
  return (
    <>
      <PressableScale
        onPress={onPress}
        disabled={row.toggle === null}
        aria-expanded={row.toggle === null ? undefined : isOpen}
        scaleTo={0.99}
        style={styles.head}
      >
        <View style={styles.share}>
          <AppText style={styles.figures}>{row.when}</AppText>
          {row.what !== '' && <AppText variant="hint">{row.what}</AppText>}
          {row.overdue != null && (
            <AppText variant="hint" style={styles.danger}>
              {row.overdue}
            </AppText>
          )}
          {row.toggle !== null && (
            <AppText variant="hint" style={styles.link}>
              {isOpen ? ru.rent.paymentsHide : row.toggle}
            </AppText>
          )}
        </View>
        <View style={styles.sums}>
          <AppText style={fonts.semibold}>{row.paid}</AppText>
          {row.of !== null && <AppText variant="hint">{row.of}</AppText>}
        </View>
      </PressableScale>
      <UnitsList plates={row.units} totals={row.totals} style={UNITS_IN_ROW} />
      {isOpen &&
        row.lines.map(({ when, amount }, index) => (
          <View key={index} style={styles.payment}>
            <AppText variant="hint">{when}</AppText>
            <AppText variant="hint">{amount}</AppText>
          </View>
        ))}
    </>
  );
}

/**
 * Tabular digits share one width, so the dates of the rows line up.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    ruled: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: palette.border },
    head: { flexDirection: 'row', gap: 12, paddingVertical: 10 },
    share: { flex: 1 },
    sums: { alignItems: 'flex-end' },
    payment: {
      flexDirection: 'row',
      justifyContent: 'space-between',
      paddingBottom: 8,
      paddingLeft: 12,
      borderLeftWidth: 2,
      borderLeftColor: palette.border,
    },
    figures: { fontVariant: ['tabular-nums'] },
    danger: { color: palette.danger },
    link: { color: palette.accentInk },
  }),
);
