import { StyleSheet, View } from 'react-native';
import { messageFor } from '@/core/messages';
import { useLoad } from '@/core/use-load';
import { FigureTile, TileGrid } from '@/features/staff/panel/figure-tile';
import { ErrorLine } from '@/ui/display/error-line';
import { openScreen } from '@/ui/navigation/open-screen';
import { fetchWorkshopStats } from '../floor/floor-calls';
import { statTiles } from './stat-views';

/** The workshop's figures; they load again whenever `tick` changes. */
export function StatTiles({ tick }: { tick: number }) {
  const { status, data, error } = useLoad(fetchWorkshopStats, tick);
  if (status === 'error') return <ErrorLine text={messageFor(error)} style={styles.below} />;
  if (!data) return null;
  return (
    <View style={styles.below}>
      <TileGrid>
        {statTiles(data).map(({ key, value, label, hint, alert }) => (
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
