import type { MirrorClientCard } from '@tavo/contract/schemas/staff';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useNow } from '@/core/use-now';
import { UNITS_IN_ROW, UnitsList } from '@/features/rent/rent/units-list';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { themedStyles } from '@/ui/theme/theme';
import { fonts } from '@/ui/theme/tokens';
import { type ClientPaymentRow, clientPayments } from '../payment-views';
import { CardSection } from './card-section';

export function ClientPayments({ crm }: { crm: MirrorClientCard }) {
  const styles = useStyles();
  const [expanded, setExpanded] = useState(false);
  const [opened, setOpened] = useState<Readonly<Record<string, boolean>>>({});
  const { debt, rows, total, toggle } = clientPayments(crm, useNow(60_000), expanded);

  return (
    <CardSection title={ru.rent208.paymentsTitle}>
      {debt !== null && <AppText style={[fonts.semibold, styles.danger]}>{debt}</AppText>}
      {total === 0 && <AppText variant="hint">{ru.rent208.paymentsEmpty}</AppText>}
      {rows.map((row, index) => (
        <View key={row.key} style={index > 0 && styles.ruled}>
          <PaidRent
            row={row}
            isOpen={opened[row.key] ?? false}
            onPress={() => setOpened({ ...opened, [row.key]: !opened[row.key] })}
          />
        </View>
      ))}
      {toggle !== null && (
        <TextButton inline small title={toggle} onPress={() => setExpanded(!expanded)} />
      )}
    </CardSection>
  );
}

interface PaidRentProps {
  row: ClientPaymentRow;
  isOpen: boolean;
  onPress: () => void;
}

function PaidRent({ row, isOpen, onPress }: PaidRentProps) {
  const styles = useStyles();
  const asButton = { role: 'button', 'aria-expanded': isOpen, onPress } as const;
  return (
    <>
      <Pressable {...(row.toggle === null ? { disabled: true } : asButton)} style={styles.head}>
        <View style={styles.share}>
          <AppText>{row.when}</AppText>
          {row.what !== '' && <AppText variant="hint">{row.what}</AppText>}
          {row.overdue !== null && (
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
      </Pressable>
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

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    ruled: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: palette.border },
    head: { flexDirection: 'row', gap: 12, paddingVertical: 10 },
    share: { flex: 1 },
    sums: { alignItems: 'flex-end' },
    payment: { flexDirection: 'row', justifyContent: 'space-between', paddingBottom: 8 },
    danger: { color: palette.danger },
    link: { color: palette.accentInk },
  }),
);
