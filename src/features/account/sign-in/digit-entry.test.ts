/*
 * Checks the typing of a phone number, the mask that shows it and the refusal of numbers that are
 * not mobile.
 */
import { expect, it } from 'vitest';
import { checkPhone, phoneMask, pressPhoneKey } from './digit-entry';

it('takes ten digits, and takes them back', () => {
  // Replays the keys on an empty number. The eleventh digit is dropped, and going back with
  // nothing typed changes nothing.
  const type = (keys: string[]) => keys.reduce(pressPhoneKey, '');
  expect(type([...'91234567890'])).toBe('9123456789');
  expect(type(['back', '9', '1', 'back'])).toBe('9');
});

it.each([
  ['', '___ ___-__-__'],
  ['9123', '912 3__-__-__'],
  ['9123456789', '912 345-67-89'],
])('shows "%s" as %s', (digits, mask) => expect(phoneMask(digits)).toBe(mask));

it('refuses what is no mobile number', () => {
  expect(checkPhone('+79123456789')).toEqual({ ok: true, phone: '9123456789' });
  expect(checkPhone('+78001234567').ok).toBe(false);
});
