import { ApiError } from '@/core/http/api-error';
import { ru } from '@/i18n';

/** There is nothing to wait for any more. */
export const isBackInStock = (error: unknown) =>
  error instanceof ApiError && error.code === 'already_available';

/** What to tell the rider when a wait wasn't started or ended. */
export function waitlistError(error: unknown): string {
  const { waitlist } = ru;
  if (!(error instanceof ApiError)) return waitlist.failed;
  if (isBackInStock(error)) return waitlist.alreadyAvailable;
  if (error.code === 'availability_unknown') return waitlist.availabilityUnknown;
  return error.status === 403 ? waitlist.forbidden : waitlist.failed;
}

/** The last bike of the model went to somebody else while the rider was booking it. */
export function modelWasTaken(error: unknown): boolean {
  return (
    error instanceof ApiError &&
    error.fields.some(({ field, code }) => field === 'modelId' && code === 'out_of_stock')
  );
}
