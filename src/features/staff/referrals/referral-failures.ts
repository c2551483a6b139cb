/*
 * Turns a refused referral request into a text for staff, with one function for each kind of
 * request. A refusal tied to a field is looked at first, then the table keyed by status and code.
 */
import { ru } from '@/i18n';
import { refusalText, refusedField, refusedNameText } from '../api/refusals';

const texts = ru.staffBatchRiders;

export function referralFailureText(error: unknown): string {
  // The client's own code is refused as a problem of the `code` field, so it is tested apart from
  // the table.
  if (refusedField(error, 'code')?.code === 'self') return ru.referrals.selfCode;
  return refusalText(error, {
    '404 unknown_code': ru.referrals.unknownCode,
    '409 already_linked': ru.referrals.alreadyLinked,
    '409 no_change': ru.referrals.alreadyMarked,
  });
}

export const inviteFailureText = (error: unknown): string =>
  refusedPhoneText(error) ??
  refusalText(error, {
    '409 registered': texts.inviteRegistered,
    '409 exists': texts.inviteExists,
    '409 blacklisted': texts.inviteBlacklisted,
  });

/**
 * Consent comes first, then name, then phone: if several fields are refused, only the first in
 * this order is told.
 */
export function clientFailureText(error: unknown): string {
  if (refusedField(error, 'paperConsent')) return texts.clientConsentNeeded;
  return (
    refusedNameText(error) ??
    refusedPhoneText(error) ??
    refusalText(error, {
      '409 registered': texts.clientRegistered,
      '409 blacklisted': texts.clientBlacklisted,
    })
  );
}

/**
 * Null means that the phone was not refused, which lets the callers' `??` go on to the next test.
 */
function refusedPhoneText(error: unknown): string | null {
  const phone = refusedField(error, 'phone');
  if (!phone) return null;
  return phone.code === 'staff' ? texts.staffPhone : texts.phoneInvalid;
}
