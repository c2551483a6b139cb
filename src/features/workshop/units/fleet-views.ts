/*
 * Turns fleet counts and a unit's repair fields into display texts, and decides which repair
 * action a unit offers. Callers pass in the counts, the unit and the permission check, so nothing
 * is loaded or stored here. The badge, the longer line and the action all look at `inRepair`
 * first, and the two texts ignore the stage and the date of a unit that isn't in repair.
 */
import type { UnitCounts, UnitItem, UnitTally } from '@tavo/contract/schemas/staff-metrics';
import { fmtDayMonthTime } from '@tavo/domain/calendar';
import { workshopLine, workshopSplitText, workshopStageWord } from '@tavo/domain/workshop-totals';
import type { Can } from '@/features/staff/panel/panel-store';
import { ru } from '@/i18n';

const texts = ru.workshop5;

/**
 * With 7 rented, 3 free, 2 in repair, 0 other and a total of 12, the line reads as the label, "12
 * =", and three terms joined by " + ". The fourth term appears only above zero. The total is
 * printed as received, not summed here.
 */
export function tallyLine(label: string, tally: UnitTally): string {
  const split = tally.workshop ? ` (${workshopSplitText(tally.workshop)})` : '';
  const terms = [
    `${texts.countRented} ${tally.rented}`,
    `${texts.countFree} ${tally.free}`,
    `${texts.countRepair} ${tally.repair}${split}`,
    ...(tally.other > 0 ? [`${texts.countOther} ${tally.other}`] : []),
  ];
  return `${label} ${tally.total} = ${terms.join(' + ')}`;
}

export function fleetFormulaLines(counts: UnitCounts | undefined): string[] {
  if (!counts) return [];
  const tallies = [
    tallyLine(texts.countBikes, counts.bikes),
    tallyLine(texts.countBatteries, counts.batteries),
  ];
  // Without workshop totals the result is just the bike and battery lines. With them the workshop
  // line goes first and the rest lines go last, each only if its count is above zero; a missing
  // `workshopRest` counts as zeros.
  if (!counts.workshop) return tallies;
  const { other = 0, noCard = 0 } = counts.workshopRest ?? {};
  return [
    workshopLine(counts.workshop),
    ...tallies,
    ...(other > 0 ? [texts.workshopRestOther(other)] : []),
    ...(noCard > 0 ? [texts.workshopRestNoCard(noCard)] : []),
  ];
}

type RepairState = Pick<UnitItem, 'inRepair' | 'repairSince' | 'stage'>;

export function unitRepairBadge({ inRepair, stage }: RepairState): string | null {
  if (!inRepair) return null;
  return stage ? workshopStageWord(stage) : texts.inRepair;
}

/**
 * The default turns an absent date into null, so one check covers both cases and the text falls
 * back to the plain "in repair" wording. The stage, if known, is added after a comma.
 */
export function unitRepairLine({
  inRepair,
  repairSince = null,
  stage,
}: RepairState): string | null {
  if (!inRepair) return null;
  const since =
    repairSince === null
      ? texts.inRepair
      : texts.repairSince(fmtDayMonthTime(new Date(repairSince)));
  return stage ? `${since}, ${texts.stageLine(workshopStageWord(stage))}` : since;
}

export type RepairAction =
  | { kind: 'workshop' | 'intake'; title: string }
  | { kind: 'toggle'; title: string; doneText: string };

/**
 * The first match wins. A unit in repair gets 'workshop' without any permission check. Otherwise
 * intake goes before the plain toggle, so a member with both `intake` and `logRepairs` is led
 * through intake. A member with neither gets null, which means no button.
 */
export function repairAction({ inRepair }: RepairState, can: Can): RepairAction | null {
  if (inRepair) return { kind: 'workshop', title: ru.repair221.backFromRepair };
  if (can('intake')) return { kind: 'intake', title: texts.sendToRepair };
  if (!can('logRepairs')) return null;
  return { kind: 'toggle', title: texts.sendToRepair, doneText: texts.sentToRepair };
}

export const pickUnit = (units: readonly UnitItem[], id: string): UnitItem | null =>
  units.find((unit) => unit.id === id) ?? null;
