import type { MaintenanceScope } from '@tavo/contract/schemas/maintenance';
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLiveTick } from '@/core/live/ticks';
import { useLoadOf } from '@/core/use-load';
import { ru } from '@/i18n';
import { Segmented } from '@/ui/controls/segmented';
import { SectionLabel } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { ListStatus } from '@/ui/screens/list-status';
import { SteadyRows } from '@/ui/screens/steady-rows';
import { DueCard } from './components/due-card';
import { fetchMaintenance } from './maintenance-calls';
import { MAINTENANCE_FILTERS, maintenanceEmptyText, maintenanceRows } from './maintenance-views';

/** Whose bike is due. */
export function MaintenanceBlock({ canMark }: { canMark: boolean }) {
  const [scope, setScope] = useState<MaintenanceScope>('due');
  const list = useLoadOf(scope, () => fetchMaintenance(scope), useLiveTick('rider.updated'));
  const rows = useMemo(() => maintenanceRows(list.data ?? []), [list.data]);

  return (
    <>
      <SectionLabel>{ru.staffBatchMaintenance.title}</SectionLabel>
      <View style={styles.rows}>
        <Segmented options={MAINTENANCE_FILTERS} value={scope} onChange={setScope} />
        <ListStatus load={list} rows={rows} emptyText={maintenanceEmptyText(scope)} />
        {!canMark && rows.length > 0 && (
          <AppText variant="hint">{ru.staffBatchMaintenance.markByTech}</AppText>
        )}
        <SteadyRows filter={scope}>
          {rows.map((row) => (
            <DueCard key={row.key} row={row} canMark={canMark && row.canMark} />
          ))}
        </SteadyRows>
      </View>
    </>
  );
}

const styles = StyleSheet.create({ rows: { gap: 10 } });
