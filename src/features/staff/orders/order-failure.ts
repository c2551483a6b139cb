import { ApiError } from '@/core/http/api-error';
import { messageFor } from '@/core/messages';
import { ru } from '@/i18n';
import { refusedField } from '../api/refusals';

/** What to tell staff when a step or a change of an order was refused. */
export function orderFailureText(error: unknown): string {
  const { failed, needReason } = ru.ordersPanel;
  if (refusedField(error, 'reason')) return needReason;
  const isConflict = error instanceof ApiError && error.status === 409;
  return (isConflict && failed[error.code]) || messageFor(error);
}
