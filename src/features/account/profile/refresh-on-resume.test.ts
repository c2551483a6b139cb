/*
 * Pins the rule for renewing on return: an active app, a rider, and a gap that counts from exactly
 * 30,000 ms.
 */
import { expect, it } from 'vitest';
import { refreshOnResume } from './refresh-on-resume';

it.each([
  ['active', 'rider', 30_000, true],
  ['active', 'rider', 29_999, false],
  ['active', 'manager', 30_000, false],
  ['background', 'rider', 30_000, false],
] as const)('%s, as a %s, after %i ms renews the profile: %s', (status, role, ms, renews) => {
  expect(refreshOnResume(status, role, ms)).toBe(renews);
});
