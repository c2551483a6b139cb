/*
 * Shows a unit in a sheet with its state, repair buttons and repair log, and swaps to a second
 * sheet for adding a repair. The swap is a cycle in the `turn` state: the button moves 'unit' to
 * 'toForm', which hides the first sheet, and its dismissal moves on to 'form'. Closing the form
 * sets 'toUnit', and its dismissal brings back 'unit'. The first sheet also needs a non-null
 * `unit` from the caller to be visible.
 */
import type { UnitItem } from '@tavo/contract/schemas/staff-metrics';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SCREEN_EVENTS } from '@/core/live/events';
import { useLiveTick } from '@/core/live/ticks';
import { useLoadOf } from '@/core/use-load';
import { ru } from '@/i18n';
import { PanelButton, SheetButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { AppSheet } from '@/ui/sheets/sheet';
import { useLastShown } from '@/ui/sheets/use-last-shown';
import { useTheme } from '@/ui/theme/theme';
import { unitRepairLine } from '../fleet-views';
import { unitMeta } from '../unit-meta';
import { UnitRepairButton } from '../unit-repair-button';
import { fetchRepairs } from '../units-calls';
import { RepairHistory } from './repair-history';
import { RepairSheet } from './repair-sheet';

interface UnitSheetProps {
  unit: UnitItem | null;
  onClose: () => void;
  /**
   * Called after a repair entry is saved and after the unit is sent to repair, so that the caller
   * can refresh its own data.
   */
  onChanged: () => unknown;
}

/** The two sheets are never up together: one opens when the other is gone. */
type Turn = 'unit' | 'toForm' | 'form' | 'toUnit';

export function UnitSheet({ unit, onClose, onChanged }: UnitSheetProps) {
  // A dismissal moves the turn on only in the middle of a swap. When the unit sheet is closed for
  // good the turn is still 'unit', the updater returns it unchanged and the form stays hidden.
  const [turn, setTurn] = useState<Turn>('unit');
  // Visibility follows `unit` but the content comes from `shown`, so the sheet still has something
  // to draw while it closes after `unit` has become null.
  const shown = useLastShown(unit);
  if (!shown) return null;

  return (
    <>
      <AppSheet
        scroll
        visible={unit !== null && turn === 'unit'}
        title={shown.title}
        onClose={onClose}
        onDismissed={() => setTurn((now) => (now === 'toForm' ? 'form' : now))}
        footer={<SheetButton title={ru.common.close} onPress={onClose} />}
      >
        <UnitState unit={shown} />
        <View style={styles.buttons}>
          <PanelButton title={ru.staff.repairSave} onPress={() => setTurn('toForm')} />
          <UnitRepairButton unit={shown} onDone={onChanged} onNavigate={onClose} />
        </View>
        <RepairLog unitId={shown.id} />
      </AppSheet>
      <RepairSheet
        visible={turn === 'form'}
        unitId={shown.id}
        unitTitle={shown.title}
        placeholder={ru.staffMore.repairWhat}
        onSaved={onChanged}
        onClose={() => setTurn('toUnit')}
        onDismissed={() => setTurn((now) => (now === 'toUnit' ? 'unit' : now))}
      />
    </>
  );
}

function UnitState({ unit }: { unit: UnitItem }) {
  const { gold } = useTheme();
  // Null for a unit that isn't in repair, which leaves the gold line out.
  const repairLine = unitRepairLine(unit);
  return (
    <>
      <AppText variant="hint">{unitMeta(unit)}</AppText>
      {repairLine && <AppText color={gold}>{repairLine}</AppText>}
    </>
  );
}

/** Loads each time its sheet comes up, so also after the form. */
function RepairLog({ unitId }: { unitId: string }) {
  // The unit's id is the key of the load, and the live events of the unit screen refresh it while
  // the sheet is up.
  const log = useLoadOf(unitId, () => fetchRepairs(unitId), useLiveTick(...SCREEN_EVENTS.unit));
  return <RepairHistory log={log} />;
}

const styles = StyleSheet.create({ buttons: { marginTop: 14, gap: 10 } });
