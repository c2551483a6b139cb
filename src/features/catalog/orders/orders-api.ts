/*
 * Builds the requests for prices, stock and orders on top of a given `request` function. Nothing
 * is kept here: the caller passes the access token with each call that needs one. Each call also
 * names the keys of its answer, so a change to the contract has to be followed in these lists.
 */
import { FINANCE_PATHS } from '@tavo/contract/finance';
import { ORDER_PATHS } from '@tavo/contract/orders';
import type { CatalogPrices } from '@tavo/contract/schemas/finance';
import type {
  AvailabilityResponse,
  NewOrderRequest,
  RiderOrder,
  RiderOrderPage,
  RiderOrderPatchRequest,
  StaffOrder,
} from '@tavo/contract/schemas/orders';
import type { Request } from '@/core/http/api-client';
import { withQuery } from '@/core/http/query';

/**
 * The page length when a caller of `mine` gives no `limit`.
 */
const PAGE_SIZE = 10;

/**
 * Shared by the calls that answer with a single order, the staff's cancellation included.
 */
export const ORDER_KEYS = ['id', 'modelId', 'term', 'startDate', 'status', 'quote'] as const;

export type OrdersApi = ReturnType<typeof createOrdersApi>;
export type OrderActionsApi = ReturnType<typeof createOrderActionsApi>;

export function createOrdersApi(request: Request) {
  return {
    // Asked without a token, unlike the other requests.
    prices: () => request<CatalogPrices>(FINANCE_PATHS.catalogPrices, { keys: ['prices'] }),

    availability: (accessToken: string) =>
      request<AvailabilityResponse>(ORDER_PATHS.availability, { accessToken, keys: [] }),

    // Leaving out `cursor` asks for the first page; later ones take the `nextCursor` of the page
    // before.
    mine: (accessToken: string, cursor?: string, limit = PAGE_SIZE) =>
      request<RiderOrderPage>(withQuery(ORDER_PATHS.mine, { limit, cursor }), {
        accessToken,
        keys: ['items', 'nextCursor'],
      }),

    create: (accessToken: string, body: NewOrderRequest) =>
      request<RiderOrder>(ORDER_PATHS.mine, { accessToken, body, keys: ORDER_KEYS }),
  };
}

export function createOrderActionsApi(request: Request) {
  return {
    patchMine: (accessToken: string, id: string, body: RiderOrderPatchRequest) =>
      request<RiderOrder>(ORDER_PATHS.mineOne(id), {
        method: 'PATCH',
        accessToken,
        body,
        keys: ORDER_KEYS,
      }),

    // Has no body to send, so it names its method outright.
    cancelMine: (accessToken: string, id: string) =>
      request<RiderOrder>(ORDER_PATHS.cancelMine(id), {
        method: 'POST',
        accessToken,
        keys: ORDER_KEYS,
      }),

    // An empty `clientNote` is left out just as a missing one is, so no blank note is sent.
    cancelIssue: (accessToken: string, id: string, reason: string, clientNote?: string) =>
      request<StaffOrder>(ORDER_PATHS.status(id), {
        accessToken,
        body: { status: 'cancelled', reason, ...(clientNote && { clientNote }) },
        keys: ORDER_KEYS,
      }),
  };
}
