import {
  BIKE_VARIANTS,
  type BatteryAh,
  extraCapacities,
  findBikeVariant,
  isBatteryAh,
} from './bikes';
import { unitNumberOf } from './unit-numbers';

export type ModelAvailability =
  { kind: 'unknown' } | { kind: 'count'; free: number } | { kind: 'soon' };

export type StockMap = Readonly<Partial<Record<string, ModelAvailability>>>;

export const BATTERY_SERIES = ['30', '45', '45-u3pro'] as const;
type BatterySeries = (typeof BATTERY_SERIES)[number];

/** The line whose bikes are counted one by one: it is booked only while some are known free. */
export const COUNTED_LINE = 'u2-pro';
export const U2_PRO_UNIT_NUMBERS: readonly string[] = ['аа031', 'аа032', 'аа033', 'аа034', 'аа035'];

const U2_FAMILY = ['u2-45', 'u2-pro-45'];
const UNKNOWN: ModelAvailability = { kind: 'unknown' };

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

export function countedLineClosed(modelId: unknown, stock: ModelAvailability): boolean {
  return isCountedLine(modelId) && !(stock.kind === 'count' && stock.free > 0);
}

export function countedLineAvailability(map: StockMap): ModelAvailability {
  const counts = BIKE_VARIANTS.filter((variant) => variant.line === COUNTED_LINE)
    .map((variant) => map[variant.id])
    .filter((stock) => stock?.kind === 'count');
  if (counts.length === 0) return UNKNOWN;
  return { kind: 'count', free: counts.reduce((sum, stock) => sum + stock.free, 0) };
}

/** What the park tells about the U2 PRO stock; `soldOut` says what a missing count means. */
export function u2ProAvailability(
  stock: ModelAvailability,
  soldOut: boolean,
  numbers: readonly string[] = U2_PRO_UNIT_NUMBERS,
): ModelAvailability {
  if (numbers.length === 0) return { kind: 'count', free: 0 };
  if (stock.kind === 'count') return stock;
  return soldOut ? { kind: 'count', free: 0 } : UNKNOWN;
}

export function isU2ProUnit(
  title: string,
  numbers: readonly string[] = U2_PRO_UNIT_NUMBERS,
): boolean {
  const unit = unitNumberOf(title);
  if (!unit) return false;
  return numbers.some((text) => {
    const listed = unitNumberOf(text);
    return listed?.series === unit.series && listed.num === unit.num;
  });
}

/** The other U2 model when all the given records agree on it, else null. */
export function alignedU2Model(modelId: string, ids: readonly (string | null)[]): string | null {
  if (!U2_FAMILY.includes(modelId)) return null;
  const named = U2_FAMILY.filter((id) => ids.includes(id));
  const [only] = named;
  return named.length === 1 && only && only !== modelId ? only : null;
}

interface StockChoice {
  modelId: string;
  extraBattery: boolean;
  extraAh?: BatteryAh | null;
}

/** What stops an order now: the model, its extra battery, or nothing. */
export function orderStockBlock(choice: StockChoice, map: StockMap): 'model' | 'extra' | null {
  const variant = findBikeVariant(choice.modelId);
  if (!variant) return null;
  const stock = map[variant.id] ?? UNKNOWN;
  if (stock.kind === 'soon' || isSoldOut(stock) || countedLineClosed(variant.id, stock)) {
    return 'model';
  }
  if (!choice.extraBattery || !isBatteryAh(choice.extraAh)) return null;
  const series = extraBatterySeries(variant.line, choice.extraAh);
  return series && isSoldOut(map[batteryStockKey(series)]) ? 'extra' : null;
}

function isSoldOut(stock: ModelAvailability | undefined): boolean {
  return stock?.kind === 'count' && stock.free === 0;
}

export type AvailabilityLevel = 'soon' | 'none' | 'few' | 'many' | 'unknown';

export function availabilityLevel(stock: ModelAvailability | null | undefined): AvailabilityLevel {
  if (stock?.kind === 'soon') return 'soon';
  if (stock?.kind !== 'count' || !Number.isInteger(stock.free) || stock.free < 0) return 'unknown';
  if (stock.free === 0) return 'none';
  return stock.free <= 2 ? 'few' : 'many';
}

export function availabilityLabel(stock: ModelAvailability | null | undefined): string {
  return {
    none: 'Сейчас все в аренде',
    few: `Осталось ${stock?.kind === 'count' ? stock.free : ''}`,
    many: 'В наличии',
    soon: 'Скоро в наличии',
    unknown: 'Наличие уточнит менеджер',
  }[availabilityLevel(stock)];
}
