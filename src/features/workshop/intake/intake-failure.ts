/*
 * Words a failed inspection request for the user, with specific texts for known conflicts and
 * field errors and a general message for the rest.
 */
import { ApiError } from '@/core/http/api-error';
import { messageFor } from '@/core/messages';
import { ru } from '@/i18n';
import { wireMap } from '@/i18n/wire-map';

const texts = ru.staffBatchWorkshop;

const CONFLICTS = wireMap({
  already_in_workshop: texts.errAlreadyInWorkshop,
  crm_client_changed: ru.fines228.errCrmClientChanged,
});

export function intakeFailureText(error: unknown, fallback = messageFor): string {
  // A code that isn't listed gives undefined, and the fallback then words the error.
  return (error instanceof ApiError && refusalText(error)) || fallback(error);
}

function refusalText({ status, code, fields }: ApiError): string | undefined {
  if (status === 409) return CONFLICTS[code];
  if (status !== 400) return undefined;
  // Rider errors are looked at before the total, and the two specific codes before the general
  // text, so a refusal with several causes names the first match in this order.
  const ofRider = fields.filter(({ field }) => field === 'riderId').map((wrong) => wrong.code);
  if (ofRider.includes('no_rent_client')) return ru.fines228.errNoRentClient;
  if (ofRider.includes('rider_in_app')) return ru.fines228.errRiderInApp;
  if (ofRider.length > 0) return texts.errRiderForFine;
  return fields.some((wrong) => wrong.code === 'total_too_big') ? texts.errFineTooBig : undefined;
}
