/*
 * Turns a note and a moment into the texts, tones and permissions that a card draws, and holds the
 * option lists and the length rule for note texts. The time comes in as an argument, so a caller
 * decides when a timer counts as overdue.
 */
import type { UnitNote } from '@tavo/contract/schemas/workshop';
import { INSPECTION_POINTS, inspectionPointLabel } from '@tavo/domain/intake-points';
import { MAINTENANCE_CHECKS } from '@tavo/domain/maintenance-checklist';
import { kopecksText } from '@tavo/domain/money';
import { nskDateTimeText } from '@tavo/domain/park-time';
import { STAFF_TITLE_WORD } from '@tavo/domain/roles';
import { isNoteTimerOverdue, isOpenNote, UNIT_NOTE_TEXT_MAX } from '@tavo/domain/unit-notes';
import { ru } from '@/i18n';

const texts = ru.staffBatchWorkshop;

export const NOTE_STATUS_OPTIONS = [
  { key: 'todo', label: texts.statusTodo, tone: 'muted' },
  { key: 'partial', label: texts.statusPartial, tone: 'gold' },
  { key: 'done', label: texts.statusDone, tone: 'success' },
] as const;

/** The points of an inspection that no maintenance check covers. */
const OTHER_POINTS = new Set(['charger', 'helmet', 'couplings', 'cleanliness', 'other']);

export const NOTE_POINT_OPTIONS = [
  ...MAINTENANCE_CHECKS,
  ...INSPECTION_POINTS.filter(({ key }) => OTHER_POINTS.has(key)),
];

/**
 * Counts after trimming: blanks alone can't be saved, and blanks around a text of full length
 * don't push it over the limit.
 */
export function canSaveNoteText(text: string): boolean {
  const { length } = text.trim();
  return length > 0 && length <= UNIT_NOTE_TEXT_MAX;
}

export type NoteView = ReturnType<typeof noteView>;

export function noteView(note: UnitNote, now: number) {
  const { id, text, status, remindAt, rights, doneText = null, doneAt = null } = note;
  // A status without an option here would be shown by its own key, in the muted tone.
  const option = NOTE_STATUS_OPTIONS.find(({ key }) => key === status);
  const title = STAFF_TITLE_WORD[note.authorTitle];
  const author = note.mine ? `${title} (${texts.mine})` : title;
  // A note marked for charge with an amount of 0 gets no charge line.
  const isCharged = note.charge && note.amountKopecks > 0;
  const timerOverdue = isNoteTimerOverdue(note, now);
  const timerLine = timerOverdue ? texts.timerOverdue : texts.timerAt;
  // A missing `rights.done` counts as no. An empty `doneText` becomes null, and its date is then
  // left out too.
  return {
    id,
    point: inspectionPointLabel(note.point),
    text,
    status,
    statusLabel: option?.label ?? status,
    statusTone: option?.tone ?? 'muted',
    open: isOpenNote(status),
    metaText: texts.noteMeta(author, nskDateTimeText(note.createdAt)),
    chargeText: isCharged ? texts.noteCharge(kopecksText(note.amountKopecks)) : null,
    timerText: remindAt === null ? null : timerLine(nskDateTimeText(remindAt)),
    timerOverdue,
    canProgress: rights.progress,
    canEditText: rights.text,
    canRemove: rights.remove,
    canDone: rights.done === true,
    doneText: doneText || null,
    doneMeta: doneText && doneAt !== null ? ru.noteDone222.meta(nskDateTimeText(doneAt)) : null,
  };
}
