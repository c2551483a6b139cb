/*
 * Draws one client of a list as a pressable card: the name with an optional badge, a line of facts
 * and, if there is one, a line of batteries. The texts come from the helpers in client-rows.
 */
import type { ClientRow } from '@tavo/contract/schemas/staff';
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { ru } from '@/i18n';
import { BadgedTitle } from '@/ui/display/badged-title';
import { Card } from '@/ui/display/cards';
import { StatusBadge } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { fonts, radii } from '@/ui/theme/tokens';
import { batteriesLine, clientRowLine, rowBadge } from '../client-rows';

interface RowProps {
  row: ClientRow;
  /**
   * Takes the row as an argument, so a list can give the same function to all its rows.
   */
  onOpen: (row: ClientRow) => void;
}

/**
 * memo compares props by identity: a new onOpen function on each render of the list would draw
 * each row again.
 */
export const Row = memo(function Row({ row, onOpen }: RowProps) {
  const name = row.name ?? ru.staff.noName;
  const badge = rowBadge(row);
  const batteries = batteriesLine(row);
  return (
    <Card accessibilityLabel={name} onPress={() => onOpen(row)} style={styles.card}>
      <BadgedTitle
        title={name}
        badge={badge && <StatusBadge tone={badge.tone}>{badge.text}</StatusBadge>}
        style={fonts.semibold}
      />
      <AppText variant="hint">{clientRowLine(row)}</AppText>
      {batteries !== null && <AppText variant="hint">{batteries}</AppText>}
    </Card>
  );
});

const styles = StyleSheet.create({
  card: { gap: 3, paddingVertical: 14, borderRadius: radii.l },
});
