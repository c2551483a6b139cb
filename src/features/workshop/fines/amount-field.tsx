/*
 * Presets AppField for amounts: number pad, nine characters at most; props are spread last and
 * override these.
 */
import { ru } from '@/i18n';
import { AppField, type AppFieldProps } from '@/ui/controls/field';

/** Whole roubles of a fine. */
export function AmountField(props: AppFieldProps) {
  return (
    <AppField
      placeholder={ru.staffBatchWorkshop.pointAmount}
      keyboardType="number-pad"
      maxLength={9}
      {...props}
    />
  );
}
