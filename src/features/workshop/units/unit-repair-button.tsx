/*
 * Draws the repair button that fits a unit's state and the member's permissions, and carries out
 * its action. `repairAction` makes the choice: 'toggle' changes the state on the spot and reports
 * it in a toast, 'workshop' opens the unit's notes and 'intake' opens the intake screen. The
 * toggle ends in `onDone` if it succeeds, and the other two call `onNavigate`.
 */
import type { UnitItem } from '@tavo/contract/schemas/staff-metrics';
import type { StyleProp, ViewStyle } from 'react-native';
import { useAction } from '@/core/use-action';
import { usePermissions } from '@/features/staff/panel/panel';
import { PanelButton } from '@/ui/controls/buttons';
import { openScreen } from '@/ui/navigation/open-screen';
import { showToast } from '@/ui/sheets/toast-store';
import { openUnitNotes } from '../notes/open-unit-notes';
import { type RepairAction, repairAction } from './fleet-views';
import { setUnitRepairState } from './units-calls';

interface UnitRepairButtonProps {
  unit: Pick<UnitItem, 'id' | 'title' | 'inRepair'>;
  /** The unit was sent to repair on the spot. */
  onDone: () => unknown;
  /** Another screen is about to open. */
  onNavigate?: () => void;
  style?: StyleProp<ViewStyle>;
}

export function UnitRepairButton({ unit, onDone, onNavigate, style }: UnitRepairButtonProps) {
  const { id, title } = unit;
  const action = repairAction(unit, usePermissions());
  const { busy, run } = useAction();

  async function sendToRepair(doneText: string) {
    // This sends only `true`. For a unit already in repair the button opens the notes and doesn't
    // change the state itself.
    const result = await run(() => setUnitRepairState(id, true));
    if (!result) return;
    // A failure arrives here as a value with its own message. `onDone` is skipped, so the caller
    // doesn't refresh for a change that wasn't confirmed.
    if (!result.ok) return showToast(result.message, 'error');
    showToast(doneText);
    onDone();
  }

  function press(pressed: RepairAction) {
    if (pressed.kind === 'toggle') return void sendToRepair(pressed.doneText);
    // Comes before the new screen opens, so that a sheet holding this button can start closing
    // first; UnitSheet passes its `onClose` here.
    onNavigate?.();
    if (pressed.kind === 'workshop') openUnitNotes(id, title);
    else openScreen({ pathname: '/staff-intake/[id]', params: { id, title } });
  }

  if (!action) return null;
  return (
    <PanelButton title={action.title} busy={busy} onPress={() => press(action)} style={style} />
  );
}
