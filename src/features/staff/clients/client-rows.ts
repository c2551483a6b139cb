/*
 * Builds the texts of one row in the list of clients: a badge, a line of facts and a battery
 * count. All are derived from the row alone, and null means that there is nothing to show.
 */
import type { ClientRow } from '@tavo/contract/schemas/staff';
import { fmtShort } from '@tavo/domain/calendar';
import { formatRussianMobile } from '@tavo/domain/phones';
import { joinFacts } from '@tavo/domain/text';
import { ru } from '@/i18n';
import type { BadgeTone } from '@/ui/display/labels';
import { modelName } from '../panel/model-name';

/**
 * Null and negative counts both fall through to the vague wording: 4 names the number of days, -2
 * only says that the end is near.
 */
export function endingText(daysLeft: number | null): string {
  if (daysLeft === 0) return ru.clients5.endsToday;
  if (daysLeft === 1) return ru.clients5.endsTomorrow;
  return daysLeft !== null && daysLeft > 1 ? ru.clients5.endsIn(daysLeft) : ru.clients5.endsSoon;
}

/** The most pressing thing about a client; none for a confirmed one without a rent. */
export function rowBadge(row: ClientRow): { text: string; tone: BadgeTone } | null {
  // The order sets the priority: a running rent outranks a missing app, and a missing app outranks
  // an unverified account.
  if (row.rent === 'overdue') return { text: ru.staff.chipOverdue, tone: 'danger' };
  if (row.rent === 'ending') return { text: endingText(row.rentDaysLeft), tone: 'gold' };
  if (row.rent === 'rent') return { text: ru.staff.chipRent, tone: 'success' };
  if (!row.hasApp) return { text: ru.staff.chipNoApp, tone: 'muted' };
  return row.verified ? null : { text: ru.staff.chipUnverified, tone: 'gold' };
}

/**
 * A rentEndsAt left over from a finished rent isn't shown, because the rent state must also differ
 * from 'none'.
 */
export function clientRowLine({ phone, bikeTitle, modelId, rent, rentEndsAt }: ClientRow): string {
  return joinFacts(
    phone !== null && formatRussianMobile(phone),
    bikeTitle ?? (modelId === null ? ru.staff.noBike : modelName(modelId)),
    rent !== 'none' && rentEndsAt !== null && ru.staff.until(fmtShort(new Date(rentEndsAt))),
  );
}

export const batteriesLine = ({ batteries }: ClientRow): string | null =>
  batteries > 0 ? ru.clientCard.batteries(batteries) : null;
