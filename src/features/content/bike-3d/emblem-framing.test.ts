/*
 * Checks that wide, square, tall and empty boxes give the expected logo height.
 */
import { expect, it } from 'vitest';
import { emblemLogoHeight } from './emblem-framing';

it.each([
  [360, 240, 122],
  [300, 300, 122],
  [390, 260, 132],
  [200, 400, 81],
  [0, 100, 0],
])('draws the logo in a box of %d × %d at height %d', (width, height, expected) => {
  expect(emblemLogoHeight(width, height)).toBe(expected);
});
