import type { NewOrderRequest, RiderOrder } from '@tavo/contract/schemas/orders';
import type { NewOrder } from '@tavo/domain/orders';
import { openOrders } from './order-views';

/** The wire leaves out what a booking doesn't have. */
export function newOrderRequest({ pickupSlot, extraAh, ...order }: NewOrder): NewOrderRequest {
  return {
    ...order,
    ...(pickupSlot !== null && { pickupSlot }),
    ...(order.extraBattery && extraAh !== null && { extraAh }),
  };
}

/**
 * The park's record of a booking that was sent while `listed` were all the rider's orders. One that
 * has been cancelled or issued since can't stand for a booking that the rider makes now.
 */
export function orderSentAs(
  { modelId, term, startDate, pickupSlot }: NewOrder,
  orders: readonly RiderOrder[],
  listed: ReadonlySet<string>,
): RiderOrder | undefined {
  return openOrders(orders).find(
    (order) =>
      !listed.has(order.id) &&
      order.modelId === modelId &&
      order.term === term &&
      order.startDate === startDate &&
      (order.pickupSlot ?? null) === pickupSlot,
  );
}
