/*
 * Picks the text for a refused blacklist change, looking at the `phone` field before the status.
 */
import { messageFor } from '@/core/messages';
import { ru } from '@/i18n';
import { refusalText, refusedField } from '../api/refusals';

const texts = ru.staffBatchRiders;

export function blacklistFailureText(error: unknown): string {
  const phone = refusedField(error, 'phone');
  // Only the code `staff` has its own text; other phone refusals read as an invalid number.
  if (phone) return phone.code === 'staff' ? texts.blacklistStaff : texts.blacklistInvalid;
  return refusalText(error, { '409 exists': texts.blacklistExists, 404: texts.blacklistGone });
}

export const contactFailureText = (error: unknown): string =>
  refusedField(error, 'phone') ? texts.contactInvalid : messageFor(error);
