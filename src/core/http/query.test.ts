/*
 * Checks that null and undefined drop out while 0 and the empty string stay, and that an existing
 * `?` is continued with `&`.
 */
import { expect, test } from 'vitest';
import { withQuery } from './query';

test.each([
  ['/a', { status: null, cursor: undefined }, '/a'],
  ['/a', { q: 'я &b=+', limit: 0, tab: '' }, '/a?q=%D1%8F%20%26b%3D%2B&limit=0&tab='],
  ['/a?booking=pending', { cursor: '17' }, '/a?booking=pending&cursor=17'],
])('%s with %j', (path, query, expected) => {
  expect(withQuery(path, query)).toBe(expected);
});
