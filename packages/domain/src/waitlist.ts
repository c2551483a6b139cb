import type { StockMap } from './bike-stock';
import { findBikeVariant } from './bikes';
import { BIKE_MODEL_IDS } from './model-cards';
import { DAY_MS, nskDayKey } from './park-time';

export const WAITLIST_HISTORY_DAYS = 90;

/** Whether any variant of a line can be had now. */
export function waitlistAvailability(
  line: string,
  stock: StockMap,
): 'available' | 'unknown' | 'unavailable' {
  const variants = BIKE_MODEL_IDS.filter((id) => findBikeVariant(id)?.line === line).map(
    (id) => stock[id] ?? { kind: 'unknown' as const },
  );
  if (variants.some((variant) => variant.kind === 'count' && variant.free > 0)) return 'available';
  const isUnknown = variants.some((variant) => variant.kind === 'unknown');
  return variants.length === 0 || isUnknown ? 'unknown' : 'unavailable';
}

/** Riders can wait only for what they surely can't book now. */
export function modelWaitable(line: string, stock: StockMap): boolean {
  return waitlistAvailability(line, stock) === 'unavailable';
}

/** The park days of the demand history, today last. */
export function waitlistHistoryDays(now: number): string[] {
  return Array.from({ length: WAITLIST_HISTORY_DAYS }, (_, index) =>
    nskDayKey(now - (WAITLIST_HISTORY_DAYS - 1 - index) * DAY_MS),
  );
}
