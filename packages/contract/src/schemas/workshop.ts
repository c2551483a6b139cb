/*
 * Describes the workshop's work on units: where each one stands, the notes on its faults, its
 * moves between stages, the day's figures and the reminders. The lists of stages, moves, statuses
 * and check points come from the domain package and are turned into enums here, so the contract
 * follows them. UnitNote is the central record: it fills the note lists and also comes back in
 * UnitMoveResult. Money is in kopecks, and the small schemas at the top set the limits that the
 * requests share.
 */
import { UNIT_NOTE_STATUSES, UNIT_NOTE_TEXT_MAX } from '@tavo/domain/unit-notes';
import { WORKSHOP_MOVES, WORKSHOP_STAGES } from '@tavo/domain/workshop-stages';
import { INSPECTION_POINT_KEYS, NOTE_POINT_KEYS } from '@tavo/domain/intake-points';
import { MAINTENANCE_CHECK_KEYS } from '@tavo/domain/maintenance-checklist';
import Type, { type Static } from 'typebox';
import { StaffRole, StaffTitle } from './auth';
import { closed, Count, instantCursor, LowerUuid, nullable, optionalNull, Time } from './common';

/** Ids of units and clients in the park's CRM. */
export const CrmId = Type.String({ pattern: '^[A-Za-z0-9_-]{1,32}$' });
/** Kopecks, up to a million roubles. */
export const Amount = Type.Integer({ minimum: 0, maximum: 100_000_000 });
/** A timer or a promise, no later than the start of 2100. */
export const FutureTime = Type.Integer({ minimum: 0, maximum: Date.UTC(2100, 0) });
/** What staff write about one fault. */
export const NoteText = Type.String({ minLength: 1, maxLength: UNIT_NOTE_TEXT_MAX });

/**
 * Takes LowerUuid, whereas the IdParams in staff-riders.ts takes Uuid.
 */
export const IdParams = closed({ id: LowerUuid });
export type IdParams = Static<typeof IdParams>;

/**
 * staff.ts exports a schema of this name with the same pattern written out, so a change to the
 * form of CRM ids has to be made in both.
 */
export const CrmIdParams = closed({ crmId: CrmId });
export type CrmIdParams = Static<typeof CrmIdParams>;

/**
 * Inspection points and note points are separate lists, so a key valid for one needn't be valid
 * for the other.
 */
export const InspectionPointKey = Type.Enum(INSPECTION_POINT_KEYS);
export type InspectionPointKey = Static<typeof InspectionPointKey>;

export const MaintenanceCheckKey = Type.Enum(MAINTENANCE_CHECK_KEYS);
export type MaintenanceCheckKey = Static<typeof MaintenanceCheckKey>;

export const NotePointKey = Type.Enum(NOTE_POINT_KEYS);
export type NotePointKey = Static<typeof NotePointKey>;

export const WorkshopStage = Type.Enum(WORKSHOP_STAGES);
export type WorkshopStage = Static<typeof WorkshopStage>;

export const UnitNoteStatus = Type.Enum(UNIT_NOTE_STATUSES);
export type UnitNoteStatus = Static<typeof UnitNoteStatus>;

export const AuthorRole = StaffRole;
export type AuthorRole = Static<typeof AuthorRole>;

export const WorkshopRider = closed({
  id: LowerUuid,
  name: Type.String(),
  phoneTail: Type.String(),
});
export type WorkshopRider = Static<typeof WorkshopRider>;

/**
 * point is any string here, though NewUnitNoteRequest accepts only a NotePointKey. A stored note
 * therefore still passes after its key leaves the list. rights tells the client which changes to
 * offer on this note; done may be missing there, so undefined must be handled.
 */
export const UnitNote = closed({
  id: LowerUuid,
  unitId: Type.String(),
  /** Null for a note written by hand. */
  inspectionId: nullable(LowerUuid),
  /** Null for a free note. */
  point: nullable(Type.String()),
  text: Type.String(),
  status: UnitNoteStatus,
  charge: Type.Boolean(),
  amountKopecks: Amount,
  remindAt: nullable(Time),
  remindedAt: nullable(Time),
  authorRole: AuthorRole,
  authorTitle: StaffTitle,
  mine: Type.Boolean(),
  createdAt: Time,
  updatedAt: nullable(Time),
  doneText: optionalNull(Type.String()),
  doneAt: optionalNull(Time),
  rights: closed({
    progress: Type.Boolean(),
    text: Type.Boolean(),
    remove: Type.Boolean(),
    done: Type.Optional(Type.Boolean()),
  }),
});
export type UnitNote = Static<typeof UnitNote>;

export const UnitNoteList = closed({
  unitId: Type.String(),
  unitTitle: nullable(Type.String()),
  /** Null when the unit isn't in the workshop. */
  stage: nullable(WorkshopStage),
  canAdd: Type.Boolean(),
  items: Type.Array(UnitNote),
});
export type UnitNoteList = Static<typeof UnitNoteList>;

/**
 * The cursor is optional, so a first request simply leaves it out; later ones send the nextCursor
 * of UnitOpenNoteList.
 */
export const UnitOpenNoteQuery = closed({ cursor: Type.Optional(instantCursor(':', 15, 64)) });
export type UnitOpenNoteQuery = Static<typeof UnitOpenNoteQuery>;

/**
 * Has the same fields as UnitNoteList, with the cursor added at the top level.
 */
export const UnitOpenNoteList = closed({
  ...UnitNoteList.properties,
  nextCursor: nullable(Type.String()),
});
export type UnitOpenNoteList = Static<typeof UnitOpenNoteList>;

/**
 * point must be sent even for a free note, as null, whereas remindAt may be left out. There is no
 * field for charge or amountKopecks, so a client can't set them through this request.
 */
export const NewUnitNoteRequest = closed({
  point: nullable(NotePointKey),
  text: NoteText,
  remindAt: optionalNull(FutureTime),
});
export type NewUnitNoteRequest = Static<typeof NewUnitNoteRequest>;

/**
 * Each field may be left out, so minProperties is what refuses an empty change. {} fails, but {
 * remindAt: null } passes, because a key with null still counts as a property. That keeps a
 * missing remindAt distinct from one sent as null, and a handler has to preserve the difference.
 */
export const UpdateUnitNoteRequest = closed(
  {
    text: Type.Optional(NoteText),
    status: Type.Optional(UnitNoteStatus),
    remindAt: optionalNull(FutureTime),
    doneText: optionalNull(NoteText),
  },
  { minProperties: 1 },
);
export type UpdateUnitNoteRequest = Static<typeof UpdateUnitNoteRequest>;

/**
 * stage is where the unit stands now. stageAt may be null, so code that needs a time in any case
 * should fall back on since.
 */
export const WorkshopUnit = closed({
  unitId: Type.String(),
  title: nullable(Type.String()),
  kind: Type.Enum(['bike', 'battery', 'other']),
  stage: WorkshopStage,
  since: Time,
  /** Null while the unit is still in the stage it came in with. */
  stageAt: nullable(Time),
  openNotes: Count,
  overdueTimers: Count,
});
export type WorkshopUnit = Static<typeof WorkshopUnit>;

export const WorkshopUnitList = closed({ items: Type.Array(WorkshopUnit) });
export type WorkshopUnitList = Static<typeof WorkshopUnitList>;

/**
 * The client names a move, not the stage it wants; the stage reached comes back in UnitMoveResult.
 */
export const UnitMoveRequest = closed({
  move: Type.Enum(WORKSHOP_MOVES),
});
export type UnitMoveRequest = Static<typeof UnitMoveRequest>;

/**
 * The stages are written out here because line isn't a place in the workshop. A stage added to
 * WORKSHOP_STAGES has to be added by hand if a move can end in it.
 */
export const UnitMoveResult = closed({
  unitId: Type.String(),
  /** `line`: the unit has left the workshop. */
  stage: Type.Enum(['repair', 'cosmetic', 'line']),
  openNotes: Type.Array(UnitNote),
});
export type UnitMoveResult = Static<typeof UnitMoveResult>;

/**
 * These are counts of different things: openNotes and overdueTimers count across units, so they
 * can exceed inRepair and inCosmetic together.
 */
export const WorkshopStats = closed({
  inRepair: Count,
  inCosmetic: Count,
  releasedToday: Count,
  returnedToday: Count,
  openNotes: Count,
  overdueTimers: Count,
});
export type WorkshopStats = Static<typeof WorkshopStats>;

/** Units returned to their riders today come in the same form. */
export const ReleasedTodayList = closed({
  items: Type.Array(
    closed({
      unitId: Type.String(),
      title: Type.String(),
      at: Time,
      by: AuthorRole,
      byTitle: StaffTitle,
    }),
  ),
});
export type ReleasedTodayList = Static<typeof ReleasedTodayList>;

/**
 * kind tells the two forms apart and must be checked before other fields are read: a note has a
 * unit and a time, while a fine has a rider, a sum in kopecks and the days overdue, but no unit.
 */
export const WorkshopReminder = Type.Union([
  closed({
    kind: Type.Literal('note'),
    noteId: LowerUuid,
    unitId: Type.String(),
    unitTitle: nullable(Type.String()),
    text: Type.String(),
    remindAt: Time,
  }),
  closed({
    kind: Type.Literal('fine'),
    fineId: LowerUuid,
    riderName: Type.String(),
    totalKopecks: Amount,
    overdueDays: Count,
  }),
]);
export type WorkshopReminder = Static<typeof WorkshopReminder>;

export const WorkshopReminderList = closed({ items: Type.Array(WorkshopReminder) });
export type WorkshopReminderList = Static<typeof WorkshopReminderList>;
