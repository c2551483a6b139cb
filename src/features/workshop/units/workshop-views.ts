/*
 * Decides which workshop blocks a staff member sees, and turns units and reminders into rows of
 * finished text for them. The functions are pure: they take the data and the permission check as
 * arguments and keep nothing between calls. Stage rows and note reminders name a unit through the
 * same fallback, so a unit without a title reads alike in both.
 */
import type {
  WorkshopReminder,
  WorkshopStage,
  WorkshopUnit,
} from '@tavo/contract/schemas/workshop';
import { kopecksText } from '@tavo/domain/money';
import { nskDateTimeText } from '@tavo/domain/park-time';
import { unitDisplayTitle } from '@tavo/domain/unit-numbers';
import type { Can } from '@/features/staff/panel/panel-store';
import { ru } from '@/i18n';

const texts = ru.staffBatchWorkshop;

/**
 * Intake and fines hang on their own permissions, but repair and cosmetic also need logRepairs.
 * Someone who holds workshopRepair alone therefore sees no block.
 */
export function workshopBlocks(can: Can) {
  const worksHere = can('logRepairs');
  return {
    reminders: worksHere,
    stats: worksHere,
    intake: can('intake'),
    repair: worksHere && can('workshopRepair'),
    fines: can('manageFines'),
    cosmetic: worksHere && can('workshopCosmetic'),
  };
}

/**
 * A title of nothing but spaces counts as missing, just as null does, and the id stands in for it.
 */
export function unitTitle({ unitId, title }: Pick<WorkshopUnit, 'unitId' | 'title'>): string {
  return title?.trim() ? unitDisplayTitle(title) : texts.unitFallback(unitId);
}

export interface StageRow {
  unitId: string;
  title: string;
  sinceText: string;
  notesText: string;
  overdueText: string | null;
}

/**
 * Only a missing stageAt falls back to since; a stageAt of 0 is kept, which || would lose.
 */
const enteredAt = ({ stageAt, since }: WorkshopUnit) => stageAt ?? since;

/** Whoever has waited longest on the stage comes first. */
export function stageRows(units: readonly WorkshopUnit[], stage: WorkshopStage): StageRow[] {
  const since = stage === 'repair' ? texts.sinceRepair : texts.sinceCosmetic;
  // The filter makes a new array, so the sort in place leaves the caller's units in their order.
  return units
    .filter((unit) => unit.stage === stage)
    .sort((a, b) => enteredAt(a) - enteredAt(b))
    .map((unit) => ({
      unitId: unit.unitId,
      title: unitTitle(unit),
      sinceText: since(nskDateTimeText(enteredAt(unit))),
      notesText: unit.openNotes > 0 ? texts.openNotes(unit.openNotes) : texts.noOpenNotes,
      overdueText: unit.overdueTimers > 0 ? texts.overdueTimers(unit.overdueTimers) : null,
    }));
}

export interface ReminderLine {
  key: string;
  text: string;
  /** The unit that the line opens. */
  unitId: string | null;
}

export function reminderLines(reminders: readonly WorkshopReminder[]): ReminderLine[] {
  return reminders.map((reminder) => {
    // The prefixes keep the keys of a fine and a note apart even if their ids are equal. A fine
    // has no unit to open, hence its null unitId.
    if (reminder.kind === 'fine') {
      const { fineId, riderName, totalKopecks, overdueDays } = reminder;
      const text = texts.reminderFine(riderName, kopecksText(totalKopecks), overdueDays);
      return { key: `f:${fineId}`, text, unitId: null };
    }
    const { noteId, unitId } = reminder;
    const unit = unitTitle({ unitId, title: reminder.unitTitle });
    return { key: `n:${noteId}`, text: texts.reminderNote(reminder.text, unit), unitId };
  });
}
