import { ru } from '@/i18n';
import { AppField, type AppFieldProps } from '@/ui/controls/field';

/** A number typed in any writing: with +7 or 8, brackets and dashes. */
export function PhoneField(props: AppFieldProps) {
  return (
    <AppField
      placeholder={ru.staffBatchRiders.blacklistPhonePlaceholder}
      keyboardType="phone-pad"
      maxLength={20}
      {...props}
    />
  );
}
