import { ApiError } from '@/core/http/api-error';
import { messageFor } from '@/core/messages';
import { ru } from '@/i18n';

/** What to tell staff when a step of a ticket was refused. */
export function ticketFailureText(error: unknown): string {
  return (error instanceof ApiError && refusalText(error)) || messageFor(error);
}

function refusalText({ status, code, fields: [first] }: ApiError) {
  if (status === 409) return ru.tickets.failed[code];
  return status === 400 && first ? ru.tickets.badField[first.field] : undefined;
}
