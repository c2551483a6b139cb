import type { CatalogPrices } from '@tavo/contract/schemas/finance';
import { applyPriceOverrides } from '@tavo/domain/tariffs';
import { createLoadedStore } from '@/core/loaded-store';

interface Prices {
  /**
   * Another object whenever the park has changed something in it. Null until it has come once: the
   * table then holds the prices that the app was built with, and nobody may be told a sum.
   */
  list: CatalogPrices | null;
}

interface PricesDependencies {
  fetch: () => Promise<CatalogPrices>;
  applyPrices?: typeof applyPriceOverrides;
}

/** Brings the park's prices into the domain's table, which every quote reads. */
export const createPrices = ({ fetch, applyPrices = applyPriceOverrides }: PricesDependencies) =>
  createLoadedStore({
    initial: { list: null } as Prices,
    fetch,
    take(list) {
      applyPrices(list.prices);
      return { list };
    },
  });
