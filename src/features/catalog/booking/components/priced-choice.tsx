import { useArePricesKnown } from '@/features/catalog/prices/prices';
import { Segmented, type SegmentedProps } from '@/ui/controls/segmented';

/** Options with their prices, once the park has told them. */
export function PricedChoice<K extends string>({ options, ...props }: SegmentedProps<K>) {
  const arePricesKnown = useArePricesKnown();
  const shown = arePricesKnown ? options : options.map(({ key, label }) => ({ key, label }));
  return <Segmented options={shown} {...props} />;
}
