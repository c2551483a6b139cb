/*
 * Draws a repair record as an inset block, with the line from `repairMetaLine` as a hint above the
 * record's own text.
 */
import type { RepairRecord } from '@tavo/contract/schemas/staff-metrics';
import { StyleSheet } from 'react-native';
import { Inset } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { repairMetaLine } from './repair-log';

export function RepairEntry({ record }: { record: RepairRecord }) {
  return (
    <Inset style={styles.entry}>
      <AppText variant="hint">{repairMetaLine(record)}</AppText>
      <AppText>{record.text}</AppText>
    </Inset>
  );
}

const styles = StyleSheet.create({ entry: { paddingVertical: 12, paddingHorizontal: 16, gap: 2 } });
