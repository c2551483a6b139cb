/*
 * Works out what can be booked and refuses a choice that can't be. Nothing is stored: each call
 * counts the park's units and orders afresh, so a change to either shows at once. Bikes are
 * counted by model and batteries by series, in one table of stock keys.
 */
import type { AvailabilityResponse } from '@tavo/contract/schemas/orders';
import {
  BATTERY_SERIES,
  batteryStockKey,
  extraBatterySeries,
  type ModelAvailability,
  orderStockBlock,
} from '@tavo/domain/bike-stock';
import { findBikeVariant } from '@tavo/domain/bikes';
import { BIKE_MODEL_IDS } from '@tavo/domain/model-cards';
import { riderOrderActions } from '@tavo/domain/order-status';
import type { NewOrder } from '@tavo/domain/orders';
import { subtractWorkshop, workshopHeld } from '@tavo/domain/workshop-stock';
import type { BookedOrder } from '../areas/orders/booked-order';
import type { Park } from '../park';
import { Refusal } from '../server/refusal';
import { unitState } from './units';

type BikeChoice = Pick<NewOrder, 'modelId' | 'extraBattery' | 'extraAh'>;

/** What can be booked: the free units, less those in the workshop and those that open orders hold. */
export function stockOf(park: Park, orders: readonly BookedOrder[] = park.orders) {
  const units = park.units.map((unit) => ({
    inWorkshop: unit.workshop !== null,
    crmState: unitState(park, unit),
    stockKey: unit.stockKey,
  }));
  // Rented and withdrawn units drop out here, as do those without a stock key; units in the
  // workshop still count until they are subtracted below.
  const free = countOf(
    units.flatMap(({ crmState, stockKey }) => (crmState === 'free' && stockKey) || []),
  );
  const keys = [...BIKE_MODEL_IDS, ...BATTERY_SERIES.map(batteryStockKey)];
  // Each known key gets an entry, so a model with no free unit reads as a count of 0 and not as
  // unknown.
  const yard = Object.fromEntries(
    keys.map((key): [string, ModelAvailability] => [
      key,
      { kind: 'count', free: free.get(key) ?? 0 },
    ]),
  );
  // An order holds its stock for as long as the rider could still cancel it.
  const open = orders.filter(({ status }) => riderOrderActions(status).cancel);
  const booked = countOf(open.flatMap(stockKeys));
  // With 5 free units, 1 of them in the workshop and 2 booked, 2 remain.
  const stock = subtractWorkshop(subtractWorkshop(yard, workshopHeld(units)), booked);
  return { ...stock, ...park.showroom.stockLaidOver } satisfies AvailabilityResponse;
}

/** Refuses a bike, or an extra battery, that isn't there. An order's own counts as there for it. */
export function refuseSoldOut(park: Park, choice: BikeChoice, order?: BookedOrder) {
  // Compares by identity, so `order` must be the very object from `park.orders`; a copy would
  // count against itself.
  const others = park.orders.filter((one) => one !== order);
  const stock: AvailabilityResponse = stockOf(park, others);
  const block = orderStockBlock(choice, stock);
  if (!block) return;
  // A model missing from the table counts as unknown, which gets a different code from one that
  // has run out.
  const isUnknown = block === 'model' && (stock[choice.modelId]?.kind ?? 'unknown') === 'unknown';
  const field = block === 'model' ? 'modelId' : 'extraBattery';
  const code = isUnknown ? 'availability_unknown' : 'out_of_stock';
  throw new Refusal(400, 'invalid', { fields: [{ field, code }] });
}

function stockKeys({ modelId, extraBattery, extraAh }: BikeChoice): string[] {
  const line = findBikeVariant(modelId)?.line;
  // A battery is held only when the line is known and both battery fields are set; otherwise the
  // order holds just the bike.
  const series = line && extraBattery && extraAh ? extraBatterySeries(line, extraAh) : null;
  return series ? [modelId, batteryStockKey(series)] : [modelId];
}

function countOf(keys: readonly string[]): Map<string, number> {
  const counts = new Map<string, number>();
  for (const key of keys) counts.set(key, (counts.get(key) ?? 0) + 1);
  return counts;
}
