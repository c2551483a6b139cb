/*
 * Defines the workshop's figures: their kinds, their tiles and the unit rows behind them. The
 * types come from STAT_LIST_KINDS, the tiles follow its order and the route value is checked
 * against it. A tile's key travels to the list screen, where `statListKind` reads it back and
 * `statUnitRows` picks the rows for the kinds that aren't today lists.
 */
import type { WorkshopStats, WorkshopUnit } from '@tavo/contract/schemas/workshop';
import { WORKSHOP_STAGES } from '@tavo/domain/workshop-stages';
import { workshopSplitText, workshopTotalsFromCounts } from '@tavo/domain/workshop-totals';
import { ru } from '@/i18n';
import { type StageRow, stageRows } from './workshop-views';

/**
 * The order here is the order of the tiles. A new kind also needs a figure in `statTiles` and,
 * unless it is a today list, a filter in IS_LISTED; the Record types make the compiler ask for
 * both.
 */
const STAT_LIST_KINDS = [
  'inWorkshop',
  'inRepair',
  'inCosmetic',
  'releasedToday',
  'returnedToday',
  'openNotes',
  'overdueTimers',
] as const;

export type StatListKind = (typeof STAT_LIST_KINDS)[number];
export type TodayListKind = 'releasedToday' | 'returnedToday';
export type UnitListKind = Exclude<StatListKind, TodayListKind>;

export const statListKind = (value: unknown): StatListKind =>
  STAT_LIST_KINDS.find((kind) => kind === value) ?? 'inWorkshop';

export const isTodayList = (kind: StatListKind): kind is TodayListKind =>
  kind === 'releasedToday' || kind === 'returnedToday';

export interface StatTile {
  key: StatListKind;
  value: number;
  label: string;
  hint: string;
  alert: boolean;
}

export function statTiles(stats: WorkshopStats): StatTile[] {
  const texts = ru.staffBatchWorkshop;
  // The total is worked out from the two stage counts, and the same `totals` feed the first three
  // tiles and the split text, so these agree with each other.
  const totals = workshopTotalsFromCounts(stats.inRepair, stats.inCosmetic);
  const figures: Record<StatListKind, [value: number, label: string]> = {
    inWorkshop: [totals.total, texts.statInWorkshop],
    inRepair: [totals.repair, texts.statInRepair],
    inCosmetic: [totals.cosmetic, texts.statInCosmetic],
    releasedToday: [stats.releasedToday, texts.statReleased],
    // Older servers don't count these.
    returnedToday: [stats.returnedToday ?? 0, texts.statReturned],
    openNotes: [stats.openNotes, texts.statOpenNotes],
    overdueTimers: [stats.overdueTimers, texts.statOverdue],
  };
  return STAT_LIST_KINDS.map((key) => {
    const [value, label] = figures[key];
    // The tile for the whole workshop explains its number by the split between stages; the other
    // hints are fixed texts.
    const hint = key === 'inWorkshop' ? workshopSplitText(totals) : ru.workshop220.statHint[key];
    // Only overdue timers raise an alert: a value of 0 gives false and 1 gives true, while open
    // notes don't, however many there are.
    return { key, value, label, hint, alert: key === 'overdueTimers' && value > 0 };
  });
}

const IS_LISTED: Record<UnitListKind, (unit: WorkshopUnit) => boolean> = {
  inWorkshop: () => true,
  inRepair: ({ stage }) => stage === 'repair',
  inCosmetic: ({ stage }) => stage === 'cosmetic',
  // Filters units, not notes: a unit with three open notes is listed once.
  openNotes: ({ openNotes }) => openNotes > 0,
  overdueTimers: ({ overdueTimers }) => overdueTimers > 0,
};

/**
 * Filters first and then groups, so the rows come stage by stage in the order of WORKSHOP_STAGES
 * and not in the order of `units`.
 */
export function statUnitRows(units: readonly WorkshopUnit[], kind: UnitListKind): StageRow[] {
  const listed = units.filter(IS_LISTED[kind]);
  return WORKSHOP_STAGES.flatMap((stage) => stageRows(listed, stage));
}
