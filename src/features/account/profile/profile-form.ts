import type { PatchMeRequest } from '@tavo/contract/schemas/me';
import { parseEmail } from '@tavo/domain/emails';
import { fioProblemText } from '@tavo/domain/full-names';
import { ApiError, type FieldError } from '@/core/http/api-error';
import { messageFor } from '@/core/messages';
import { ru } from '@/i18n';

/** What to show at each field; `form` belongs to none of them. */
export type FormErrors = Partial<Record<'name' | 'email' | 'form', string>>;

export type EmailPatch = { ok: true; patch: PatchMeRequest } | { ok: false; error: string };

export const emailChanged = (typed: string, saved: string | null) => typed.trim() !== (saved ?? '');

export function emailPatch(typed: string): EmailPatch {
  const address = parseEmail(typed);
  return address.ok
    ? { ok: true, patch: { email: address.email } }
    : { ok: false, error: ru.profile.emailInvalid };
}

export const adsPatch = (on: boolean, adsVersion: string): PatchMeRequest =>
  on ? { consentAds: true, adsVersion } : { consentAds: false };

export function formErrorsFor(error: unknown): FormErrors {
  const fields = error instanceof ApiError ? error.fields : [];
  if (fields.length === 0) return { form: messageFor(error) };
  // The first error of a field is the one to show.
  return Object.fromEntries(fields.map(fieldText).reverse());
}

/** For an action that has no fields to show a failure at. */
export const formFailureText = (error: unknown) => formErrorsFor(error).form ?? ru.errors.unknown;

/** A colleague who looks at the app as a rider has a card that only the park removes. */
export const deletionFailureText = (error: unknown) =>
  error instanceof ApiError && error.code === 'staff'
    ? ru.staffBatchRiders.deleteStaff
    : formFailureText(error);

function fieldText({ field, code, message }: FieldError): [keyof FormErrors, string] {
  if (field === 'email') return ['email', ru.profile.emailInvalid];
  if (field !== 'name') return ['form', ru.errors.unknown];
  return ['name', message ?? fioProblemText(code) ?? otherNameProblem(code)];
}

const otherNameProblem = (code: string) =>
  code === 'too_long' ? ru.profile.nameTooLong : ru.profile.nameInvalid;
