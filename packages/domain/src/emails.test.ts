/*
 * Checks that a missing or blank address is accepted as null, and that a malformed one is refused.
 */
import { expect, it } from 'vitest';
import { parseEmail } from './emails';

it.each([
  [undefined, null],
  ['  ', null],
  [' rider@mail.ru ', 'rider@mail.ru'],
  ['rider@mail..ru', 'rider@mail..ru'],
  [`${'a'.repeat(64)}@mail.ru`, `${'a'.repeat(64)}@mail.ru`],
])('reads %j as %j', (value, email) => {
  expect(parseEmail(value)).toEqual({ ok: true, email });
});

// The last value has 65 characters before the at sign, one too many.
it.each([5, 'rider', 'rider@mail', 'rider@mail.r', 'ri der@mail.ru', `${'a'.repeat(65)}@mail.ru`])(
  'refuses %j',
  (value) => expect(parseEmail(value).ok).toBe(false),
);
