import { ApiError } from '@/core/http/api-error';
import { ru } from '@/i18n';

/** What to tell the rider when a booking wasn't taken. */
export function orderFailure(error: unknown): string {
  const { orders } = ru;
  if (!(error instanceof ApiError)) return orders.failed;
  const hasField = (code: string) => error.fields.some((field) => field.code === code);

  if (error.code === 'too_many_open') return orders.tooManyOpen;
  if (error.code === 'rate_limited') return orders.tooMany;
  if (hasField('availability_unknown')) return orders.stockUnknown;
  if (hasField('out_of_stock')) return orders.stockTaken;
  return error.code === 'invalid' ? orders.hintStale : orders.failed;
}
