/*
 * Builds the two money reads, net profit and deposits. Both take an optional point: a null leaves
 * `point` out of the address, so the request carries no filter.
 */
import { DEPOSITS_PATHS } from '@tavo/contract/deposits';
import { FINANCE_PATHS } from '@tavo/contract/finance';
import type { DepositsView } from '@tavo/contract/schemas/deposits';
import type { NetProfitView } from '@tavo/contract/schemas/finance';
import type { Request } from '@/core/http/api-client';
import { withQuery } from '@/core/http/query';

export function createMoneyApi(request: Request) {
  return {
    netProfit: (accessToken: string, point: string | null) =>
      request<NetProfitView>(withQuery(FINANCE_PATHS.netProfit, { point }), {
        accessToken,
        keys: ['netProfitRub', 'revenueRub', 'reason'],
      }),

    deposits: (accessToken: string, point: string | null) =>
      request<DepositsView>(withQuery(DEPOSITS_PATHS.deposits, { point }), {
        accessToken,
        keys: ['totalRub', 'at', 'mismatches'],
      }),
  };
}
