import type { UnitItem } from '@tavo/contract/schemas/staff-metrics';
import { type RefObject, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SCREEN_EVENTS } from '@/core/live/events';
import { useLiveTick } from '@/core/live/ticks';
import { type Action, useAction } from '@/core/use-action';
import { useLoadOf } from '@/core/use-load';
import { addUnitRepair, fetchRepairs } from '@/features/staff/api/units-calls';
import { unitMeta } from '@/features/staff/fleet/unit-meta';
import { ru } from '@/i18n';
import { GhostButton, PanelButton, PrimaryButton, SheetButton } from '@/ui/controls/buttons';
import { AppField } from '@/ui/controls/field';
import { AppText } from '@/ui/display/text';
import { AppSheet, SheetActions } from '@/ui/sheets/sheet';
import { showToast } from '@/ui/sheets/toast-store';
import { useTheme } from '@/ui/theme/theme';
import { unitRepairLine } from '../fleet-views';
import { canSaveRepair, REPAIR_TEXT_MAX } from '../repair-log';
import { UnitRepairButton } from '../unit-repair-button';
import { RepairHistory } from './repair-history';

interface UnitSheetProps {
  unit: UnitItem | null;
  onClose: () => void;
  onChanged: () => unknown;
}

/** The two sheets are never up together: one opens when the other is gone. */
type Turn = 'unit' | 'toForm' | 'form' | 'toUnit';

export function UnitSheet({ unit, onClose, onChanged }: UnitSheetProps) {
  const [turn, setTurn] = useState<Turn>('unit');
  // Outlives the form and the unit; only a save clears it.
  const typed = useRef('');
  const saving = useAction();
  // A sheet still shows its unit while it slides out.
  const [shown, setShown] = useState(unit);
  if (unit && unit !== shown) setShown(unit);
  if (!shown) return null;

  const closeForm = () => setTurn('toUnit');

  async function save(unitId: string) {
    if (!(await saving.run(() => addUnitRepair(unitId, typed.current)))) return;
    typed.current = '';
    closeForm();
    showToast(ru.staff.repairSaved);
    onChanged();
  }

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
      <AppSheet
        scroll
        visible={turn === 'form'}
        locked={saving.busy}
        title={ru.staffCards1.repairTitle(shown.title || ru.staffCards1.unitTitle)}
        onClose={closeForm}
        onDismissed={() => setTurn((now) => (now === 'toUnit' ? 'unit' : now))}
      >
        <RepairForm
          typed={typed}
          saving={saving}
          onSave={() => void save(shown.id)}
          onCancel={closeForm}
        />
      </AppSheet>
    </>
  );
}

function UnitState({ unit }: { unit: UnitItem }) {
  const { gold } = useTheme();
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
  const log = useLoadOf(unitId, () => fetchRepairs(unitId), useLiveTick(...SCREEN_EVENTS.unit));
  return <RepairHistory log={log} />;
}

interface RepairFormProps {
  typed: RefObject<string>;
  saving: Action;
  onSave: () => void;
  onCancel: () => void;
}

function RepairForm({ typed, saving: { busy, error }, onSave, onCancel }: RepairFormProps) {
  const [text, setText] = useState(typed.current);
  const { repairWhat, repairSave, cancel } = ru.staffMore;

  function type(next: string) {
    typed.current = next;
    setText(next);
  }

  return (
    <View style={styles.form}>
      <AppField
        multiline
        value={text}
        onChangeText={type}
        placeholder={repairWhat}
        accessibilityLabel={repairWhat}
        maxLength={REPAIR_TEXT_MAX}
        error={error ?? undefined}
      />
      <SheetActions>
        <GhostButton title={cancel} disabled={busy} onPress={onCancel} style={styles.share} />
        <PrimaryButton
          title={repairSave}
          busy={busy}
          disabled={!canSaveRepair(text)}
          onPress={onSave}
          style={styles.share}
        />
      </SheetActions>
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: { marginTop: 14, gap: 10 },
  form: { gap: 18 },
  share: { flex: 1 },
});
