/*
 * Works out what to say about bike stock: the free count of a whole line, the count for U2 PRO,
 * and the label for a level. It also matches a unit title against the listed unit numbers and
 * finds when records point to the other U2 model.
 */
import {
  type StockMap,
  type ModelAvailability,
  COUNTED_LINE,
  UNKNOWN,
  U2_PRO_UNIT_NUMBERS,
  availabilityLevel,
} from '../bike-stock';
import { BIKE_VARIANTS } from '../bikes';
import { unitNumberOf } from '../unit-numbers';

export const U2_FAMILY = ['u2-45', 'u2-pro-45'];

export function countedLineAvailability(map: StockMap): ModelAvailability {
  const counts = BIKE_VARIANTS.filter((variant) => variant.line === COUNTED_LINE)
    .map((variant) => map[variant.id])
    .filter((stock) => stock?.kind === 'count');
  // No counted variant means the stock isn't known, which differs from a sum of 0 free bikes.
  if (counts.length === 0) return UNKNOWN;
  return { kind: 'count', free: counts.reduce((sum, stock) => sum + stock.free, 0) };
}

/** What the park tells about the U2 PRO stock; `soldOut` says what a missing count means. */
export function u2ProAvailability(
  stock: ModelAvailability,
  soldOut: boolean,
  numbers: readonly string[] = U2_PRO_UNIT_NUMBERS,
): ModelAvailability {
  // An empty unit list wins over any stock value: there are no such bikes to be free.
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
  // Compares the parsed series and number, not the text, so two spellings that parse alike match.
  return numbers.some((text) => {
    const listed = unitNumberOf(text);
    return listed?.series === unit.series && listed.num === unit.num;
  });
}

/** The other U2 model when all the given records agree on it, else null. */
export function alignedU2Model(modelId: string, ids: readonly (string | null)[]): string | null {
  if (!U2_FAMILY.includes(modelId)) return null;
  // Nulls and ids outside the family are ignored. For 'u2-45' with ['u2-pro-45', null] the result
  // is 'u2-pro-45'; if both models are named, it is null.
  const named = U2_FAMILY.filter((id) => ids.includes(id));
  const [only] = named;
  return named.length === 1 && only && only !== modelId ? only : null;
}

export function availabilityLabel(stock: ModelAvailability | null | undefined): string {
  // All the labels are built before one is picked, so the `few` text has to cope with a stock that
  // has no count.
  return {
    none: 'Сейчас все в аренде',
    few: `Осталось ${stock?.kind === 'count' ? stock.free : ''}`,
    many: 'В наличии',
    soon: 'Скоро в наличии',
    unknown: 'Наличие уточнит менеджер',
  }[availabilityLevel(stock)];
}
