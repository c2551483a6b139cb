/*
 * Checks how sums are rounded, grouped and kept on one line.
 */
import { expect, it } from 'vitest';
import { formatPrice, keepSumsWhole } from './money';

// Minus 20 kopecks round to negative zero, which is written without a sign.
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

// The 2 before "недели" belongs to no sum, so its spaces stay breakable.
it.each([
  ['в CRM 2 500 ₽, по тарифу 1 200 000 ₽', 'в CRM 2_500_₽, по тарифу 1_200_000_₽'],
  ['до 15 мар · 1\u00a0600 ₽ оплачено', 'до 15 мар · 1_600_₽ оплачено'],
  ['за 2 недели 500 ₽', 'за 2 недели 500_₽'],
  ['Сумма, ₽', 'Сумма, ₽'],
])('lets "%s" break anywhere but inside a sum', (text, drawn) => {
  expect(keepSumsWhole(text).replaceAll('\u00a0', '_')).toBe(drawn);
});
