/*
 * Checks `revealDelta` against a view from 0 to 500, where the default margin of 16 puts the
 * limits at 16 and 484.
 */
import { expect, it } from 'vitest';

import { revealDelta } from './keyboard-geometry';

// The first field ends 520 - 484 = 36 too low. The tall one would need 216, but its top has just
// 50 - 16 = 34 to give.
it.each([
  ['sticks out below', { top: 470, bottom: 520 }, 36],
  ['is taller than the view: its top wins', { top: 50, bottom: 700 }, 34],
  ['sticks out above', { top: 5, bottom: 40 }, -11],
  ['sticks out on both sides', { top: 10, bottom: 600 }, 0],
  ['is in view', { top: 100, bottom: 140 }, 0],
  ['touches both limits', { top: 16, bottom: 484 }, 0],
])('a field that %s', (_case, target, delta) => {
  expect(revealDelta(target, { top: 0, bottom: 500 })).toBe(delta);
});
