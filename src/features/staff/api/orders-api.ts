/*
 * Builds the calls that list, open and change orders for the staff. Both changes answer with the
 * order itself, checked against the same keys as the single read, so a caller can put the answer
 * in place of the old order.
 */
import { ORDER_PATHS } from '@tavo/contract/orders';
import type {
  OrderConfigRequest,
  OrderStatus,
  StaffOrder,
  StaffOrderPage,
} from '@tavo/contract/schemas/orders';
import type { Request } from '@/core/http/api-client';
import { withQuery } from '@/core/http/query';

const ORDER_KEYS = ['id', 'status', 'quote'] as const;

export function createOrdersApi(request: Request) {
  return {
    ordersList: (accessToken: string, status: OrderStatus | null, cursor: string | null) =>
      request<StaffOrderPage>(withQuery(ORDER_PATHS.staff, { status, cursor }), {
        accessToken,
        keys: ['items', 'nextCursor'],
      }),

    // `mayBeEmpty` lets the answer be null, so callers have to handle a missing order.
    orderOne: (accessToken: string, orderId: string) =>
      request<StaffOrder | null>(ORDER_PATHS.staffOne(orderId), {
        accessToken,
        keys: ORDER_KEYS,
        mayBeEmpty: true,
      }),

    // The two optional texts are treated differently: an empty `reason` is still sent, an empty
    // `clientNote` is not. With both as empty strings the body holds `status` and `reason` only.
    orderStatus: (
      accessToken: string,
      orderId: string,
      status: OrderStatus,
      reason?: string,
      clientNote?: string,
    ) =>
      request<StaffOrder>(ORDER_PATHS.status(orderId), {
        accessToken,
        body: {
          status,
          ...(reason !== undefined && { reason }),
          ...(clientNote && { clientNote }),
        },
        keys: ORDER_KEYS,
      }),

    // The path of `orderOne` with PATCH.
    orderConfig: (accessToken: string, orderId: string, body: OrderConfigRequest) =>
      request<StaffOrder>(ORDER_PATHS.staffOne(orderId), {
        method: 'PATCH',
        accessToken,
        body,
        keys: ORDER_KEYS,
      }),
  };
}
