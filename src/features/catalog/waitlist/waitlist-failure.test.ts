/*
 * Checks which text a failed waitlist request gives the rider, and which refusals of a booking
 * count as the model being taken.
 */
import { expect, it } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { noAnswer } from '@/features/catalog/booking/catalog-testing';
import { ru } from '@/i18n';
import { modelWasTaken, waitlistError } from './waitlist-failure';

// An error that isn't an `ApiError`, such as the `TypeError`, falls back to the general text.
it.each([
  [ru.waitlist.alreadyAvailable, new ApiError(409, 'already_available')],
  [ru.waitlist.availabilityUnknown, new ApiError(409, 'availability_unknown')],
  [ru.waitlist.forbidden, new ApiError(403, 'forbidden')],
  [ru.waitlist.failed, noAnswer],
  [ru.waitlist.failed, new TypeError()],
])('%s', (text, error) => {
  expect(waitlistError(error)).toBe(text);
});

// Field and code must both match: a missing extra battery says nothing of the bike, and unknown
// availability doesn't mean sold out.
it.each([
  ['modelId', 'out_of_stock', true],
  ['extraBattery', 'out_of_stock', false],
  ['modelId', 'availability_unknown', false],
])('a refusal of %s with %s means that the model was taken: %s', (field, code, isTaken) => {
  const refusal = new ApiError(400, 'invalid', undefined, undefined, [{ field, code }]);
  expect(modelWasTaken(refusal)).toBe(isTaken);
});
