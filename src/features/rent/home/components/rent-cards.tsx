/*
 * Draws two cards of the home model: the progress of the rent's term and the rented units. Each
 * takes its own part of the model and draws nothing when that part is missing, so a caller can
 * place both without checks. The units card lists the main rent first and then a block for each
 * parallel one.
 */
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { useTheme } from '@/ui/theme/theme';
import { brand, fonts } from '@/ui/theme/tokens';
import { RentProgress } from '../../rent/rent-progress';
import { UnitsList } from '../../rent/units-list';
import type { HomeModel } from '../home-model';

export function RentBarCard({ model: { rentBar } }: { model: HomeModel }) {
  // Stands above the early return because hooks must run on each render, also on one without a
  // bar.
  const { accentInk } = useTheme();
  if (!rentBar) return null;
  // Two days before the end of a rent, label is "Аренда 1 сен — 29 сен" and left is "Осталось 2
  // дн." The overdue flag changes nothing here and only goes on to the bar.
  const { label, pct, used, left, overdue } = rentBar;
  return (
    <Card style={styles.lines}>
      <View style={styles.ends}>
        <AppText variant="hint" style={styles.yielding}>
          {label}
        </AppText>
        <AppText color={accentInk} style={fonts.semibold}>{`${pct}%`}</AppText>
      </View>
      <RentProgress pct={pct} overdue={overdue} label={label} />
      <View style={styles.ends}>
        <AppText variant="hint">{ru.home.barUsed(used)}</AppText>
        <AppText variant="hint" style={styles.yielding}>
          {left}
        </AppText>
      </View>
    </Card>
  );
}

export function RentUnitsCard({
  model: { rentUnits },
  onOpen,
}: {
  model: HomeModel;
  onOpen: () => void;
}) {
  if (!rentUnits) return null;
  // The main rent may be missing while there are parallel ones; the card then starts with the
  // first of those. A parallel rent without a term shows just its units.
  const { main, parallel } = rentUnits;
  const { unitsTitle, parallelEyebrow } = ru.batch227;
  return (
    <Card onPress={onOpen} accessibilityLabel={unitsTitle} style={styles.rents}>
      {main && (
        <UnitsList title={unitsTitle} plates={main.plates} totals={main} style={styles.units} />
      )}
      {parallel.map((rent) => (
        <View key={rent.key} style={styles.lines}>
          <AppText variant="eyebrow">{parallelEyebrow}</AppText>
          {rent.term !== null && (
            <AppText color={rent.overdue ? brand.overdue : undefined} style={fonts.semibold}>
              {rent.term}
            </AppText>
          )}
          <UnitsList plates={rent.plates} totals={rent} style={styles.units} />
        </View>
      ))}
    </Card>
  );
}

/**
 * The yielding style lets the longer text of a row shrink and wrap, so that the short one beside
 * it keeps its width.
 */
const styles = StyleSheet.create({
  lines: { gap: 8 },
  rents: { gap: 20 },
  ends: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  yielding: { flexShrink: 1 },
  units: { marginTop: 0 },
});
