/*
 * Turns the rider's assigned bike into rows of ready text for the specs sheet. The variant is
 * looked up first, and its line and battery capacity then choose the equipment, the size of the
 * extra battery and that battery's prices. A separate lookup finds the rent tariff.
 */
import type { Me } from '@tavo/contract/schemas/me';
import { extraAhLikeMain, findBikeVariant } from '@tavo/domain/bikes';
import { shortModelName } from '@tavo/domain/model-cards';
import { formatPrice } from '@tavo/domain/money';
import { EXTRA_BATTERY_PRICES, findBikeTariff, type RentTerm } from '@tavo/domain/tariffs';
import { BIKE_EQUIPMENT } from '@/features/catalog/picker/bike-equipment';
import { ru } from '@/i18n';

const texts = ru.home;

const priceRow = (label: string, kopecks: number) => ({ label, value: formatPrice(kopecks) });

const termRows = (prices: Readonly<Record<RentTerm, number>>) => [
  priceRow(texts.specWeek, prices.week),
  priceRow(texts.specTwoWeeks, prices.twoWeeks),
  priceRow(texts.specMonth, prices.month),
];

/** Null for a bike that the catalog doesn't know. */
export function bikeSpecs({ bikeId, battery }: Me) {
  const variant = findBikeVariant(bikeId);
  if (!variant) return null;
  // May find nothing even for a known bike; the tariff rows are then an empty list, which the
  // sheet takes as no section.
  const tariff = findBikeTariff(bikeId);
  // Both the key into the extra battery's prices and the number in its title, so the two speak of
  // the same battery.
  const extraAh = extraAhLikeMain(variant.line, variant.batteryAh);
  return {
    name: shortModelName(variant.name),
    sub: texts.specAssigned,
    equipment: BIKE_EQUIPMENT[variant.line],
    bike: [
      { label: texts.specModel, value: variant.name },
      { label: texts.specBattery, value: ru.battery8.ah(variant.batteryAh) },
      { label: texts.specExtraBattery, value: battery ? texts.specIssued : texts.specNotIssued },
    ],
    tariffs: tariff
      ? [...termRows(tariff.priceKopecks), priceRow(texts.specDeposit, tariff.depositKopecks)]
      : [],
    batteryTitle: texts.specBatteryTitle(extraAh),
    battery: termRows(EXTRA_BATTERY_PRICES[extraAh]),
  };
}
