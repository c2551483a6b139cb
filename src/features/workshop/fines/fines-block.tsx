import { MINUTE_MS } from '@tavo/domain/park-time';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLiveTick } from '@/core/live/ticks';
import { useLoad } from '@/core/use-load';
import { useNow } from '@/core/use-now';
import { ru } from '@/i18n';
import { SectionLabel } from '@/ui/display/labels';
import { HeldRow, useHeldRows } from '@/ui/screens/held-rows';
import { ListStatus } from '@/ui/screens/list-status';
import { fetchStaffFines } from '../floor/floor-calls';
import { FineCard } from './components/fine-card';
import { fineRows } from './fine-views';

export const FinesBlock = memo(function FinesBlock() {
  const fines = useLoad(fetchStaffFines, useLiveTick('fine.updated'));
  // The tab stays open over midnight, when a promise falls overdue.
  const rows = fineRows(fines.data ?? [], useNow(MINUTE_MS));
  const held = useHeldRows(rows.map(({ id }) => id));
  return (
    <>
      <SectionLabel>{ru.staffBatchWorkshop.finesTitle}</SectionLabel>
      <ListStatus load={fines} rows={rows} emptyText={ru.staffBatchWorkshop.finesEmpty} />
      <View style={styles.cards}>
        {rows.map((row) => (
          <HeldRow key={row.id} rowKey={row.id} held={held}>
            <FineCard row={row} onChanged={fines.reload} />
          </HeldRow>
        ))}
      </View>
    </>
  );
});

const styles = StyleSheet.create({ cards: { gap: 10 } });
