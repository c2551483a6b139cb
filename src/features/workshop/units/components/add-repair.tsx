import { useState } from 'react';
import { useAction } from '@/core/use-action';
import { addUnitRepair } from '@/features/staff/api/units-calls';
import { ru } from '@/i18n';
import { PrimaryButton } from '@/ui/controls/buttons';
import { AppField } from '@/ui/controls/field';
import { AppSheet } from '@/ui/sheets/sheet';
import { SheetForm } from '@/ui/sheets/sheet-form';
import { showToast } from '@/ui/sheets/toast-store';
import { canSaveRepair, REPAIR_TEXT_MAX } from '../repair-log';

interface AddRepairProps {
  unitId: string;
  title: string;
  onAdded: () => Promise<unknown>;
}

export function AddRepair({ unitId, title, onAdded }: AddRepairProps) {
  const [isOpen, setIsOpen] = useState(false);
  const [text, setText] = useState('');
  const saving = useAction();
  const close = () => setIsOpen(false);

  async function save() {
    await addUnitRepair(unitId, text.trim());
    setText('');
    close();
    showToast(ru.staff.repairSaved);
    await onAdded();
  }

  return (
    <>
      <PrimaryButton title={ru.staff.repairSave} onPress={() => setIsOpen(true)} />
      <AppSheet
        scroll
        visible={isOpen}
        locked={saving.busy}
        title={ru.staffCards1.repairTitle(title)}
        onClose={close}
      >
        <SheetForm
          saving={saving}
          saveTitle={ru.staffMore.repairSave}
          disabled={!canSaveRepair(text)}
          onSave={save}
          onCancel={close}
        >
          <AppField
            multiline
            value={text}
            onChangeText={setText}
            placeholder={ru.staff.repairPlaceholder}
            accessibilityLabel={ru.staffMore.repairWhat}
            maxLength={REPAIR_TEXT_MAX}
          />
        </SheetForm>
      </AppSheet>
    </>
  );
}
