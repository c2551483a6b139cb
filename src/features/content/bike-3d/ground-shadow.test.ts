/*
 * Checks single shadow pixels, from the middle to a clear corner. `#abc` and the eight-digit
 * colour both fall back to the ink 5, 37, 44.
 */
import { expect, it } from 'vitest';
import { SHADOW_SIZE, shadowPixels } from './ground-shadow';

const pixelOf = (color: string, row: number, column: number) => {
  const at = (row * SHADOW_SIZE + column) * 4;
  return [...shadowPixels(color).subarray(at, at + 4)];
};

it.each([
  ['#0a5b6b', 63, 64, [10, 91, 107, 105]],
  ['0A5B6B', 63, 86, [10, 91, 107, 56]],
  ['#abc', 63, 107, [5, 37, 44, 18]],
  ['#0a5b6bff', 0, 0, [5, 37, 44, 0]],
])('a shadow of %s fades towards its edge: row %d, column %d', (color, row, column, pixel) => {
  expect(pixelOf(color, row, column)).toEqual(pixel);
});
