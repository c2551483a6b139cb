/*
 * Checks paging by time on an unsorted list with pages of two, including cursors that match no
 * item.
 */
import { expect, it } from 'vitest';
import { pageByTime } from './paging';

/**
 * In paging order this is b, c, a, d: of two items at 20, the greater id comes first. That is why
 * `20_b` continues with a, not c.
 */
const ITEMS = [
  { id: 'a', at: 20 },
  { id: 'd', at: 9 },
  { id: 'c', at: 20 },
  { id: 'b', at: 100 },
];
const page = (cursor?: string) => pageByTime(ITEMS, ({ at }) => at, { limit: '2', cursor });

it.each([
  ['from the newest', undefined, 'bc', '20_c'],
  ['between two items of one moment', '20_c', 'ad', null],
  ['after an item that is gone', '20_b', 'ad', null],
  ['after a moment that the app chose', '50_z', 'ca', '20_a'],
])('pages by time %s', (_name, cursor, ids, next) => {
  const { items, nextCursor } = page(cursor);
  expect([items.map(({ id }) => id).join(''), nextCursor]).toEqual([ids, next]);
});

it('refuses a cursor that names no moment', () => {
  expect(() => page('c')).toThrow('invalid');
});
