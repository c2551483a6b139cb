/*
 * Prepares what the call-in screen shows: the number to dial, the seconds left and the text for a
 * failure.
 */
import { ru } from '@/i18n';
import { ApiError, DEFAULT_WAIT_SEC } from '../http/api-error';
import { messageFor } from '../messages';

const RUSSIAN_NUMBER = /^7(\d{3})(\d{3})(\d{2})(\d{2})$/;

/** The number to call, as people write it. */
export function callInDisplay(callTo: string): string {
  // `74950001122` becomes `+7 495 000-11-22`, and area 800 starts with `8 800` instead. Any other
  // shape is shown whole after a plus.
  const [, area, a, b, c] = RUSSIAN_NUMBER.exec(callTo) ?? [];
  if (area === undefined) return `+${callTo}`;
  return `${area === '800' ? '8 800' : `+7 ${area}`} ${a}-${b}-${c}`;
}

export const callInDialUrl = (callTo: string): string => `tel:+${callTo}`;

export const callInTollFree = (callTo: string): boolean => /^7800\d{7}$/.test(callTo);

/**
 * Rounds up, so 1500 ms show as 2 and zero appears only once the time is over.
 */
export const callInSecondsLeft = (expiresAt: number, now: number): number =>
  Math.max(0, Math.ceil((expiresAt - now) / 1000));

export function callInFailureText(error: unknown): string {
  if (error instanceof ApiError) {
    const { status, code } = error;
    if (status === 401) {
      return code === 'call_expired' ? ru.auth.callInExpired : ru.auth.callInFailed;
    }
    if (status === 503 && code === 'call_in_unavailable') return ru.auth.callInUnavailable;
    // Without a wait given by the error, the default one is named.
    if (status === 429 && code === 'too_many') {
      return ru.errors.cooldown(error.retryAfterSec ?? DEFAULT_WAIT_SEC);
    }
  }
  return messageFor(error);
}
