import type { CatalogPrices } from '@tavo/contract/schemas/finance';
import { applyPriceOverrides } from '@tavo/domain/tariffs';
import { ApiError, isUnanswered } from '@/core/http/api-error';
import { createLoadedStore } from '@/core/loaded-store';

interface Prices {
  /**
   * Another object whenever the park has changed something in it. Null until the park has answered:
   * the table then holds the prices that the app was built with, and nobody may be told a sum.
   */
  list: CatalogPrices | null;
}

interface PricesDependencies {
  fetch: () => Promise<CatalogPrices>;
  applyPrices?: typeof applyPriceOverrides;
}

/** "Too slow" and "too many" say nothing of the list. */
const isForLater = (failure: unknown) =>
  failure instanceof ApiError && [408, 429].includes(failure.status);

/** Brings the park's prices into the domain's table, which every quote reads. */
export const createPrices = ({ fetch, applyPrices = applyPriceOverrides }: PricesDependencies) =>
  createLoadedStore({
    initial: { list: null } as Prices,
    async fetch({ list }) {
      try {
        return await fetch();
      } catch (failure) {
        if (isUnanswered(failure) || isForLater(failure)) throw failure;
        // A park without a price list rents at the prices that the app was built with.
        return list ?? { prices: {} };
      }
    },
    take(list) {
      applyPrices(list.prices);
      return { list };
    },
  });
