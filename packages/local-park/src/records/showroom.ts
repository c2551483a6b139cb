import type { CatalogPrices } from '@tavo/contract/schemas/finance';
import type { AvailabilityResponse } from '@tavo/contract/schemas/orders';
import {
  type BikeLine,
  findBikeVariant,
  resolveBikeLines,
  resolveHiddenLines,
} from '@tavo/domain/bikes';
import { BIKE_MODEL_IDS } from '@tavo/domain/model-cards';
import { applyPriceOverrides } from '@tavo/domain/tariffs';

/** What the park offers: its prices, and the lines it shows. `stockOf` tells what there is of it. */
export function createShowroom() {
  const prices: Record<string, number> = {};
  const lines = new Map<BikeLine, boolean>();
  const stockLaidOver: AvailabilityResponse = {};

  const lineSettings = () => [...lines].map(([line, hidden]) => ({ line, hidden }));

  return {
    prices,
    /** What tests say of the stock, whatever stands in the yard. */
    stockLaidOver,
    setLine: (line: BikeLine, hidden: boolean) => void lines.set(line, hidden),
    catalogPrices: (): CatalogPrices => ({ prices, lines: resolveBikeLines(lineSettings()) }),

    /** The models that can be booked. Several parks may share the process and its price table. */
    modelsOnOffer(): string[] {
      applyPriceOverrides(prices);
      const hidden = resolveHiddenLines(lineSettings());
      return BIKE_MODEL_IDS.filter((id) => {
        const line = findBikeVariant(id)?.line;
        return line && !hidden.has(line);
      });
    },
  };
}

export type Showroom = ReturnType<typeof createShowroom>;
