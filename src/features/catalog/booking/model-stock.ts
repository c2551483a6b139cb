/*
 * Turns the park's stock into the badge of a model and into the reason why a draft can't be
 * ordered. For a badge, `modelAvailability` merges the variants and `availabilityBadge` gives the
 * result a text and a tone. `draftStockBlock` doesn't merge: it asks about the one variant in the
 * draft.
 */
import type { AvailabilityResponse, ModelAvailability } from '@tavo/contract/schemas/orders';
import { availabilityLevel, orderStockBlock } from '@tavo/domain/bike-stock';
import type { PickerModel } from '@/features/catalog/picker/picker-models';
import { ru } from '@/i18n';
import { draftExtraAh } from './battery-options';
import type { BookingDraft } from './booking-draft';

export interface StockBadge {
  text: string;
  tone: 'in' | 'out' | 'soon';
}

/** The stock of a line: of both its variants where it has two. */
export function modelAvailability(
  { id, alt }: PickerModel,
  availability: AvailabilityResponse,
): ModelAvailability {
  // An id missing from the answer counts as unknown, which ends in no badge and not in «out of
  // stock».
  const own = availability[id] ?? { kind: 'unknown' };
  if (!alt) return own;
  const other = availability[alt.id] ?? { kind: 'unknown' };
  // A count wins over the other kinds, and two counts add up: 0 and 1 make 1 free. If neither is a
  // count, the alternate's stock is returned.
  if (own.kind !== 'count') return other;
  return other.kind === 'count' ? { kind: 'count', free: own.free + other.free } : own;
}

/**
 * Null means that no badge is to be shown.
 */
export function availabilityBadge(stock: ModelAvailability): StockBadge | null {
  switch (availabilityLevel(stock)) {
    case 'unknown':
      return null;
    case 'soon':
      return { text: ru.picker5.soon, tone: 'soon' };
    case 'none':
      return { text: ru.picker5.outOfStock, tone: 'out' };
    default:
      return { text: ru.picker5.inStock, tone: 'in' };
  }
}

/** What the park can't give: the bike, the extra battery, or nothing. */
export function draftStockBlock(
  draft: BookingDraft,
  availability: AvailabilityResponse,
): 'model' | 'extra' | null {
  const { modelId, extraBattery } = draft;
  // Without a chosen model there is nothing to look up, so nothing blocks.
  if (modelId === null) return null;
  const extraAh = extraBattery ? draftExtraAh(draft) : null;
  return orderStockBlock({ modelId, extraBattery, extraAh }, availability);
}
