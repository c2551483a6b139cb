/*
 * Checks that a missing profile shuts the gate, while a kept profile, or the end of a rent alone,
 * opens it.
 */
import { expect, test } from 'vitest';
import { sosGate } from './sos-gate';

const nothing = { bikeId: null, bikeTitle: null, rentEndsAt: null };

test.each([
  ['no profile', null, false, false],
  ['no bike', nothing, false, false],
  ['no bike when the last run ended', nothing, true, true],
  ['only the end of a rent', { ...nothing, rentEndsAt: 1 }, false, true],
] as const)('with %s', (_case, me, isKept, open) => {
  expect(sosGate(me, isKept).open).toBe(open);
});
