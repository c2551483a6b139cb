/*
 * Tests how the registration form becomes a request, which errors it reports and when it may be
 * submitted.
 */
import { expect, it } from 'vitest';
import { ru } from '@/i18n';
import { canSubmitRegistration, registrationRequest } from './registration-form';

const EDITIONS = { pdn: '2026-11-08', offer: '2026-11-16', ads: '2026-10-25' };
/**
 * The stray spaces are deliberate: the name must come out with single spaces, and an e-mail of
 * spaces alone must count as not given.
 */
const FORM = { name: ' Иванов   Пётр ', email: ' ', offer: true, pdn: true, ads: false };

it('sends what was typed in a tidy form, and no e-mail when none was given', () => {
  const consents = { pdn: '2026-11-08', offer: '2026-11-16', ads: null };
  expect(registrationRequest(FORM, EDITIONS)).toEqual({
    ok: true,
    body: { name: 'Иванов Пётр', consents },
  });
  expect(registrationRequest({ ...FORM, email: ' a@b.ru ', ads: true }, EDITIONS)).toEqual({
    ok: true,
    body: { name: 'Иванов Пётр', email: 'a@b.ru', consents: { ...consents, ads: '2026-10-25' } },
  });
});

// Both fields are wrong here: the name has 101 characters where 100 are allowed, and the address
// is no valid e-mail. Reporting only the first would make the rider submit twice to learn of both.
it('names every wrong field at once', () => {
  const form = { ...FORM, name: 'я'.repeat(101), email: 'a@b' };
  expect(registrationRequest(form, EDITIONS)).toEqual({
    ok: false,
    errors: { name: 'Слишком длинно — не больше 100 знаков.', email: ru.profile.emailInvalid },
  });
});

// FORM has `ads` unticked and still passes, so the advertising consent is not required.
it('waits for a name and both consents', () => {
  expect(canSubmitRegistration(FORM)).toBe(true);
  for (const lack of [{ name: ' ' }, { offer: false }, { pdn: false }]) {
    expect(canSubmitRegistration({ ...FORM, ...lack })).toBe(false);
  }
});
