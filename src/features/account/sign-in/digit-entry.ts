import { normalizeRussianMobile } from '@tavo/domain/phones';
import { ru } from '@/i18n';

/** A digit, or the key that takes the last one back. */
export type Key = string;
export const BACK_KEY = 'back';

export const PHONE_DIGITS = 10;
export const CODE_LENGTH = 4;

const press = (length: number) => (digits: string, key: Key) => {
  if (key === BACK_KEY) return digits.slice(0, -1);
  return digits.length < length ? digits + key : digits;
};

export const pressPhoneKey = press(PHONE_DIGITS);
export const pressCodeKey = press(CODE_LENGTH);

export const isCodeComplete = (code: string) => code.length === CODE_LENGTH;

export type PhoneCheck = { ok: true; phone: string } | { ok: false; error: string };

export function checkPhone(text: string): PhoneCheck {
  const phone = normalizeRussianMobile(text);
  return phone === null ? { ok: false, error: ru.auth.phoneInvalid } : { ok: true, phone };
}

/** The number as typed so far, with a line for each digit to come. */
export function phoneMask(digits: string): string {
  const places = digits.padEnd(PHONE_DIGITS, '_').slice(0, PHONE_DIGITS);
  return places.replace(/^(.{3})(.{3})(.{2})/, '$1 $2-$3-');
}

export function resendWaitSec(resendAt: number, now: number): number {
  return Math.max(0, Math.ceil((resendAt - now) / 1000));
}
