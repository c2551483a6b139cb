/*
 * Loads the workshop's figures and lays them out as a grid of tiles that open the list behind each
 * figure. Data goes from the load through `statTiles` to the tiles. A tile's key doubles as the
 * `kind` parameter of the list screen, so both sides have to use the same set of names.
 */
import type { WorkshopStats } from '@tavo/contract/schemas/workshop';
import { StyleSheet, View } from 'react-native';
import { type Loader, useLoad } from '@/core/use-load';
import { FigureTile, TileGrid } from '@/features/staff/panel/figure-tile';
import { openScreen } from '@/ui/navigation/open-screen';
import { LoadFailure } from '@/ui/screens/list-status';
import { SteadyRows } from '@/ui/screens/steady-rows';
import { fetchWorkshopStats } from '../floor/floor-calls';
import { statTiles } from './stat-views';

/** The workshop's figures; they load again whenever `tick` changes. */
export function StatTiles({ tick }: { tick: number }) {
  const load = useLoad(fetchWorkshopStats, tick);
  return (
    <SteadyRows>
      <Figures key="figures" load={load} />
    </SteadyRows>
  );
}

/**
 * Takes the whole load and not just its data, because it shows failures too.
 */
function Figures({ load }: { load: Loader<WorkshopStats> }) {
  // Without data there is nothing to show but a failure. Once data is there, a failure goes above
  // the figures and they stay in view. The top margin moves from the notice to the wrapper, so
  // both cases start at the same height.
  if (!load.data) return <LoadFailure load={load} style={styles.below} />;
  return (
    <View style={styles.below}>
      <LoadFailure load={load} />
      <TileGrid>
        {statTiles(load.data).map(({ key, value, label, hint, alert }) => (
          <FigureTile
            key={key}
            value={String(value)}
            label={label}
            hint={hint}
            border={alert ? 'danger' : undefined}
            accessibilityLabel={`${value} ${label}: ${hint}`}
            onPress={() => openScreen({ pathname: '/staff-workshop-list', params: { kind: key } })}
          />
        ))}
      </TileGrid>
    </View>
  );
}

const styles = StyleSheet.create({ below: { marginTop: 14 } });
