/*
 * Applies a partial change to a stored order and returns either the complete new values or the
 * first field that is wrong. applyRiderOrderPatch checks the shape of the patch, then hands the
 * bike and term to applyOrderConfig and the day and slot to movedPickup, and finally compares the
 * result with the stored order. Nothing is written to the order passed in, so the caller has to
 * store the value.
 */
import {
  type BatteryAh,
  extraAhLikeMain,
  extraCapacities,
  isBatteryAh,
  type MainBatteryAh,
} from './bikes';
import { isOrderStartDay, isPlainRecord, orderBatteries } from './orders';
import { isPickupSlotId, isPickupSlotOpen } from './pickup-slots';
import { findBikeTariff, isRentTerm, type RentTerm, variantFor } from './tariffs';

const CONFIG_FIELDS = ['modelId', 'term', 'extraBattery', 'mainAh', 'extraAh'] as const;
const PATCH_FIELDS = ['startDate', 'pickupSlot', ...CONFIG_FIELDS] as const;
type ConfigField = (typeof CONFIG_FIELDS)[number];
type PatchField = (typeof PATCH_FIELDS)[number];

interface StoredConfig {
  modelId: string;
  term: RentTerm;
  extraBattery: boolean;
  mainAh?: number | null;
  extraAh?: number | null;
}
type StoredOrder = StoredConfig & { startDate: string; pickupSlot?: string | null };

interface OrderConfig {
  modelId: string;
  term: RentTerm;
  extraBattery: boolean;
  mainAh: MainBatteryAh;
  extraAh: BatteryAh | null;
}
/**
 * On refusal the field is a plain string, as it may be 'body' or any foreign key found in the
 * patch.
 */
export type OrderPatchResult =
  | {
      ok: true;
      value: OrderConfig & { startDate: string; pickupSlot: string | null };
      changed: boolean;
      configChanged: boolean;
    }
  | { ok: false; field: string; code: 'invalid' | 'required' | 'not_allowed' };

/** A change of the main battery alone moves the order to the sibling variant of its line. */
export function applyOrderConfig(
  order: StoredConfig,
  change: Partial<Record<ConfigField, unknown>>,
  allowedModelIds: readonly string[],
): { ok: true; value: OrderConfig } | { ok: false; field: ConfigField; code: 'invalid' } {
  const invalid = (field: ConfigField) => ({ ok: false, field, code: 'invalid' }) as const;
  // Tells a field given as null from one left out, which ?? can't do. Without it a null mainAh or
  // extraAh would pass as no change.
  const has = (field: ConfigField) => Object.hasOwn(change, field);

  let tariff = findBikeTariff(change.modelId ?? order.modelId);
  // Also covers the stored model, so an order whose model is no longer allowed can't change its
  // term unless it moves to another model.
  if (!tariff || !allowedModelIds.includes(tariff.id)) return invalid('modelId');
  if (has('mainAh')) {
    const sibling = variantFor(tariff.line, change.mainAh);
    if (!sibling || !allowedModelIds.includes(sibling.id)) return invalid('mainAh');
    // When both are given they must agree: u3-pro-30 together with 45 is refused instead of one
    // field quietly winning.
    if (has('modelId') && sibling.batteryAh !== tariff.batteryAh) return invalid('mainAh');
    tariff = sibling;
  }

  const term = change.term ?? order.term;
  if (!isRentTerm(term)) return invalid('term');
  const extraBattery = change.extraBattery ?? order.extraBattery;
  if (typeof extraBattery !== 'boolean') return invalid('extraBattery');

  const options = extraCapacities(tariff.line);
  const isOption = (ah: unknown): ah is BatteryAh => isBatteryAh(ah) && options.includes(ah);
  // A capacity is accepted only along with an extra battery, whether that is stored or being
  // added, and only if the line offers it.
  if (has('extraAh') && !(extraBattery && isOption(change.extraAh))) return invalid('extraAh');
  const wanted = change.extraAh ?? order.extraAh;
  // A stored capacity may not exist in the new line. Moving from u3-pro-30 to u9-52 with a stored
  // 30 gives 45, picked to go with the main battery.
  const extraAh = isOption(wanted) ? wanted : extraAhLikeMain(tariff.line, tariff.batteryAh);

  return {
    ok: true,
    value: {
      modelId: tariff.id,
      term,
      extraBattery,
      mainAh: tariff.batteryAh,
      extraAh: extraBattery ? extraAh : null,
    },
  };
}

/** A rider's change of an open order: its day and slot, its bike, or both. */
export function applyRiderOrderPatch(
  order: StoredOrder,
  patch: unknown,
  now: number,
  allowedModelIds: readonly string[],
): OrderPatchResult {
  // A broken moment is the caller's mistake, not the rider's, so it throws instead of returning a
  // refusal.
  if (!Number.isFinite(now)) throw new RangeError('applyRiderOrderPatch: now — не момент времени');
  if (!isPlainRecord(patch)) return { ok: false, field: 'body', code: 'invalid' };
  const fields = Object.keys(patch);
  // Runs before any value is checked, so no field outside the list gets further.
  const foreign = fields.find((field) => !PATCH_FIELDS.includes(field as PatchField));
  if (foreign !== undefined) return { ok: false, field: foreign, code: 'not_allowed' };
  if (fields.length === 0) return { ok: false, field: 'body', code: 'required' };

  const config = applyOrderConfig(order, patch, allowedModelIds);
  if (!config.ok) return config;
  const pickup = movedPickup(order, patch, now);
  if (!pickup.ok) return pickup;

  // Both halves are complete, with stored values filled in, so they can be compared field by
  // field. The main battery needs no comparison of its own, since it comes from the tariff row of
  // modelId.
  const value = { ...config.value, ...pickup.value };
  const configChanged =
    value.modelId !== order.modelId ||
    value.term !== order.term ||
    value.extraBattery !== order.extraBattery ||
    value.extraAh !== orderBatteries(order).extra;
  const changed =
    configChanged ||
    value.startDate !== order.startDate ||
    value.pickupSlot !== (order.pickupSlot ?? null);
  return { ok: true, value, changed, configChanged };
}

interface Pickup {
  startDate: string;
  pickupSlot: string | null;
}

/**
 * Works out the day and slot after the patch. They are checked as a pair, because whether a slot
 * is open depends on the day.
 */
function movedPickup(
  order: StoredOrder,
  patch: Record<string, unknown>,
  now: number,
): { ok: true; value: Pickup } | { ok: false; field: keyof Pickup; code: 'invalid' } {
  const stored: Pickup = { startDate: order.startDate, pickupSlot: order.pickupSlot ?? null };
  const movesDay = Object.hasOwn(patch, 'startDate');
  const movesSlot = Object.hasOwn(patch, 'pickupSlot');
  // An untouched pickup is not checked again; otherwise an order whose start day has passed could
  // not change even its term.
  if (!movesDay && !movesSlot) return { ok: true, value: stored };

  const startDate = movesDay ? patch.startDate : stored.startDate;
  if (!isOrderStartDay(startDate, now)) return { ok: false, field: 'startDate', code: 'invalid' };
  const pickupSlot = movesSlot ? patch.pickupSlot : stored.pickupSlot;
  // An order stored without a slot may move its day and stay without one, but a null sent in the
  // patch falls through to the refusal below.
  if (pickupSlot === null && !movesSlot) return { ok: true, value: { startDate, pickupSlot } };
  // The stored slot is tested against the new day too: moving to today at 12:30 with the slot from
  // 9 to 12 blames pickupSlot, though only the day was sent.
  if (!isPickupSlotId(pickupSlot) || !isPickupSlotOpen(startDate, pickupSlot, now)) {
    return { ok: false, field: 'pickupSlot', code: 'invalid' };
  }
  return { ok: true, value: { startDate, pickupSlot } };
}
