import { nskDaysBetween, nskHour } from './park-time';

export const FINE_STATUSES = ['pending', 'paid', 'unpaid'] as const;
export type FineStatus = (typeof FINE_STATUSES)[number];

export const FINE_BUCKETS = ['pending', 'unpaid', 'overdue', 'paid'] as const;
export type FineBucket = (typeof FINE_BUCKETS)[number];

/** The most that one charged item, and the whole fine, may come to. */
export const FINE_AMOUNT_MAX_KOPECKS = 100_000_000;
export const FINE_REMINDER_HOUR = 9;

/** A fault found at intake; a fine that the server made of it has its own total. */
export interface ChargedItem {
  charge: boolean;
  amountKopecks: number;
}

export interface PromisedFine {
  status: FineStatus;
  promisedAt: number | null;
}

export function fineTotal(items: readonly ChargedItem[]): number {
  return items
    .filter((item) => item.charge)
    .reduce((sum, item) => sum + Math.max(0, Math.trunc(item.amountKopecks)), 0);
}

export function hasChargeableItems(items: readonly ChargedItem[]): boolean {
  return fineTotal(items) > 0;
}

export function fineWithinLimit(items: readonly ChargedItem[]): boolean {
  if (items.some((item) => item.charge && item.amountKopecks > FINE_AMOUNT_MAX_KOPECKS)) {
    return false;
  }
  return fineTotal(items) <= FINE_AMOUNT_MAX_KOPECKS;
}

/** Whole park days since the day the rider promised to pay. */
export function fineOverdueDays(fine: PromisedFine, now: number): number {
  if (fine.status !== 'unpaid' || fine.promisedAt === null) return 0;
  return Math.max(0, nskDaysBetween(fine.promisedAt, now));
}

export function isFineOverdue(fine: PromisedFine, now: number): boolean {
  return fineOverdueDays(fine, now) > 0;
}

export function fineBucket(fine: PromisedFine, now: number): FineBucket {
  return isFineOverdue(fine, now) ? 'overdue' : fine.status;
}

/** Once a day, from nine in the morning. */
export function fineReminderDue(
  fine: PromisedFine & { lastRemindedAt: number | null },
  now: number,
): boolean {
  if (!isFineOverdue(fine, now) || nskHour(now) < FINE_REMINDER_HOUR) return false;
  return fine.lastRemindedAt === null || nskDaysBetween(fine.lastRemindedAt, now) > 0;
}
