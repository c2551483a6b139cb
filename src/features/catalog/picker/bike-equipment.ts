import type { BikeLine } from '@tavo/domain/bikes';
import { ru } from '@/i18n';

export const BIKE_EQUIPMENT: Readonly<Record<BikeLine, readonly string[]>> =
  ru.bikeEquipment.byLine;

/** Of any model that names its line. */
export function pickerEquipment(model: { line: BikeLine } | null): readonly string[] {
  return model ? BIKE_EQUIPMENT[model.line] : [];
}
