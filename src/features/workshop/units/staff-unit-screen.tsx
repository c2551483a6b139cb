/*
 * Shows a unit's own screen from its route parameters, with its state, repair actions, repair log
 * and parts. Two loads run side by side: the log by id, and a fleet search by the route's title,
 * from which the unit is picked by id. Parts that need only the id appear without waiting for the
 * search, while the state line and the repair button need the unit itself. Adding a repair reloads
 * both, and sending the unit to repair reloads the search.
 */
import { unitDisplayTitle } from '@tavo/domain/unit-numbers';
import { useLocalSearchParams } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { SCREEN_EVENTS } from '@/core/live/events';
import { useLiveTick } from '@/core/live/ticks';
import { useLoadOf } from '@/core/use-load';
import { useCan } from '@/features/staff/panel/panel';
import { SettingsActions, SettingsHeader } from '@/features/staff/panel/settings-shell';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { useOnReturn } from '@/ui/navigation/use-on-return';
import { AppScreen } from '@/ui/screens/screens';
import { useTheme } from '@/ui/theme/theme';
import { openUnitNotes } from '../notes/open-unit-notes';
import { UnitPartsBlock } from '../parts/unit-parts-block';
import { AddRepair } from './components/add-repair';
import { RepairHistory } from './components/repair-history';
import { pickUnit, unitRepairLine } from './fleet-views';
import { unitMeta } from './unit-meta';
import { UnitRepairButton } from './unit-repair-button';
import { fetchRepairs, fetchUnits } from './units-calls';

export function StaffUnitScreen() {
  const { id, title: knownTitle = '' } = useLocalSearchParams<{ id: string; title?: string }>();
  const { gold } = useTheme();
  // Guards both adding a repair and the separate notes button. That button is also left out for a
  // unit in repair, because UnitRepairButton already leads to the notes then.
  const logsRepairs = useCan('logRepairs');
  const log = useLoadOf(id, () => fetchRepairs(id), useLiveTick(...SCREEN_EVENTS.unit));
  // The server has no call for one unit: it is looked up by its title.
  const fleetTick = useLiveTick(...SCREEN_EVENTS.fleet);
  const search = useLoadOf(knownTitle, () => fetchUnits(knownTitle), fleetTick);
  // The notes and intake screens open from here, so the unit is looked up again on the way back to
  // show its present state.
  useOnReturn(search.reload);

  // A title may find several units, so the id decides. Null means that the search hasn't answered
  // or didn't find the unit. The parts block shows even then, and goes away once the unit turns
  // out to be a battery.
  const unit = pickUnit(search.data?.items ?? [], id);
  // The loaded title goes before the route's. `||` is used and not `??`, so that an empty title
  // falls through as well, in the end to the general word for a unit.
  const title = unitDisplayTitle(unit?.title || knownTitle) || ru.staffCards1.unitTitle;
  const repairLine = unit && unitRepairLine(unit);

  return (
    <AppScreen header={<SettingsHeader title={title} hint={unit ? unitMeta(unit) : undefined} />}>
      <View style={styles.actions}>
        {repairLine ? <AppText color={gold}>{repairLine}</AppText> : null}
        {logsRepairs && (
          <AddRepair
            unitId={id}
            title={title}
            onAdded={() => Promise.all([log.reload(), search.reload()])}
          />
        )}
        {unit && <UnitRepairButton unit={unit} onDone={search.reload} />}
        {unit && !unit.inRepair && logsRepairs && (
          <TextButton title={ru.noteDone222.openNotes} onPress={() => openUnitNotes(id, title)} />
        )}
      </View>
      <RepairHistory log={log} />
      {unit?.kind !== 'battery' && <UnitPartsBlock unitId={id} />}
      <SettingsActions />
    </AppScreen>
  );
}

const styles = StyleSheet.create({ actions: { marginTop: 14, gap: 10 } });
