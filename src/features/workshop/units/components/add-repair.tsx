/*
 * Draws a button that opens a RepairSheet for one unit. Only the open flag is kept here; the sheet
 * does the rest and reports a saved repair through onAdded.
 */
import { useState } from 'react';
import { ru } from '@/i18n';
import { PrimaryButton } from '@/ui/controls/buttons';
import { RepairSheet } from './repair-sheet';

interface AddRepairProps {
  unitId: string;
  title: string;
  onAdded: () => unknown;
}

export function AddRepair({ unitId, title, onAdded }: AddRepairProps) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <PrimaryButton title={ru.staff.repairSave} onPress={() => setIsOpen(true)} />
      <RepairSheet
        visible={isOpen}
        unitId={unitId}
        unitTitle={title}
        placeholder={ru.staff.repairPlaceholder}
        onSaved={onAdded}
        onClose={() => setIsOpen(false)}
      />
    </>
  );
}
