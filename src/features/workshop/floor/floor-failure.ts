/*
 * Picks the text for a failed workshop call: a refusal by status 403, then a known conflict by its
 * code, then the fallback.
 */
import { ApiError } from '@/core/http/api-error';
import { messageFor } from '@/core/messages';
import { ru } from '@/i18n';
import { wireMap } from '@/i18n/wire-map';

const texts = ru.staffBatchWorkshop;

const CONFLICTS = wireMap({
  not_in_workshop: texts.errNotInWorkshop,
  invalid_move: texts.errInvalidMove,
  closed: texts.errFineClosed,
});

export function workshopFailureText(error: unknown, fallback = messageFor): string {
  if (!(error instanceof ApiError)) return fallback(error);
  if (error.status === 403) return texts.errForbidden;
  // A 409 with a code that CONFLICTS lacks also ends at the fallback.
  return (error.status === 409 && CONFLICTS[error.code]) || fallback(error);
}
