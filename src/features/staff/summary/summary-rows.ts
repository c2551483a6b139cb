/*
 * Builds the rows of the summary lists from the server's records. Client lists and the repair
 * history take different records and sort differently, but both end as SummaryRow, which one sheet
 * can draw. The current time is passed in, so the same input gives the same wording.
 */
import type {
  RepairRecord,
  SummaryClient,
  SummaryListKind,
} from '@tavo/contract/schemas/staff-metrics';
import { isInstant, nskDaysBetween } from '@tavo/domain/park-time';
import { formatRussianMobile } from '@tavo/domain/phones';
import { joinFacts } from '@tavo/domain/text';
import { unitDisplayTitle } from '@tavo/domain/unit-numbers';
import { nskStamp } from '@/features/workshop/sos/stamps';
import { repairMetaLine } from '@/features/workshop/units/repair-log';
import { ru } from '@/i18n';

const texts = ru.summary7;

/**
 * Serves at run time to check a list name from a tile's filter, and as the source of the
 * SummaryList type. A name added here won't compile until SUMMARY_EMPTY_TEXT has a text for it.
 */
export const SUMMARY_LISTS = ['newWeek', 'maintenanceSoon', 'repairs'] as const;
export type SummaryList = (typeof SUMMARY_LISTS)[number];

export const SUMMARY_EMPTY_TEXT: Record<SummaryList, string> = {
  newWeek: texts.emptyNewWeek,
  maintenanceSoon: texts.emptyMaintenanceSoon,
  repairs: texts.emptyRepairs,
};

export interface SummaryRow {
  key: string;
  title: string;
  lines: string[];
  /** Whose card the row opens. */
  riderId: string | null;
}

export function maintenanceWhen(dueAt: number | null, now: number): string {
  if (!isInstant(dueAt)) return texts.maintenanceUnknown;
  // Counts days of the park's calendar, not spans of 24 hours: at 23:30, a date at noon tomorrow
  // is 1 and reads as tomorrow.
  const days = nskDaysBetween(now, dueAt);
  if (days < 0) return texts.maintenancePassed;
  if (days === 0) return texts.maintenanceToday;
  return days === 1 ? texts.maintenanceTomorrow : texts.maintenanceIn(days);
}

/**
 * For a verified client the second fact is false instead of a text.
 */
function joinedLine({ createdAt, verified }: SummaryClient): string {
  return joinFacts(texts.inAppSince(nskStamp(createdAt)), !verified && texts.waitsVerify);
}

export function summaryClientRows(
  items: readonly SummaryClient[],
  list: SummaryListKind,
  now: number,
): SummaryRow[] {
  // Smaller ranks come first. Negating createdAt puts the newest client on top; for maintenance
  // the earliest date leads, and a client without one goes to the end.
  const rank = ({ createdAt, maintenanceDueAt }: SummaryClient) =>
    list === 'newWeek' ? -createdAt : (maintenanceDueAt ?? Number.MAX_SAFE_INTEGER);
  // Sorting works in place, so it is done on a copy and the caller's array keeps its order.
  return [...items]
    .sort((a, b) => rank(a) - rank(b))
    .map((client) => {
      const { riderId, name, phone, maintenanceDueAt } = client;
      const status =
        list === 'newWeek' ? joinedLine(client) : maintenanceWhen(maintenanceDueAt, now);
      return {
        key: riderId,
        title: name.trim() ? name : ru.staff.noName,
        lines: phone.trim() ? [formatRussianMobile(phone), status] : [status],
        riderId,
      };
    });
}

export function repairHistoryRows(items: readonly RepairRecord[]): SummaryRow[] {
  // Newest first; at equal times the greater id goes first, so 'r2' precedes 'r1' whatever order
  // they arrived in.
  return [...items]
    .sort((a, b) => b.createdAt - a.createdAt || (a.id < b.id ? 1 : -1))
    .map((record) => ({
      key: record.id,
      title: record.unitTitle === null ? texts.noUnit : unitDisplayTitle(record.unitTitle),
      lines: [record.text, repairMetaLine(record)],
      riderId: null,
    }));
}
