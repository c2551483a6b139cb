/*
 * Lists the calls for help of the chosen segment and lets staff move them on. The cards and the
 * confirmation sheet share one `steps` object, so a step that waits for a yes is shown by the
 * sheet and marked by the same state. A changed call is put into the loaded list by `show`, and
 * the segment is filtered anew on each render, so the call can leave the segment without a reload.
 */
import { MINUTE_MS } from '@tavo/domain/park-time';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLiveTick } from '@/core/live/ticks';
import { useLoad } from '@/core/use-load';
import { useNow } from '@/core/use-now';
import { StaffListScreen } from '@/features/staff/frame/staff-frame';
import { useStaffBackExit } from '@/features/staff/frame/use-staff-back-exit';
import { ru } from '@/i18n';
import { Segmented } from '@/ui/controls/segmented';
import { useOnReturn } from '@/ui/navigation/use-on-return';
import { ListStatus } from '@/ui/screens/list-status';
import { SosCallCard } from './components/sos-call-card';
import { SosStepSheet } from './components/sos-step-sheet';
import { fetchSosList } from './sos-calls';
import {
  reconcileCalls,
  SOS_SEGMENTS,
  sosEmptyText,
  sosOfSegment,
  type SosSegment,
  sortCalls,
} from './staff-sos-views';
import { useSosSteps } from './use-sos-steps';

/**
 * Stands outside the component so that `useLoad` gets the same function on every render.
 */
const fetchCalls = async () => (await fetchSosList(null, null)).items;

export function SosListScreen() {
  useStaffBackExit('sos-calls');
  const [segment, setSegment] = useState<SosSegment>('open');
  const now = useNow(MINUTE_MS);
  const tick = useLiveTick('sos.created', 'sos.updated');
  const list = useLoad(fetchCalls, tick, reconcileCalls);
  const { updateData, reload } = list;
  useOnReturn(
    useCallback(() => {
      // `show` swaps a call in its place and keeps the order, so the order is put right here, on
      // return. The sort needs no network and comes before the reload; a list that has not loaded
      // yet stays as it is.
      updateData((calls) => calls && sortCalls(calls));
      void reload();
    }, [updateData, reload]),
  );
  const steps = useSosSteps({
    show: (moved) =>
      updateData((calls) => calls && calls.map((was) => (was.id === moved.id ? moved : was))),
    reload,
  });

  const calls = sosOfSegment(list.data ?? [], segment);
  const header = (
    <View style={styles.header}>
      <Segmented options={SOS_SEGMENTS} value={segment} onChange={setSegment} />
      <ListStatus
        load={list}
        rows={calls}
        emptyText={sosEmptyText(segment)}
        style={list.status === 'ready' && styles.empty}
      />
    </View>
  );

  return (
    <>
      <StaffListScreen
        title={ru.sosPanel.tabTitle}
        header={header}
        filter={segment}
        rows={calls.map((call) => ({ key: call.id, type: 'call', call }))}
        renderRow={({ call }) => <SosCallCard call={call} now={now} steps={steps} />}
        gap={14}
      />
      <SosStepSheet steps={steps} />
    </>
  );
}

const styles = StyleSheet.create({
  header: { gap: 10, marginBottom: 14 },
  empty: { alignItems: 'center', marginTop: 24 },
});
