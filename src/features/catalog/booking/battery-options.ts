import {
  type BatteryAh,
  DEFAULT_EXTRA_AH,
  extraCapacitiesFor,
  isBatteryAh,
} from '@tavo/domain/bikes';
import { formatPrice } from '@tavo/domain/money';
import { EXTRA_BATTERY_PRICES, findBikeTariff, type RentTerm } from '@tavo/domain/tariffs';
import { type PickerModel, termPrice } from '@/features/catalog/picker/picker-models';
import { ru } from '@/i18n';
import type { BookingDraft } from './booking-draft';

export interface BatteryOption {
  /** The capacity in ampere-hours, as text. */
  key: string;
  label: string;
  sub: string;
}

const option = (ah: number, sub: string): BatteryOption => ({
  key: String(ah),
  label: ru.battery8.ah(ah),
  sub,
});

/** Null where the line has one main battery only. */
export function mainBatteryOptions(
  { tariff, alt }: PickerModel,
  term: RentTerm,
): BatteryOption[] | null {
  if (!alt) return null;
  return [tariff, alt]
    .sort((a, b) => a.batteryAh - b.batteryAh)
    .map((row) => option(row.batteryAh, termPrice(row, term)));
}

export function ahOfKey(key: string): BatteryAh | null {
  const ah = Number(key);
  return isBatteryAh(ah) ? ah : null;
}

export function draftWithMainAh(
  draft: BookingDraft,
  { tariff, alt }: PickerModel,
  ah: number,
): BookingDraft {
  const variant = [tariff, alt].find((row) => row?.batteryAh === ah);
  return !variant || variant.id === draft.modelId ? draft : { ...draft, modelId: variant.id };
}

/** The extra battery that the rider would get: the chosen one, where the model takes it. */
export function draftExtraAh({ modelId, extraAh }: BookingDraft): BatteryAh | null {
  if (!findBikeTariff(modelId)) return null;
  const options = extraCapacitiesFor(modelId);
  return (
    options.find((ah) => ah === extraAh) ??
    options.find((ah) => ah === DEFAULT_EXTRA_AH) ??
    options[0] ??
    null
  );
}

/** Null where there is nothing to choose. */
export function extraBatteryOptions(
  modelId: string | null,
  term: RentTerm,
): BatteryOption[] | null {
  const capacities = findBikeTariff(modelId) ? extraCapacitiesFor(modelId) : [];
  if (capacities.length < 2) return null;
  return capacities.map((ah) => option(ah, extraPrice(ah, term)));
}

export function draftWithExtraAh(draft: BookingDraft, ah: BatteryAh): BookingDraft {
  return draft.extraAh === ah ? draft : { ...draft, extraAh: ah };
}

/** `plain` leaves the capacity out of the title: the rider chooses it below. */
export function extraBatterySwitch(ah: BatteryAh, term: RentTerm, plain: boolean) {
  const { extraTitle, extraTitlePlain, extraSub } = ru.picker10;
  return {
    title: plain ? extraTitlePlain : extraTitle(ah),
    sub: extraSub(extraPrice(ah, term), ru.orders.termFor[term]),
  };
}

const extraPrice = (ah: BatteryAh, term: RentTerm) => formatPrice(EXTRA_BATTERY_PRICES[ah][term]);
