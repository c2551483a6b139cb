/*
 * Prepares blacklist data for display and checks a typed number before it is sent.
 */
import type { BlacklistList } from '@tavo/contract/schemas/blacklist';
import { fmtDayMonthTime } from '@tavo/domain/calendar';
import { formatRussianMobile, normalizeRussianMobile } from '@tavo/domain/phones';
import { ru } from '@/i18n';

export interface BlacklistRow {
  /**
   * Kept as received, while `title` holds the formatted number.
   */
  phone: string;
  title: string;
  reason: string | null;
  line: string;
}

const texts = ru.staffBatchRiders;

/**
 * A missing or blank reason becomes null, so `'  '` yields no reason line. A role without a
 * lower-case text shows its own name.
 */
export function blacklistRows({ items }: Pick<BlacklistList, 'items'>): BlacklistRow[] {
  return items.map(({ phone, reason, createdAt, adminTitle }) => ({
    phone,
    title: formatRussianMobile(phone),
    reason: reason?.trim() ? texts.blacklistReasonLine(reason) : null,
    line: texts.blacklistLine(
      fmtDayMonthTime(new Date(createdAt)),
      texts.roleLower[adminTitle] ?? adminTitle,
    ),
  }));
}

/**
 * Null means the number can be used.
 */
export const addPhoneProblem = (text: string): string | null =>
  normalizeRussianMobile(text) ? null : texts.blacklistInvalid;

/**
 * A null contact is formatted as an empty string.
 */
export const contactDraft = (contact: string | null): string => formatRussianMobile(contact ?? '');
