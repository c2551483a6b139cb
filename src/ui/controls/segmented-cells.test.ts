/*
 * Checks how `segmentedCells` divides a track among texts of different widths, and when it shrinks
 * them.
 */
import { expect, it } from 'vitest';

import { segmentedCells } from './segmented-cells';

it.each([
  ['equally while every text fits', [20, 90, 40], [100, 100, 100], 1],
  ['in favour of a long text', [20, 120, 46], [58, 158, 84], 1],
  ['by their texts, which shrink alike', [100, 145, 100], [88, 124, 88], 0.8],
  ['by their texts, which shrink only so far', [184, 184, 184], [100, 100, 100], 0.65],
])('cells share the track %s', (_case, texts, widths, scale) => {
  // Of the 308, cells get 300: the widths in each row add up to that, and the last cell must end
  // there.
  const { cells, textScale } = segmentedCells(308, texts);
  expect(cells.map(({ width }) => Math.round(width))).toEqual(widths);
  expect(cells.at(-1)?.x).toBeCloseTo(300 - (widths.at(-1) ?? 0));
  expect(textScale).toBeCloseTo(scale);
});
