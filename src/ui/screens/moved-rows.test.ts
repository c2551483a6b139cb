/*
 * Checks how two versions of a list are compared: which rows now stand where another was, and
 * which row takes over from one that has left. Each letter is the key of a row, so a string spells
 * a whole list from top to bottom.
 */
import { expect, it } from 'vitest';

import { movedRows, nextAfterLeaving } from './moved-rows';

// The columns are the keys before, the keys after, the row kept in place and the rows expected as
// moved. When `b` leaves `abc`, `c` slides into its place and counts; `d` and `e` of a next page
// don't, as nothing stood there before.
it.each([
  ['the first load', '', 'abc', undefined, ''],
  ['a reload that brings nothing new', 'abc', 'abc', undefined, ''],
  ['the next page', 'abc', 'abcde', undefined, ''],
  ['a new row on top', 'abc', 'nabc', undefined, 'nabc'],
  ['a new row above the one that is kept in place', 'abcd', 'nabcd', 'c', ''],
  ['a new row below the one that is kept in place', 'abcd', 'abncd', 'b', 'ncd'],
  ['a row that has left', 'abc', 'ac', undefined, 'c'],
  ['the kept row that has left', 'abcd', 'acd', 'b', 'cd'],
  ['the kept row that has left as the last', 'abc', 'ab', 'c', 'b'],
  ['two rows that have changed places', 'abc', 'bac', undefined, 'ba'],
  ['a newcomer in the place of the only row', 'a', 'n', undefined, 'n'],
])('%s', (_case, before, after, kept, moved) => {
  expect(movedRows([...before], [...after], kept).join('')).toBe(moved);
});

// In the second case `c` has gone along with `b`, so the answer is `d`, and the newcomer `n` is
// passed over.
it.each([
  ['the next row', 'abcd', 'acd', 'b', 'c'],
  ['the next of those that are left', 'abcd', 'nad', 'b', 'd'],
  ['the last, where none follows', 'abcd', 'ab', 'd', 'b'],
  ['none while the row is there', 'abc', 'nabc', 'b', undefined],
  ['none in another list', 'abc', 'xyz', 'b', undefined],
])('after the row that was read comes %s', (_case, before, after, read, next) => {
  expect(nextAfterLeaving(read, [...before], [...after])).toBe(next);
});
