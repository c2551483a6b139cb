/*
 * Checks how typed text is sorted into a phone, a four-digit tail, a name or nothing, including
 * text that mixes letters with digits and counts as a name.
 */
import { expect, test } from 'vitest';
import { parseIntakeRiderQuery } from './intake-rider-search';

const PHONE = { kind: 'phone', phone: '9131234567' };

test.each([
  ['+7 (913) 123-45-67', PHONE],
  ['8 913 123 45 67', PHONE],
  ['9131234567', PHONE],
  [' 45-67 ', { kind: 'tail', digits: '4567' }],
  ['45678', null],
  ['1 913 123 45 67', null],
  ['( ) ', null],
  ['', null],
  ['Ян', null],
  [' Яна ', { kind: 'name', text: 'Яна' }],
  ['дом 4567', { kind: 'name', text: 'дом 4567' }],
])('"%s" searches for %j', (text, query) => {
  expect(parseIntakeRiderQuery(text)).toEqual(query);
});
