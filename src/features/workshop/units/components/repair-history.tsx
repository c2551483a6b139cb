/*
 * Draws a unit's repair log from a load that the caller owns: a heading, the load's status or the
 * empty text, then an entry per record. It fetches nothing, so the unit sheet and the unit screen
 * can both use it with their own loads.
 */
import type { RepairRecord } from '@tavo/contract/schemas/staff-metrics';
import { StyleSheet, View } from 'react-native';
import type { LoadState } from '@/core/use-load';
import { ru } from '@/i18n';
import { SectionLabel } from '@/ui/display/labels';
import { ListStatus } from '@/ui/screens/list-status';
import { RepairEntry } from '../repair-entry';

export function RepairHistory({ log }: { log: LoadState<{ items: RepairRecord[] }> }) {
  return (
    <>
      <SectionLabel>{ru.staff.repairsTitle}</SectionLabel>
      <ListStatus load={log} rows={log.data?.items} emptyText={ru.staff.repairsEmpty} />
      <View style={styles.entries}>
        {log.data?.items.map((record) => (
          <RepairEntry key={record.id} record={record} />
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({ entries: { gap: 8 } });
