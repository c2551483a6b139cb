/*
 * Decides whether a stored value of unknown shape can be used as a profile, by running one test
 * per listed field and refusing the whole value when a single test fails.
 */
import type { Me } from '@tavo/contract/schemas/me';
import { isRecord } from '@/core/records';

/**
 * NaN and the infinities are of type number too, but are refused.
 */
const isNumber = (value: unknown) => typeof value === 'number' && Number.isFinite(value);
const isText = (value: unknown) => typeof value === 'string';
const isFlag = (value: unknown) => typeof value === 'boolean';
const orNull = (test: (value: unknown) => boolean) => (value: unknown) =>
  value === null || test(value);

const FIELDS: Partial<Record<keyof Me, (value: unknown) => boolean>> = {
  clientSince: isNumber,
  renewals: isNumber,
  maintenanceDone: isNumber,
  rentEndsAt: orNull(isNumber),
  rentStartedAt: orNull(isNumber),
  bikeTitle: orNull(isText),
  email: orNull(isText),
  bikeId: orNull(isText),
  phone: isText,
  name: isText,
  riderCode: isText,
  verified: isFlag,
  battery: isFlag,
  // Checks only that both consents are records, not what they hold.
  consents: (value) => isRecord(value) && isRecord(value.pdn) && isRecord(value.offer),
};

/** Whether a profile kept by an earlier version of the app still has what every screen needs. */
export function isCachedMe(value: unknown): value is Me {
  // An absent field reads as undefined, which fails the `orNull` tests too: `email: null` passes,
  // a missing `email` doesn't.
  return isRecord(value) && Object.entries(FIELDS).every(([field, test]) => test(value[field]));
}
