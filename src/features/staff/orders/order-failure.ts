import { ApiError } from '@/core/http/api-error';
import { messageFor } from '@/core/messages';
import { ru } from '@/i18n';

/** What to tell staff when a step or a change of an order was refused. */
export function orderFailureText(error: unknown): string {
  if (!(error instanceof ApiError)) return messageFor(error);
  const { failed, needReason } = ru.ordersPanel;
  if (error.status === 409) return failed[error.code] ?? messageFor(error);
  const lacksReason = error.status === 400 && error.fields.some(({ field }) => field === 'reason');
  return lacksReason ? needReason : messageFor(error);
}
