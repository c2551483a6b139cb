import { expect, it } from 'vitest';
import { formatPrice } from './money';

it.each([
  [0, '0 ₽'],
  [-20, '0 ₽'],
  [149, '1 ₽'],
  [150, '2 ₽'],
  [50_000, '500 ₽'],
  [330_000, '3\u00a0300 ₽'],
  [123_456_789_00, '123\u00a0456\u00a0789 ₽'],
  [-330_000, '-3\u00a0300 ₽'],
  [-100_000_00, '-100\u00a0000 ₽'],
])('writes %d kopecks as %j', (kopecks, text) => {
  expect(formatPrice(kopecks)).toBe(text);
});
