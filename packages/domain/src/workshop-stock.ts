import type { ModelAvailability } from './bike-stock';

interface HeldUnit {
  inWorkshop: boolean;
  crmState: string;
  /** A bike variant or a battery series. */
  stockKey: string | null;
}

/** The CRM counts units in the workshop as free; this counts how many of each kind those are. */
export function workshopHeld(units: readonly HeldUnit[]): Map<string, number> {
  const held = new Map<string, number>();
  for (const { inWorkshop, crmState, stockKey } of units) {
    if (!inWorkshop || crmState !== 'free' || !stockKey) continue;
    held.set(stockKey, (held.get(stockKey) ?? 0) + 1);
  }
  return held;
}

export function subtractWorkshop(
  stock: Readonly<Record<string, ModelAvailability>>,
  held: ReadonlyMap<string, number>,
): Record<string, ModelAvailability> {
  return Object.fromEntries(
    Object.entries(stock).map(([key, entry]) => {
      const count = held.get(key) ?? 0;
      if (entry.kind !== 'count' || count <= 0) return [key, entry];
      return [key, { ...entry, free: Math.max(0, entry.free - count) }];
    }),
  );
}
