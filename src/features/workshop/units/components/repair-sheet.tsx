/*
 * Provides the sheet with the form for adding a repair entry to a unit. The text lives in a draft,
 * and the form runs the save through the `saving` action, which also locks the sheet while it is
 * busy. The send itself goes through the send-once helper, which is handed on to the call. Saving
 * stays disabled until the text passes `canSaveRepair`.
 */
import { useSendOnce } from '@/core/send-once';
import { useAction } from '@/core/use-action';
import { useDraft } from '@/core/use-draft';
import { ru } from '@/i18n';
import { AppField } from '@/ui/controls/field';
import { AppSheet, type AppSheetProps } from '@/ui/sheets/sheet';
import { SheetForm } from '@/ui/sheets/sheet-form';
import { showToast } from '@/ui/sheets/toast-store';
import { canSaveRepair, REPAIR_TEXT_MAX } from '../repair-log';
import { addUnitRepair } from '../units-calls';

interface RepairSheetProps extends Pick<AppSheetProps, 'visible' | 'onClose' | 'onDismissed'> {
  unitId: string;
  unitTitle: string;
  placeholder: string;
  onSaved: () => unknown;
}

/** One more entry in a unit's repair log. The text outlives the sheet and the unit until it is saved. */
export function RepairSheet(props: RepairSheetProps) {
  // What stays in `sheet` is the visibility and the two closing callbacks, passed to AppSheet as
  // they are.
  const { unitId, unitTitle, placeholder, onSaved, ...sheet } = props;
  const [text, setText, clear] = useDraft('');
  const saving = useAction();
  const once = useSendOnce();

  async function save() {
    // If this rejects, the steps below are skipped: the draft isn't cleared and the sheet isn't
    // told to close.
    await addUnitRepair(once, unitId, text);
    // `text` is the value from the render that started the save, so the draft is cleared with the
    // same text that was sent.
    clear(text);
    sheet.onClose();
    showToast(ru.staff.repairSaved);
    // The result isn't awaited, so a slow reload in the caller doesn't keep the save busy.
    onSaved();
  }

  return (
    <AppSheet
      {...sheet}
      scroll
      locked={saving.busy}
      title={ru.staffCards1.repairTitle(unitTitle || ru.staffCards1.unitTitle)}
    >
      <SheetForm
        saving={saving}
        saveTitle={ru.staffMore.repairSave}
        disabled={!canSaveRepair(text)}
        onSave={save}
        onCancel={sheet.onClose}
      >
        <AppField
          multiline
          value={text}
          onChangeText={setText}
          placeholder={placeholder}
          accessibilityLabel={ru.staffMore.repairWhat}
          maxLength={REPAIR_TEXT_MAX}
        />
      </SheetForm>
    </AppSheet>
  );
}
