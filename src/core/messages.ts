/*
 * Turns whatever a failed call threw into a text for the user. Codes whose text needs a wait or
 * the error's own detail go through the switch; the others are looked up in a fixed table. What
 * neither of them knows gets the general text.
 */
import { ru } from '@/i18n';
import { wireMap } from '@/i18n/wire-map';
import { ApiError, DEFAULT_WAIT_SEC } from './http/api-error';

const { errors } = ru;

const textByCode = wireMap({
  web_unavailable: errors.webUnavailable,
  web_locks_unavailable: errors.webUnavailable,
  web_origin_unavailable: errors.webServiceUnavailable,
  web_storage_unavailable: errors.webStorageUnavailable,
  web_lock_timeout: errors.webLockBusy,
  web_session_changed: errors.webSessionChanged,
  web_invalid_response: errors.webInvalidResponse,
  open_fine: errors.open_fine,
  already_done: errors.already_done,
  invalid_phone: errors.invalid_phone,
  invalid_channel: errors.invalid_channel,
  daily_limit: errors.daily_limit,
  send_failed: errors.send_failed,
  invalid_code: errors.invalid_code,
  malformed_code: errors.malformed_code,
  ticket_expired: errors.ticket_expired,
  wrong_password: errors.wrong_password,
  password_exists: errors.password_exists,
  network: errors.network,
  no_server: errors.no_server,
  forbidden: errors.forbidden,
  pii_locked: errors.pii_locked,
  not_found: errors.not_found,
});

/** What to tell the user about any failed call that the feature has no words of its own for. */
export function messageFor(error: unknown): string {
  // A `TypeError` or another error without a code of the server's has nothing to look up.
  if (!(error instanceof ApiError)) return errors.unknown;
  const seconds = error.retryAfterSec ?? DEFAULT_WAIT_SEC;

  switch (error.code) {
    case 'cooldown':
      return errors.cooldown(seconds);
    case 'password_locked':
      return errors.password_locked(seconds);
    case 'rate_limited':
      return errors.rate_limited(seconds);
    case 'weak_password':
      return error.detail ?? errors.unknown;
    case 'blacklisted':
      return error.detail ?? ru.staffBatchRiders.blacklistedFallback;
    default:
      // The code may be one that the table lacks, or a name such as `constructor`, which must not
      // find what objects inherit.
      return textByCode[error.code] ?? errors.unknown;
  }
}
