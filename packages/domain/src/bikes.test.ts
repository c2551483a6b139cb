/*
 * Checks the bike catalogue: the order of its lines, the lookup of models, the pairing of
 * batteries and the lines hidden from riders.
 */
import { expect, it } from 'vitest';
import {
  BIKE_LINES,
  extraAhLikeMain,
  extraCapacitiesFor,
  findBikeVariant,
  lineOfModel,
  mainCapacities,
  resolveBikeLines,
  resolveHiddenLines,
} from './bikes';

it('lists each line once, in the order of the variants', () => {
  expect(BIKE_LINES).toEqual(['w33', 'u3-pro', 'u5', 'u2', 'u2-pro', 'u9']);
});

it('knows only its own models', () => {
  expect(lineOfModel('u3-pro-45')).toBe('u3-pro');
  expect(findBikeVariant(45)).toBeNull();
  expect(() => lineOfModel('u7')).toThrow('lineOfModel: неизвестная модель u7');
});

// `u9` has no extra battery of 52 Ah, so the pairing falls back to its first option, 45.
it.each([
  ['w33', 30, 30],
  ['u3-pro', 30, 30],
  ['u3-pro', 45, 45],
  ['u5', 45, 45],
  ['u9', 52, 45],
])('pairs a main battery of %s with %d Ah with an extra one of %d Ah', (line, main, extra) => {
  expect(extraAhLikeMain(line, main)).toBe(extra);
});

// An unknown line falls back to default capacities, but an unknown model leads to no line at all.
it('has battery options for an unknown line, none for an unknown model', () => {
  expect(mainCapacities('x1')).toEqual([45]);
  expect(extraCapacitiesFor('x1')).toEqual([]);
});

// `x1` is no line of the catalogue and drops out. When a line is set twice the last entry wins;
// index 2 is `u5`.
it('hides new lines until the server shows them', () => {
  const hidden = (line: string, isHidden: boolean) => ({ line, hidden: isHidden });
  expect(resolveHiddenLines([])).toEqual(new Set(['u9']));
  expect(resolveHiddenLines([hidden('u9', false)])).toEqual(new Set());
  expect(resolveHiddenLines([hidden('u5', true), hidden('x1', true)])).toEqual(
    new Set(['u5', 'u9']),
  );
  expect(resolveBikeLines([hidden('u5', true), hidden('u5', false)])[2]).toEqual(
    hidden('u5', false),
  );
});
