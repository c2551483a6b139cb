/**
 * Reads an optional email address: blank input is valid and gives null, other input is trimmed and
 * checked for shape.
 */
export const EMAIL_MAX_LENGTH = 254;

/**
 * The parts can together exceed the whole limit, so length is tested separately.
 */
const ADDRESS = /^[^\s@]{1,64}@[^\s@]{1,190}\.[A-Za-z]{2,}$/;

/** `email` is null where none was given. */
export type EmailCheck = { ok: true; email: string | null } | { ok: false };

export function parseEmail(value: unknown): EmailCheck {
  if (value === undefined || value === null) return { ok: true, email: null };
  if (typeof value !== 'string') return { ok: false };
  const email = value.trim();
  if (email === '') return { ok: true, email: null };
  return email.length <= EMAIL_MAX_LENGTH && ADDRESS.test(email)
    ? { ok: true, email }
    : { ok: false };
}
