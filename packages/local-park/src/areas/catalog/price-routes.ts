/*
 * Lets staff with the editPrices right read and change prices and hide bike lines. Only overrides
 * are stored, in showroom.prices; the base price is looked up whenever the list is built. Each
 * route answers with the whole list, so the panel sees the result of its change at once.
 */
import { FINANCE_PATHS } from '@tavo/contract/finance';
import {
  BikeLineParams,
  BikeLinePatch,
  PriceList,
  PricesRequest,
} from '@tavo/contract/schemas/finance';
import { BIKE_LINES } from '@tavo/domain/bikes';
import { ALL_PRICE_KEYS, basePriceOrNull } from '@tavo/domain/tariffs';
import type { Routes } from '../../area';
import { staffOf } from '../../server/guard';
import { fieldRefusal, found } from '../../server/refusal';
import { writeAudit } from '../../telling/audit';

const response = { 200: PriceList };

export const priceRoutes: Routes = (app, park) => {
  const { showroom } = park;

  // Not from the domain's table: another park of this process may have written it last.
  const priceList = (): PriceList => ({
    items: ALL_PRICE_KEYS.map((key) => {
      const baseKopecks = basePriceOrNull(key);
      // With ?? an override of 0 still counts as a price.
      return { key, kopecks: showroom.prices[key] ?? baseKopecks, baseKopecks };
    }),
    lines: showroom.catalogPrices().lines,
  });

  app.get(FINANCE_PATHS.prices, { schema: { response } }, async (request) => {
    staffOf(park, request, 'editPrices');
    return priceList();
  });

  app.post(FINANCE_PATHS.prices, { schema: { body: PricesRequest, response } }, async (request) => {
    const member = staffOf(park, request, 'editPrices');
    const { prices } = request.body;
    // All keys are checked before the first is written, so one unknown key leaves the whole save
    // undone.
    const unknown = Object.keys(prices).find((key) => !ALL_PRICE_KEYS.includes(key));
    if (unknown) throw fieldRefusal(`prices.${unknown}`, 'not_allowed');
    for (const [key, kopecks] of Object.entries(prices)) {
      // null drops the override and the base price applies again; keys that weren't sent stay as
      // they were.
      if (kopecks === null) delete showroom.prices[key];
      else showroom.prices[key] = kopecks;
    }
    writeAudit(park, member, 'prices.update', { details: { prices } });
    return priceList();
  });

  app.patch(
    FINANCE_PATHS.priceLine,
    { schema: { params: BikeLineParams, body: BikeLinePatch, response } },
    async (request) => {
      const member = staffOf(park, request, 'editPrices');
      // Refuses an unknown line, and turns the text of the path into a typed BikeLine.
      const line = found(BIKE_LINES.find((known) => known === request.params.line));
      const { hidden } = request.body;
      showroom.setLine(line, hidden);
      writeAudit(park, member, 'prices.line', { details: { line, hidden } });
      return priceList();
    },
  );
};
