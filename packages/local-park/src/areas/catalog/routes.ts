/*
 * Serves what riders choose from: the catalog's prices, with no session asked for, and the stock,
 * for those signed in.
 */
import { FINANCE_PATHS } from '@tavo/contract/finance';
import { ORDER_PATHS } from '@tavo/contract/orders';
import { CatalogPrices } from '@tavo/contract/schemas/finance';
import { AvailabilityResponse } from '@tavo/contract/schemas/orders';
import { stockOf } from '../../records/stock';
import { sessionOf } from '../../server/guard';
import type { Routes } from '../../area';

export const catalogRoutes: Routes = (app, park) => {
  app.get(FINANCE_PATHS.catalogPrices, { schema: { response: { 200: CatalogPrices } } }, async () =>
    park.showroom.catalogPrices(),
  );

  app.get(
    ORDER_PATHS.availability,
    { schema: { response: { 200: AvailabilityResponse } } },
    async (request) => {
      // Called only for its check: the stock is the same for everyone.
      sessionOf(park, request);
      return stockOf(park);
    },
  );
};
