import type { RiderOrder } from '@tavo/contract/schemas/orders';
import { ApiError } from '@/core/http/api-error';
import { ru } from '@/i18n';

/** What to tell the rider when a booking wasn't taken. */
export function orderFailure(error: unknown): string {
  const { orders } = ru;
  if (!(error instanceof ApiError)) return orders.failed;

  if (error.code === 'too_many_open') return orders.tooManyOpen;
  if (error.code === 'rate_limited') return orders.tooMany;
  if (hasField(error, 'availability_unknown')) return orders.stockUnknown;
  if (isGone(error)) return orders.stockTaken;
  if (error.fields.every(({ field }) => field === 'pickupSlot') && error.fields.length > 0) {
    return ru.picker5.slotOver;
  }
  return error.code === 'invalid' ? orders.hintStale : orders.failed;
}

/** The park has decided the order already. */
export const isNotOpen = (error: unknown) =>
  error instanceof ApiError && (error.status === 409 || error.status === 404);

/**
 * What to tell the rider when an order wasn't moved, changed or cancelled. `order` is as the park
 * has it since.
 */
export function riderOrderFailure(error: unknown, order?: Pick<RiderOrder, 'status'>): string {
  const { orders226 } = ru;
  if (!(error instanceof ApiError)) return orders226.failed;

  if (isNotOpen(error)) {
    return order?.status === 'cancelled' ? orders226.doneCancelled : orders226.failNotOpen;
  }
  if (error.status === 429 || error.code === 'rate_limited') return orders226.failTooMany;
  if (error.status === 400) {
    if (hasField(error, 'availability_unknown')) return ru.orders.stockUnknown;
    return isGone(error) ? orders226.failStock : orders226.failInvalid;
  }
  return orders226.failed;
}

/** Taken, or no longer for rent: then the park refuses the model itself. */
function isGone(error: ApiError): boolean {
  return hasField(error, 'out_of_stock') || error.fields.some(({ field }) => field === 'modelId');
}

function hasField({ fields }: ApiError, code: string): boolean {
  return fields.some((field) => field.code === code);
}
