import type { CatalogPrices } from '@tavo/contract/schemas/finance';
import { applyPriceOverrides } from '@tavo/domain/tariffs';
import { createStore } from 'zustand/vanilla';
import { createFreshLoad } from '@/core/fresh-load';
import { keptIfSame } from '@/core/kept-if-same';

export interface PricesState {
  /** Another object whenever the park has changed something in it. */
  list: CatalogPrices;
  /** Why the last load failed: the table keeps the prices that it has. */
  error: unknown;
}

interface PricesDependencies {
  fetch: () => Promise<CatalogPrices>;
  applyPrices?: typeof applyPriceOverrides;
}

/** Brings the park's prices into the domain's table, which every quote reads. */
export function createPrices({ fetch, applyPrices = applyPriceOverrides }: PricesDependencies) {
  const store = createStore<PricesState>(() => ({ list: { prices: {} }, error: null }));

  const loads = createFreshLoad({
    fetch,
    take(fresh) {
      applyPrices(fresh.prices);
      store.setState(({ list }) => ({ list: keptIfSame(list, fresh), error: null }));
    },
    fail: (error) => store.setState({ error }),
  });

  return {
    store,

    /** Never fails: the state tells how it went. Answers with the prices now in force. */
    async load(): Promise<CatalogPrices> {
      await loads.load();
      return store.getState().list;
    },
  };
}
