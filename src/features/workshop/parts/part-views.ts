/*
 * Turns parts, their placements and their moves into rows and texts for the screens. The search
 * and the model filter both work on items already in memory. A value that is absent becomes a
 * fallback text, a null or a dropped fact, depending on the row.
 */
import type { Part, PartMove, PartPlacement } from '@tavo/contract/schemas/parts';
import { groupDigits } from '@tavo/domain/money';
import { nskDateTimeText } from '@tavo/domain/park-time';
import { joinFacts } from '@tavo/domain/text';
import { unitDisplayTitle } from '@tavo/domain/unit-numbers';
import { ru } from '@/i18n';
import { fitsModel, inCatalogOrder, partModelLabel } from './part-models';

const texts = ru.parts224;

export const ALL_MODELS = 'all';

/**
 * Lowercasing first turns Ё into ё, so the one replacement covers both.
 */
const folded = (text: string) => text.toLowerCase().replaceAll('ё', 'е').trim();

/**
 * A blank query folds to an empty string, which every text contains, so it filters nothing out.
 */
const hasText = (text: string, query: string) => folded(text).includes(folded(query));

const labelsOf = (models: readonly string[]) => models.map(partModelLabel).join(', ');

/**
 * A part that names no models stays under each model filter, as fitsModel accepts it.
 */
function partMatches(part: Part, query: string, model: string): boolean {
  const isFound = hasText(part.name, query) || (part.sku !== null && hasText(part.sku, query));
  return isFound && (model === ALL_MODELS || fitsModel(part, model));
}

export type PartRow = ReturnType<typeof partRows>[number];

export function partRows(items: readonly Part[], query: string, model: string) {
  return items
    .filter((part) => partMatches(part, query, model))
    .map(({ id, name, sku, models, minQty, qty, low }) => ({
      id,
      name,
      meta: joinFacts(
        sku !== null && texts.skuLine(sku),
        labelsOf(models),
        minQty !== null && texts.minLine(minQty),
      ),
      qtyText: texts.qty(qty),
      low,
    }));
}

/** One for each model that some part names; none at all when no part does. */
export function partModelFilters(items: readonly Part[]) {
  // The alphabetical sort settles the ids that the catalog doesn't know: the sort in
  // inCatalogOrder keeps equal places in their order.
  const named = inCatalogOrder([...new Set(items.flatMap(({ models }) => models))].sort());
  if (named.length === 0) return [];
  return [
    { key: ALL_MODELS, label: texts.allModels },
    ...named.map((key) => ({ key, label: partModelLabel(key) })),
  ];
}

/**
 * Lossy: 12345 becomes 123 and 12350 becomes 124. The form and partPatch share it, so they round
 * alike.
 */
export const wholeRoubles = (kopecks: number) => Math.round(kopecks / 100);

const partPriceText = (kopecks: number) =>
  `${groupDigits(wholeRoubles(kopecks)).replace(/\s/g, ' ')} ₽`;

export function partInfoRows({ qty, sku, models, minQty, priceKopecks }: Part) {
  // No models give an empty string, not null, hence || for that row and ?? for the SKU.
  const rows = [
    { label: texts.rowQty, value: texts.qty(qty), strong: true },
    { label: texts.rowSku, value: sku ?? texts.none },
    { label: texts.rowModels, value: labelsOf(models) || texts.anyModel },
    { label: texts.rowMin, value: minQty === null ? texts.none : texts.qty(minQty) },
  ];
  // Absent for those who may not see money; null when nobody has entered it.
  if (priceKopecks === undefined) return rows;
  return [
    ...rows,
    {
      label: texts.rowPrice,
      value: priceKopecks === null ? texts.none : partPriceText(priceKopecks),
    },
  ];
}

/**
 * Without a title the raw id stands in.
 */
const unitName = (unitId: string, title: string | null) =>
  title === null ? unitId : unitDisplayTitle(title);

export const placementText = ({ unitId, unitTitle, qty }: PartPlacement) =>
  joinFacts(unitName(unitId, unitTitle), texts.onBike(qty));

/**
 * A kind or a role without a text of its own shows as its raw code.
 */
export function partMoveRows(moves: readonly PartMove[]) {
  return moves.map(({ id, kind, qty, unitId, unitTitle, reason, at, byTitle }) => ({
    id,
    title: joinFacts(texts.kind[kind] ?? kind, texts.qty(qty)),
    unit: unitId === null ? null : unitName(unitId, unitTitle),
    reason: reason === null ? null : texts.reasonLine(reason),
    meta: texts.moveMeta(nskDateTimeText(at), ru.roles[byTitle] ?? byTitle),
  }));
}
