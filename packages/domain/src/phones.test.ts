/*
 * Pins how loosely written phone numbers become ten digits, which of them count as mobiles, and
 * how a mobile is displayed.
 */
import { expect, test } from 'vitest';
import { formatRussianMobile, normalizePhone, normalizeRussianMobile } from './phones';

// A leading 7 is dropped only from eleven digits: '7131234567' has ten and stays whole. A number
// passed as a number is refused.
test.each([
  ['+7 (913) 123-45-67', '9131234567', '9131234567'],
  ['8 913 123 45 67', '9131234567', '9131234567'],
  ['7131234567', '7131234567', null],
  ['383 123-45-67', '3831234567', null],
  ['913123456', '', null],
  ['+1 913 123 45 67', '', null],
  ['891312345678', '', null],
  [9131234567, '', null],
  [null, '', null],
])('%s is the number %j, the mobile %j', (value, digits, mobile) => {
  expect(normalizePhone(value)).toBe(digits);
  expect(normalizeRussianMobile(value)).toBe(mobile);
});

test('a mobile is shown in groups, anything else as it is', () => {
  expect(formatRussianMobile('9131234567')).toBe('+7 913 123-45-67');
  expect(formatRussianMobile('91312345678')).toBe('91312345678');
  expect(formatRussianMobile('')).toBe('');
});
