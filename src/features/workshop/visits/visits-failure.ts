/*
 * Translates a failed booking or cancellation into a text for the rider, by the error's code.
 * Codes without a case of their own, and errors that are no ApiError, get the general text.
 */
import { ApiError } from '@/core/http/api-error';
import { EARLIER_ARRIVED } from '@/core/send-once';
import { ru } from '@/i18n';

const texts = ru.workshop;

/** What to tell the rider when a booking or its cancellation was refused. */
export function workshopFailure(error: unknown): string {
  if (!(error instanceof ApiError)) return texts.failed;
  const names = (wanted: string) => error.fields.some(({ field }) => field === wanted);
  switch (error.code) {
    case 'slot_taken':
      return texts.slotTaken;
    case EARLIER_ARRIVED:
      return texts.earlierSent;
    case 'slot_past':
      return ru.workshop208.slotPast;
    case 'outside_hours':
      return ru.workshop208.outsideHours;
    case 'rate_limited':
      return texts.tooMany;
    case 'invalid_transition':
      return texts.alreadyClosed;
    case 'invalid':
      // The time is checked before the bike, so when both were refused the rider reads of the
      // time.
      if (names('slotAt')) return texts.slotGone;
      return names('bike') ? texts.ownBikeInvalid : texts.failed;
    default:
      return texts.failed;
  }
}
