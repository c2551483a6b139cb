import { can, type Role } from './roles';
import { stageAction, type WorkshopStage } from './workshop-stages';

export const UNIT_NOTE_STATUSES = ['todo', 'partial', 'done'] as const;
export type UnitNoteStatus = (typeof UNIT_NOTE_STATUSES)[number];

export const UNIT_NOTE_TEXT_MAX = 1000;

/** What one staff member may do to a note; `done` is the report on the finished work. */
export interface NoteRights {
  progress: boolean;
  text: boolean;
  remove: boolean;
  done: boolean;
}

interface TimedNote {
  status: UnitNoteStatus;
  remindAt: number | null;
}

export function isOpenNote(status: UnitNoteStatus): boolean {
  return status !== 'done';
}

export function canAddNote(role: Role, stage: WorkshopStage | null): boolean {
  return role === 'owner' || can(role, stage ? stageAction(stage) : 'workshopRepair');
}

export function noteRights(
  user: { role: Role; phone: string },
  note: { authorPhone: string },
  stage: WorkshopStage | null,
): NoteRights {
  const { role, phone } = user;
  const own = role === 'owner' || note.authorPhone === phone;
  return {
    progress: own || (stage !== null && can(role, stageAction(stage))),
    text: own,
    remove: own,
    done: can(role, 'workshopRepair') || can(role, 'workshopCosmetic'),
  };
}

/** The timer has run out on work that is still open, reminded of or not. */
export function isNoteTimerOverdue(note: TimedNote, now: number): boolean {
  return note.remindAt !== null && note.remindAt <= now && isOpenNote(note.status);
}

/** The reminder is to be sent, once. */
export function noteReminderDue(
  note: TimedNote & { remindedAt: number | null },
  now: number,
): boolean {
  return note.remindedAt === null && isNoteTimerOverdue(note, now);
}
