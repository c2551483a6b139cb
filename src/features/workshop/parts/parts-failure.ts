/*
 * Chooses the text for a failed write or a refused move; both draw on the same table of problem
 * codes.
 */
import { ApiError } from '@/core/http/api-error';
import { messageFor } from '@/core/messages';
import { ru } from '@/i18n';
import { wireMap } from '@/i18n/wire-map';

const texts = ru.parts224;

const PROBLEMS = wireMap({
  qty: texts.errQty,
  unit_required: texts.errUnit,
  not_enough: texts.errNotEnough,
  not_installed: texts.errNotInstalled,
  reason_required: texts.errReason,
  unknown_unit: texts.errUnknownUnit,
});

/**
 * A code outside the table gets the unknown-unit text.
 */
export const moveProblemText = (code: string) => PROBLEMS[code] ?? texts.errUnknownUnit;

/** For writes; a failed read shows the general text. */
export function partsFailureText(error: unknown): string {
  if (!(error instanceof ApiError)) return messageFor(error);
  if (error.status === 403) return texts.errForbidden;
  if (error.status === 404) return texts.errNotFound;
  // The code counts only with a 409; one without a text falls to the general message.
  return (error.status === 409 ? PROBLEMS[error.code] : null) ?? messageFor(error);
}
