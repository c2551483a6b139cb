/*
 * Loads the staff's fines and lists them as cards. A 'fine.updated' event or a change made on a
 * card reloads them, and the minute clock rebuilds the rows between loads.
 */
import { MINUTE_MS } from '@tavo/domain/park-time';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLiveTick } from '@/core/live/ticks';
import { useLoad } from '@/core/use-load';
import { useNow } from '@/core/use-now';
import { ru } from '@/i18n';
import { SectionLabel } from '@/ui/display/labels';
import { ListStatus } from '@/ui/screens/list-status';
import { SteadyRows } from '@/ui/screens/steady-rows';
import { fetchStaffFines } from '../floor/floor-calls';
import { FineCard } from './components/fine-card';
import { fineRows } from './fine-views';

/**
 * It takes no props, so memo keeps a parent's render from drawing the list again.
 */
export const FinesBlock = memo(function FinesBlock() {
  const fines = useLoad(fetchStaffFines, useLiveTick('fine.updated'));
  // The tab stays open over midnight, when a promise falls overdue.
  const rows = fineRows(fines.data ?? [], useNow(MINUTE_MS));
  // Cards are keyed by fine id, so a card keeps its mode and typed amounts when a new sort order
  // moves it.
  return (
    <>
      <SectionLabel>{ru.staffBatchWorkshop.finesTitle}</SectionLabel>
      <ListStatus load={fines} rows={rows} emptyText={ru.staffBatchWorkshop.finesEmpty} />
      <View style={styles.cards}>
        <SteadyRows>
          {rows.map((row) => (
            <FineCard key={row.id} row={row} onChanged={fines.reload} />
          ))}
        </SteadyRows>
      </View>
    </>
  );
});

const styles = StyleSheet.create({ cards: { gap: 10 } });
