/*
 * Turns a booking draft into an order, a price quote, or a hint about what is still to be done.
 * checkedOrder fills in the batteries and the pickup window and runs the domain's validation;
 * bookableOrder also demands stock and a window. draftHint goes through the same conditions in a
 * fixed order and returns the first text that applies.
 */
import type { AvailabilityResponse, OrderQuote } from '@tavo/contract/schemas/orders';
import { isCountedLine } from '@tavo/domain/bike-stock';
import { DEFAULT_EXTRA_AH, findBikeVariant, mainCapacities } from '@tavo/domain/bikes';
import { BIKE_MODEL_IDS, shortModelName } from '@tavo/domain/model-cards';
import { quoteOrder } from '@tavo/domain/order-quote';
import { type NewOrder, orderDateParts, validateOrderInput } from '@tavo/domain/orders';
import { isPickupDayOpen } from '@tavo/domain/pickup-slots';
import { findBikeTariff } from '@tavo/domain/tariffs';
import { slotForDay } from '@/features/catalog/orders/pickup-days';
import { ru } from '@/i18n';
import { draftExtraAh } from './battery-options';
import type { BookingDraft } from './booking-draft';
import { draftStockBlock } from './model-stock';

/** A booking that the domain's check has passed. */
export type CheckedOrder = NewOrder;

/** The draft as an order; a window that has passed is left out. */
export function checkedOrder(draft: BookingDraft, now: number): CheckedOrder | null {
  const { sentBeside: _known, ...wishes } = draft;
  const { modelId, startDate, pickupSlot, extraBattery } = wishes;
  if (modelId === null || startDate === null) return null;
  // The main capacity comes from the tariff, not from the draft. The extra one is null while the
  // switch is off, even if the draft remembers a choice.
  const input = {
    ...wishes,
    mainAh: findBikeTariff(modelId)?.batteryAh ?? null,
    extraAh: extraBattery ? draftExtraAh(draft) : null,
    pickupSlot: slotForDay(pickupSlot, startDate, now),
  };
  const check = validateOrderInput(input, now, BIKE_MODEL_IDS);
  return check.ok ? check.value : null;
}

/** Only what this gives may be sent. */
export function bookableOrder(
  draft: BookingDraft,
  now: number,
  availability: AvailabilityResponse = {},
): CheckedOrder | null {
  if (draftStockBlock(draft, availability)) return null;
  const order = checkedOrder(draft, now);
  // A passed window leaves the order valid with a null slot: enough for a quote, not for sending.
  return order?.pickupSlot ? order : null;
}

/** Null too while the price list holds a sum that no rider can be asked for. */
export function quoteOf(order: CheckedOrder | null, firstRentDiscount = false): OrderQuote | null {
  if (!order) return null;
  try {
    return quoteOrder(order, null, { firstRentDiscount });
  } catch {
    return null;
  }
}

/** What the rider has to do before the draft can be sent; null when it can. */
export function draftHint(
  draft: BookingDraft,
  now: number,
  availability: AvailabilityResponse,
): string | null {
  const { modelId, startDate } = draft;
  if (modelId === null) return ru.orders.hintModel;
  // Stock comes before the date, so a model that is out is reported even while no day is chosen.
  const block = draftStockBlock(draft, availability);
  if (block === 'extra') return ru.stock11.extraOut(draftExtraAh(draft) ?? DEFAULT_EXTRA_AH);
  if (block === 'model') return modelOutText(modelId);

  if (startDate === null) return ru.orders.hintDate;
  if (isWeekend(startDate)) return ru.picker5.dayOffHint;
  const order = checkedOrder(draft, now);
  // A past weekday fails the check and ends here. Today passes it, and the next lines tell a day
  // whose pickup is over from a window that has merely passed.
  if (!order) return ru.orders.hintStale;
  if (!isPickupDayOpen(startDate, now)) return ru.picker5.hintDayOver;
  return order.pickupSlot === null ? ru.picker5.hintSlot : null;
}

function modelOutText(modelId: string): string {
  if (isCountedLine(modelId)) return ru.picker10.u2ProClosed;
  const variant = findBikeVariant(modelId);
  if (!variant) return ru.stock11.modelOut(modelId);
  const name = shortModelName(variant.name);
  // Another capacity is suggested only where the line has more than one main battery.
  const hasChoice = mainCapacities(variant.line).length > 1;
  return hasChoice ? ru.stock11.mainOut(name, variant.batteryAh) : ru.stock11.modelOut(name);
}

function isWeekend(day: string): boolean {
  const parts = orderDateParts(day);
  // Weekdays count from Monday as 0, so 5 and 6 are the weekend. A day without parts is not a
  // weekend and is left to the validation.
  return parts !== null && parts.weekday >= 5;
}
