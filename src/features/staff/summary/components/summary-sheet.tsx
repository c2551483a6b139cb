/*
 * Shows one summary list in a sheet, and a client's card over it when a row is pressed. The
 * parent's open value picks the list; loadRows fetches it and turns it into rows of one shape, so
 * the drawing doesn't ask which list it has. Visibility follows open, while title and rows are
 * read from shown, so the two must not be swapped.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { parkNow } from '@/core/park-now';
import { useLoadOf } from '@/core/use-load';
import { ListStatus } from '@/ui/screens/list-status';
import { AppSheet } from '@/ui/sheets/sheet';
import { useLastShown } from '@/ui/sheets/use-last-shown';
import { ClientCardSheet } from '../../clients/client-card-sheet';
import { EntryBox } from '../../panel/entry-box';
import { ReloadFooter } from '../../panel/reload-footer';
import { tileLabel } from '../../panel/tile-label';
import { fetchSummaryList, fetchSummaryRepairs } from '../summary-calls';
import {
  repairHistoryRows,
  SUMMARY_EMPTY_TEXT,
  summaryClientRows,
  type SummaryList,
  type SummaryRow,
} from '../summary-rows';

export interface OpenList {
  list: SummaryList;
  title: string;
}

/**
 * Repairs have their own call and row builder; the other two lists share one call and are told
 * apart by the list name, which also picks their order and status line. Without a list it gives
 * null and calls nothing.
 */
async function loadRows(list?: SummaryList): Promise<SummaryRow[] | null> {
  if (!list) return null;
  if (list === 'repairs') return repairHistoryRows((await fetchSummaryRepairs()).items);
  return summaryClientRows((await fetchSummaryList(list)).items, list, parkNow());
}

export function SummarySheet({ open, onClose }: { open: OpenList | null; onClose: () => void }) {
  const { reload, ...load } = useLoadOf(open?.list, () => loadRows(open?.list));
  // Repair rows carry a null riderId and get no press handler, so this is set from client rows
  // only.
  const [cardId, setCardId] = useState<string | null>(null);
  const shown = useLastShown(open && { ...open, ...load });
  if (shown === null) return null;

  function closeCard() {
    setCardId(null);
    // The card may have renamed, confirmed or deleted the client.
    void reload();
  }

  return (
    <>
      <AppSheet
        visible={open !== null}
        onClose={onClose}
        title={shown.title}
        scroll
        footer={<ReloadFooter onReload={reload} onClose={onClose} />}
      >
        <View style={styles.rows}>
          <ListStatus load={shown} rows={shown.data} emptyText={SUMMARY_EMPTY_TEXT[shown.list]} />
          {shown.data?.map(({ key, title, lines, riderId }) => (
            <EntryBox
              key={key}
              title={tileLabel(title, riderId !== null)}
              lines={lines}
              accessibilityLabel={title}
              onPress={riderId === null ? undefined : () => setCardId(riderId)}
            />
          ))}
        </View>
      </AppSheet>
      <ClientCardSheet riderId={cardId} onClose={closeCard} />
    </>
  );
}

const styles = StyleSheet.create({ rows: { gap: 8 } });
