/*
 * Reads and saves the price list and hides or shows a whole line. Saving prices answers with the
 * list again, so no reload is needed after it.
 */
import { FINANCE_PATHS } from '@tavo/contract/finance';
import type { PriceList, PricesRequest } from '@tavo/contract/schemas/finance';
import type { Request } from '@/core/http/api-client';

export function createPricesApi(request: Request) {
  return {
    prices: (accessToken: string) =>
      request<PriceList>(FINANCE_PATHS.prices, { accessToken, keys: ['items'] }),

    savePrices: (accessToken: string, prices: PricesRequest['prices']) =>
      request<PriceList>(FINANCE_PATHS.prices, { accessToken, body: { prices }, keys: ['items'] }),

    // The line is encoded before it goes into the path, so "a/b" becomes "a%2Fb" and stays one
    // segment. `keys` is empty, so no field is asked for.
    saveLine: (accessToken: string, line: string, hidden: boolean) =>
      request<Pick<PriceList, 'lines'>>(
        FINANCE_PATHS.priceLine.replace(':line', encodeURIComponent(line)),
        { accessToken, method: 'PATCH', body: { hidden }, keys: [] },
      ),
  };
}
