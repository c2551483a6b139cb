/*
 * Checks the ring halfway through its growth, at 0.35, and that at rest it returns the very same
 * object.
 */
import { expect, it } from 'vitest';

import { sosRing } from './sos-ring';

it('the ring grows and fades, then rests without asking for another frame', () => {
  const { opacity, transform } = sosRing(0.35);
  expect([opacity, transform[0]?.scale]).toEqual([0.275, expect.closeTo(1.325)]);
  expect(sosRing(0.7).opacity).toBe(0);
  expect(sosRing(0.9)).toBe(sosRing(0.7));
});
