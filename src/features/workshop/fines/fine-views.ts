/*
 * Prepares fines for the staff list: sorts them by urgency and writes each one's rider, bike, sums
 * and status as text. Bucket, overdue mark and status line are all worked out from the same now,
 * so a card's place and its wording agree.
 */
import type { StaffFine, StaffFineRider } from '@tavo/contract/schemas/intake';
import { type FineBucket, fineBucket, fineOverdueDays, isFineOverdue } from '@tavo/domain/fines';
import { kopecksText } from '@tavo/domain/money';
import { nskDaysBetween, nskDayText } from '@tavo/domain/park-time';
import { unitDisplayTitle } from '@tavo/domain/unit-numbers';
import { ru } from '@/i18n';

const texts = ru.staffBatchWorkshop;

export type FineRow = ReturnType<typeof fineRow>;

/**
 * Lower numbers come first; the gaps don't matter, only the order.
 */
const URGENCY: Record<FineBucket, number> = { overdue: 0, pending: 1, unpaid: 2, paid: 3 };

/** The most urgent first, by the device's clock: the server's buckets age while the list is shown. */
export function fineRows(fines: readonly StaffFine[], now: number): FineRow[] {
  // A fine with no promise is placed by its creation time. This is compared only within a bucket,
  // when the urgency difference is 0.
  const dueAt = ({ promisedAt, createdAt }: StaffFine) => promisedAt ?? createdAt;
  // Of overdue fines the earliest promise is also the longest overdue.
  return [...fines]
    .sort(
      (a, b) => URGENCY[fineBucket(a, now)] - URGENCY[fineBucket(b, now)] || dueAt(a) - dueAt(b),
    )
    .map((fine) => fineRow(fine, now));
}

/**
 * Items keep amountKopecks beside the text, because the card's editor builds its fields and
 * request from the row.
 */
function fineRow(fine: StaffFine, now: number) {
  return {
    id: fine.id,
    riderText: riderText(fine.rider),
    unitText: fine.unitTitle === null ? null : texts.fineUnit(unitDisplayTitle(fine.unitTitle)),
    items: fine.items.map((item) => ({ ...item, amountText: kopecksText(item.amountKopecks) })),
    totalText: texts.fineTotal(kopecksText(fine.totalKopecks)),
    statusText: statusText(fine, now),
    overdue: isFineOverdue(fine, now),
    open: fine.status !== 'paid',
  };
}

function riderText(rider: StaffFineRider): string {
  if (rider.kind === 'erased') return ru.fines228.erasedClient;
  const named = texts.fineRider(rider.name ?? ru.staff.noName, rider.phoneTail);
  return rider.kind === 'crm' ? `${named} · ${ru.fines228.noApp}` : named;
}

/**
 * The order of checks matters: paid and undecided fines leave first, so the code below has a
 * promise to work with.
 */
function statusText(fine: StaffFine, now: number): string {
  const { status, paidAt, promisedAt } = fine;
  if (status === 'paid') return texts.finePaid(paidAt === null ? '' : nskDayText(paidAt));
  if (status === 'pending' || promisedAt === null) return texts.finePending;
  const day = nskDayText(promisedAt);
  if (isFineOverdue(fine, now)) return texts.fineOverdue(fineOverdueDays(fine, now), day);
  // Calendar days again: a promise for noon today, read at 23:30, gives 0 and is worded as due
  // today, not as overdue.
  const left = nskDaysBetween(now, promisedAt);
  return texts.finePromised(day, left > 0 ? texts.leftDays(left) : texts.leftToday);
}
