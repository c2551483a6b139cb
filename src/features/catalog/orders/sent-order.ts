import type { NewOrderRequest, RiderOrder } from '@tavo/contract/schemas/orders';
import type { NewOrder } from '@tavo/domain/orders';
import { hasFields } from '@/core/send-once';
import { isOpenOrder } from './order-views';

/** The wire leaves out what a booking doesn't have. */
export function newOrderRequest({ pickupSlot, extraAh, ...order }: NewOrder): NewOrderRequest {
  return {
    ...order,
    ...(pickupSlot !== null && { pickupSlot }),
    ...(order.extraBattery && extraAh !== null && { extraAh }),
  };
}

/**
 * Whether a record is that of a booking. One that has been cancelled or issued since can't stand for
 * a booking that the rider makes now.
 */
export function isSentAs(order: NewOrder) {
  const isSame = hasFields(newOrderRequest(order));
  return (record: RiderOrder) => isOpenOrder(record) && isSame(record);
}
