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

const PAGE_SIZE = 10;

export type OrdersApi = ReturnType<typeof createOrdersApi>;
export type OrderActionsApi = ReturnType<typeof createOrderActionsApi>;

export function createOrdersApi(request: Request) {
  return {
    prices: () => request<CatalogPrices>(FINANCE_PATHS.catalogPrices),

    availability: (accessToken: string) =>
      request<AvailabilityResponse>(ORDER_PATHS.availability, { accessToken }),

    mine(accessToken: string, cursor?: string) {
      const after = cursor === undefined ? '' : `&cursor=${encodeURIComponent(cursor)}`;
      const path = `${ORDER_PATHS.mine}?limit=${PAGE_SIZE}${after}`;
      return request<RiderOrderPage>(path, { accessToken });
    },

    create: (accessToken: string, body: NewOrderRequest) =>
      request<RiderOrder>(ORDER_PATHS.mine, { accessToken, body }),
  };
}

export function createOrderActionsApi(request: Request) {
  return {
    patchMine: (accessToken: string, id: string, body: RiderOrderPatchRequest) =>
      request<RiderOrder>(ORDER_PATHS.mineOne(id), { method: 'PATCH', accessToken, body }),

    cancelMine: (accessToken: string, id: string) =>
      request<RiderOrder>(ORDER_PATHS.cancelMine(id), { method: 'POST', accessToken }),

    cancelIssue: (accessToken: string, id: string, reason: string, clientNote?: string) =>
      request<StaffOrder>(ORDER_PATHS.status(id), {
        accessToken,
        body: { status: 'cancelled', reason, ...(clientNote && { clientNote }) },
      }),
  };
}
