import { router } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { messageFor } from '@/core/messages';
import { useLoad } from '@/core/use-load';
import { Card } from '@/ui/display/cards';
import { ErrorLine } from '@/ui/display/error-line';
import { AppText } from '@/ui/display/text';
import { useTheme } from '@/ui/theme/theme';
import { radii } from '@/ui/theme/tokens';
import { useAlertBorder } from './alert-border';
import { type StatTile, statTiles } from './stat-views';
import { fetchWorkshopStats } from './workshop-calls';

/** The workshop's figures; they load again whenever `tick` changes. */
export function StatTiles({ tick }: { tick: number }) {
  const { status, data, error } = useLoad(fetchWorkshopStats, tick);
  if (status === 'error') return <ErrorLine text={messageFor(error)} style={styles.below} />;
  if (!data) return null;
  return (
    <View style={[styles.below, styles.grid]}>
      {statTiles(data).map((tile) => (
        <Tile key={tile.key} tile={tile} />
      ))}
    </View>
  );
}

function Tile({ tile: { key, value, label, hint, alert } }: { tile: StatTile }) {
  const { danger } = useTheme();
  return (
    <Card
      accessibilityLabel={`${value} ${label}: ${hint}`}
      onPress={() => router.push({ pathname: '/staff-workshop-list', params: { kind: key } })}
      style={[styles.tile, useAlertBorder(alert)]}
    >
      <AppText variant="number" color={alert ? danger : undefined}>
        {value}
      </AppText>
      <AppText>{label}</AppText>
      <AppText variant="hint" style={styles.hint}>
        {hint}
      </AppText>
    </Card>
  );
}

const styles = StyleSheet.create({
  below: { marginTop: 14 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  tile: { flexGrow: 1, flexBasis: '45%', padding: 14, borderRadius: radii.l },
  hint: { fontSize: 12, lineHeight: 16, marginTop: 2 },
});
