/*
 * Checks how failures and typed addresses become what the profile form shows or sends. Errors are
 * built by hand, so no request is made.
 */
import { expect, it } from 'vitest';
import { ApiError, type FieldError } from '@/core/http/api-error';
import { ru } from '@/i18n';
import { deletionFailureText, emailChanged, emailPatch, formErrorsFor } from './profile-form';

/**
 * A 400 that carries field errors, in the order given.
 */
const refused = (...fields: FieldError[]) =>
  new ApiError(400, 'invalid', undefined, undefined, fields);

// A name's own message wins over its code. In the last case the name has two errors and the first
// is kept, the e-mail's message 'bad' gives way to the fixed text, and `consents`, having no field
// in the form, ends up under `form`.
it.each([
  [new ApiError(0, 'network'), { form: ru.errors.network }],
  [refused({ field: 'name', code: 'x', message: 'Так нельзя' }), { name: 'Так нельзя' }],
  [refused({ field: 'name', code: 'too_long' }), { name: ru.profile.nameTooLong }],
  [refused({ field: 'name', code: 'x' }), { name: ru.profile.nameInvalid }],
  [
    refused(
      { field: 'name', code: 'letters' },
      { field: 'name', code: 'too_long' },
      { field: 'email', code: 'x', message: 'bad' },
      { field: 'consents', code: 'x' },
    ),
    {
      name: 'Только русские буквы и дефис — как в паспорте.',
      email: ru.profile.emailInvalid,
      form: ru.errors.unknown,
    },
  ],
])('words a refused form (%#)', (error, expected) => {
  expect(formErrorsFor(error)).toEqual(expected);
});

it('removes an e-mail that was emptied, and saves only what changed', () => {
  expect(emailChanged(' a@b.ru ', 'a@b.ru')).toBe(false);
  expect(emailChanged('', 'a@b.ru')).toBe(true);
  // A blank field means removal, not a malformed address.
  expect(emailPatch(' ')).toEqual({ ok: true, patch: { email: null } });
  expect(emailPatch('a@b')).toEqual({ ok: false, error: ru.profile.emailInvalid });
});

it('tells staff why their card stays', () => {
  expect(deletionFailureText(new ApiError(409, 'staff'))).toMatch(/^Это служебная карточка/);
  expect(deletionFailureText(new ApiError(409, 'open_fine'))).toMatch(/штраф/);
});
