/*
 * Picks the text for a failed call: a text for the error's code comes first, then the first wrong
 * field, then the general message.
 */
import { ApiError } from '@/core/http/api-error';
import { messageFor } from '@/core/messages';
import { ru } from '@/i18n';

/** For the calls of the templates too. */
export function broadcastFailureText(error: unknown): string {
  if (!(error instanceof ApiError)) return messageFor(error);
  const [wrong] = error.fields;
  return (
    ru.broadcasts.failed[error.code] ??
    (wrong ? ru.broadcasts.badField(wrong.field) : messageFor(error))
  );
}
