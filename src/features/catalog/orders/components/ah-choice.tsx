/*
 * Offers battery capacities as a segmented control, or as a plain hint when there is no choice; an
 * empty list falls back to the current value.
 */
import { ru } from '@/i18n';
import { Segmented } from '@/ui/controls/segmented';
import { AppText } from '@/ui/display/text';

interface AhChoiceProps<Ah extends number> {
  options: readonly Ah[];
  value: Ah;
  onChange: (ah: Ah) => void;
}

/**
 * Segments are keyed by strings, so a picked key is looked up among the options to get the number
 * back in its narrow type.
 */
export function AhChoice<Ah extends number>({ options, value, onChange }: AhChoiceProps<Ah>) {
  if (options.length < 2) {
    return <AppText variant="hint">{ru.orderAh10.onlyAh(options[0] ?? value)}</AppText>;
  }
  return (
    <Segmented
      options={options.map((ah) => ({ key: String(ah), label: ru.orderAh10.ah(ah) }))}
      value={String(value)}
      onChange={(key) => onChange(options.find((ah) => String(ah) === key) ?? value)}
    />
  );
}
