/*
 * Draws the summary tab: branch switch, money tiles and the metric tiles of the chosen branch. The
 * metrics load for the current point, and a live tick or a return to the tab asks for them again.
 * Each tile gets its target from tileTarget, and open carries it out in one of three ways: the
 * parent's onFleet, this block's own sheet, or another screen.
 */
import type { MetricTile } from '@tavo/contract/schemas/staff-metrics';
import { useState } from 'react';
import { SCREEN_EVENTS } from '@/core/live/events';
import { useLiveTick } from '@/core/live/ticks';
import { useLoadOf } from '@/core/use-load';
import { ticketsRoute } from '@/features/workshop/units/workshop-routes';
import { ru } from '@/i18n';
import { AppText } from '@/ui/display/text';
import { openScreen } from '@/ui/navigation/open-screen';
import { useOnReturn } from '@/ui/navigation/use-on-return';
import { LoadFailure } from '@/ui/screens/list-status';
import { BranchSwitch } from '../branch/branch-switch';
import { useBranchPoint } from '../branch/branches';
import { clients } from '../clients/clients';
import type { FleetView } from '../fleet/fleet-views';
import { MoneyTiles } from '../money/money-tiles';
import { FigureTile, TileGroup } from '../panel/figure-tile';
import { type OpenList, SummarySheet } from './components/summary-sheet';
import { tileGroups, type TileTarget, tileTarget, tileValue } from './metric-tiles';
import { fetchBranchMetrics } from './summary-calls';

/**
 * Severities left out here give undefined, which means a tile without a coloured border.
 */
const BORDERS: Partial<Record<MetricTile['severity'], 'gold' | 'danger'>> = {
  warn: 'gold',
  alert: 'danger',
};

export function SummaryBlock({ onFleet }: { onFleet: (view: FleetView) => void }) {
  const point = useBranchPoint();
  const tick = useLiveTick(...SCREEN_EVENTS.summary);
  // The point is both the key of the load and the argument of the call, so the two have to stay
  // the same value.
  const load = useLoadOf(point, () => fetchBranchMetrics(point), tick);
  const { status, data, reload } = load;
  // Not every change of a figure comes as one of its events, and the tab stays mounted.
  useOnReturn(reload);
  // Null means that the sheet is closed. The tile's label is kept with the list because it becomes
  // the sheet's title.
  const [openList, setOpenList] = useState<OpenList | null>(null);

  // The switch covers each kind of TileTarget; a new kind needs its own case here, or its tile can
  // be pressed without effect.
  function open(target: TileTarget, title: string) {
    switch (target.kind) {
      case 'fleet':
        return onFleet(target.view);
      case 'summary':
        return setOpenList({ list: target.list, title });
      case 'tickets':
        return openScreen(ticketsRoute(target.params));
      case 'sos':
      case 'orders':
        return openScreen({
          pathname: target.kind === 'sos' ? '/sos-calls' : '/orders',
          params: target.status === null ? {} : { status: target.status },
        });
      case 'workshop':
        return openScreen({ pathname: '/staff-workshop-list', params: { kind: target.list } });
      case 'clients':
        // The clients list is told its tab through the shared clients object and not through route
        // params. The load is started before the screen opens and isn't awaited, so navigation
        // doesn't wait for the network.
        void clients.load({ tab: target.tab });
        return openScreen('/clients');
    }
  }

  function renderTile(tile: MetricTile) {
    const { id, label, hint, severity } = tile;
    // A null target leaves onPress undefined, so the tile only shows its figure.
    const target = tileTarget(tile);
    return (
      <FigureTile
        key={id}
        value={tileValue(tile)}
        label={label}
        hint={hint}
        na={severity === 'na'}
        border={BORDERS[severity]}
        onPress={target ? () => open(target, label) : undefined}
      />
    );
  }

  return (
    <>
      <BranchSwitch />
      <MoneyTiles />
      <LoadFailure load={load} />
      {status === 'loading' && <AppText variant="hint">{ru.common.loading}</AppText>}
      {tileGroups(data ?? []).map(({ key, title, tiles }) => (
        <TileGroup key={key} title={title}>
          {tiles.map(renderTile)}
        </TileGroup>
      ))}
      <SummarySheet open={openList} onClose={() => setOpenList(null)} />
    </>
  );
}
