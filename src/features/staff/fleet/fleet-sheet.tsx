/*
 * Shows the branch's fleet in a sheet whose open state is the `view` prop itself: null is closed,
 * any other value picks the tab. The parent owns that value, and the tabs change it through
 * onView. The fleet is fetched for the current branch point only while the sheet is open.
 */
import { StyleSheet, View } from 'react-native';
import { SCREEN_EVENTS } from '@/core/live/events';
import { useLiveTick } from '@/core/live/ticks';
import { messageFor } from '@/core/messages';
import { useLoadOf } from '@/core/use-load';
import { ru } from '@/i18n';
import { Segmented } from '@/ui/controls/segmented';
import { ErrorLine } from '@/ui/display/error-line';
import { AppText } from '@/ui/display/text';
import { AppSheet } from '@/ui/sheets/sheet';
import { useLastShown } from '@/ui/sheets/use-last-shown';
import { useBranchPoint } from '../branch/branches';
import { ReloadFooter } from '../panel/reload-footer';
import { fetchBranchFleet } from '../summary/summary-calls';
import { FleetList } from './components/fleet-list';
import { FLEET_VIEWS, type FleetView } from './fleet-views';

const OPTIONS = FLEET_VIEWS.map((key) => ({ key, label: ru.fleet221.views[key] }));

interface FleetSheetProps {
  /** Null while the sheet is closed. */
  view: FleetView | null;
  onView: (view: FleetView) => void;
  onClose: () => void;
}

export function FleetSheet({ view, onView, onClose }: FleetSheetProps) {
  const point = useBranchPoint();
  const tick = useLiveTick(...SCREEN_EVENTS.fleet);
  const isOpen = view !== null;
  // The arguments name the branch but not the view: one response serves all the tabs, so switching
  // between them filters what is already loaded. While closed, the loader gives null without
  // calling the server.
  const load = useLoadOf(
    isOpen && point,
    async () => (isOpen ? fetchBranchFleet(point) : null),
    isOpen && tick,
  );
  // View and load state are kept together, because `view` is already null while the sheet closes;
  // without the kept pair it would lose its tab and rows at that moment.
  const shown = useLastShown(isOpen ? { view, ...load } : null);
  if (shown === null) return null;

  return (
    <AppSheet
      visible={isOpen}
      onClose={onClose}
      title={ru.staff.fleetTitle}
      scroll
      footer={<ReloadFooter onReload={load.reload} onClose={onClose} />}
    >
      <View style={styles.body}>
        <Segmented options={OPTIONS} value={shown.view} onChange={onView} />
        {shown.status === 'error' && <ErrorLine text={messageFor(shown.error)} />}
        {shown.status === 'loading' && <AppText variant="hint">{ru.common.loading}</AppText>}
        {shown.data && <FleetList fleet={shown.data} view={shown.view} />}
      </View>
    </AppSheet>
  );
}

const styles = StyleSheet.create({ body: { gap: 10 } });
