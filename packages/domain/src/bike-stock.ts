/*
 * Decides from the stock whether a bike order must stop, and sorts a stock into levels for
 * display. orderStockBlock finds the variant in the catalogue, looks up its stock by id and then,
 * if needed, that of the extra battery under a `battery:` key of the same map. Missing entries
 * count as unknown. Unknown stock lets an order through, except for the counted line, which needs
 * a known free bike.
 */
import { type BatteryAh, extraCapacities, findBikeVariant, isBatteryAh } from './bikes';

/**
 * The type does not keep `free` whole or non-negative, which is why availabilityLevel checks it.
 */
export type ModelAvailability =
  { kind: 'unknown' } | { kind: 'count'; free: number } | { kind: 'soon' };

/**
 * Holds two sorts of keys side by side: variant ids such as `u5-45` and battery keys such as
 * `battery:45`.
 */
export type StockMap = Readonly<Partial<Record<string, ModelAvailability>>>;

export const BATTERY_SERIES = ['30', '45', '45-u3pro'] as const;
type BatterySeries = (typeof BATTERY_SERIES)[number];

/** The line whose bikes are counted one by one: it is booked only while some are known free. */
export const COUNTED_LINE = 'u2-pro';
export const U2_PRO_UNIT_NUMBERS: readonly string[] = ['аа031', 'аа032', 'аа033', 'аа034', 'аа035'];

export const UNKNOWN: ModelAvailability = { kind: 'unknown' };

/**
 * Null means that the line takes no such extra battery. All lines share the 30 Ah stock, but 45 Ah
 * is kept apart for `u3-pro`: it gives `45-u3pro`, where `u5` gives `45`.
 */
export function extraBatterySeries(line: string, ah: number): BatterySeries | null {
  if (!extraCapacities(line).some((option) => option === ah)) return null;
  if (ah === 30) return '30';
  return line === 'u3-pro' ? '45-u3pro' : '45';
}

export function batteryStockKey(series: BatterySeries): string {
  return `battery:${series}`;
}

export function isCountedLine(modelId: unknown): boolean {
  return findBikeVariant(modelId)?.line === COUNTED_LINE;
}

/**
 * Anything but a known positive count closes the counted line, unknown stock included; other lines
 * are never closed by this.
 */
export function countedLineClosed(modelId: unknown, stock: ModelAvailability): boolean {
  return isCountedLine(modelId) && !(stock.kind === 'count' && stock.free > 0);
}

interface StockChoice {
  modelId: string;
  extraBattery: boolean;
  extraAh?: BatteryAh | null;
}

/** What stops an order now: the model, its extra battery, or nothing. */
export function orderStockBlock(choice: StockChoice, map: StockMap): 'model' | 'extra' | null {
  const variant = findBikeVariant(choice.modelId);
  // A model outside the catalogue has no stock to judge, so it stops nothing here.
  if (!variant) return null;
  const stock = map[variant.id] ?? UNKNOWN;
  // The bike is judged before the battery, so `model` wins when both are sold out.
  if (stock.kind === 'soon' || isSoldOut(stock) || countedLineClosed(variant.id, stock)) {
    return 'model';
  }
  // Without a valid capacity there is no series to look up, and the flag alone blocks nothing.
  if (!choice.extraBattery || !isBatteryAh(choice.extraAh)) return null;
  const series = extraBatterySeries(variant.line, choice.extraAh);
  return series && isSoldOut(map[batteryStockKey(series)]) ? 'extra' : null;
}

/**
 * Needs a known count of exactly 0; a missing entry is not sold out.
 */
function isSoldOut(stock: ModelAvailability | undefined): boolean {
  return stock?.kind === 'count' && stock.free === 0;
}

export type AvailabilityLevel = 'soon' | 'none' | 'few' | 'many' | 'unknown';

/**
 * Odd counts must leave as `unknown` before the last comparison, where -1 or 1.5 would pass for
 * `few`.
 */
export function availabilityLevel(stock: ModelAvailability | null | undefined): AvailabilityLevel {
  if (stock?.kind === 'soon') return 'soon';
  if (stock?.kind !== 'count' || !Number.isInteger(stock.free) || stock.free < 0) return 'unknown';
  if (stock.free === 0) return 'none';
  return stock.free <= 2 ? 'few' : 'many';
}
