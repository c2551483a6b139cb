/*
 * Writes a rider's own unpaid fines as text for display. Unlike the staff rows it takes no current
 * time, so a promise is shown by its date alone, without days left or overdue.
 */
import type { RiderFine } from '@tavo/contract/schemas/intake';
import { kopecksText } from '@tavo/domain/money';
import { nskDayText } from '@tavo/domain/park-time';
import { unitDisplayTitle } from '@tavo/domain/unit-numbers';
import { ru } from '@/i18n';

export interface RiderFineView {
  id: string;
  unitText: string | null;
  items: { text: string; amountText: string }[];
  totalText: string;
  statusText: string;
}

/** What the rider still owes, oldest first. */
export function riderFineViews(fines: readonly RiderFine[]): RiderFineView[] {
  const texts = ru.staffBatchWorkshop;
  // filter returns a new array, so the sort that follows doesn't reorder the caller's list. An
  // unpaid fine without a promised date reads the same as one awaiting a decision.
  return fines
    .filter(({ status }) => status !== 'paid')
    .sort((a, b) => a.createdAt - b.createdAt)
    .map(({ id, unitTitle, items, totalKopecks, status, promisedAt }) => ({
      id,
      unitText: unitTitle === null ? null : texts.riderFineUnit(unitDisplayTitle(unitTitle)),
      items: items.map((item) => ({
        text: item.text,
        amountText: kopecksText(item.amountKopecks),
      })),
      totalText: texts.riderFineTotal(kopecksText(totalKopecks)),
      statusText:
        status === 'unpaid' && promisedAt !== null
          ? texts.riderFinePromised(nskDayText(promisedAt))
          : texts.riderFinePending,
    }));
}
