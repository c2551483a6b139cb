/*
 * Shapes the list of bikes due for maintenance and the request that marks one as done, with its
 * checklist. Staff pick a scope, get items with their due time, and answer with a body in one of
 * two forms, an older one and version 2. A refused mark is explained by a code from a fixed list.
 * Check keys and states come from other modules, so their lists also set how long a checklist may
 * be.
 */
import {
  LEGACY_MAINTENANCE_CHECK_KEYS,
  MAINTENANCE_CHECK_STATES,
  MAINTENANCE_CHECK_KEYS,
} from '@tavo/domain/maintenance-checklist';
import Type, { type Static } from 'typebox';
import { closed, Count, Instant, nullable, optionalNull, Time, Uuid } from './common';
import { MaintenanceCheckKey } from './workshop';

/**
 * Digits kept as text: twenty of them exceed what a JavaScript number holds exactly, and leading
 * zeros would be lost, so don't convert it.
 */
const UnitNumber = Type.String({ pattern: '^[0-9]{1,20}$' });

/** Due by today, due within days, or every bike on rent. */
export const MaintenanceScope = Type.Enum(['due', 'soon', 'all']);
export type MaintenanceScope = Static<typeof MaintenanceScope>;

export const MaintenanceQuery = closed({ scope: Type.Optional(MaintenanceScope) });
export type MaintenanceQuery = Static<typeof MaintenanceQuery>;

/**
 * `overdueDays` can't go below 0, while `inDays` can, so lateness is a positive number in one and
 * a negative in the other. `unitId` may be missing or null, in which case the item is known by its
 * rider.
 */
export const MaintenanceItem = closed({
  /** Set when each of the rider's bikes has an item of its own. */
  unitId: optionalNull(UnitNumber),
  riderId: Type.String(),
  name: Type.String(),
  phone: Type.String(),
  bikeTitle: nullable(Type.String()),
  modelId: nullable(Type.String()),
  dueAt: Instant,
  overdueDays: Count,
  /** Negative when overdue. */
  inDays: Type.Integer(),
  /** Left at the last maintenance for this one. */
  note: nullable(Type.String()),
});
export type MaintenanceItem = Static<typeof MaintenanceItem>;

export const MaintenanceList = closed({ items: Type.Array(MaintenanceItem) });
export type MaintenanceList = Static<typeof MaintenanceList>;

export const MaintenanceCheckResult = closed({
  key: MaintenanceCheckKey,
  state: Type.Enum(MAINTENANCE_CHECK_STATES),
  text: Type.Optional(Type.String({ maxLength: 500 })),
  remindAt: optionalNull(Time),
});
export type MaintenanceCheckResult = Static<typeof MaintenanceCheckResult>;

const Note = Type.Optional(Type.String({ maxLength: 300 }));

/**
 * A body without `checklistVersion` can match only the first form, where `{}` is enough. With
 * version 2 the checklist is required: leaving it out fails both forms, as the first refuses the
 * version field. `maxItems` caps the list but doesn't demand every check, so a short or empty one
 * passes here.
 */
export const MaintenanceDoneBody = Type.Union([
  closed({
    note: Note,
    checklist: Type.Optional(
      Type.Array(MaintenanceCheckResult, { maxItems: LEGACY_MAINTENANCE_CHECK_KEYS.length }),
    ),
  }),
  closed({
    checklistVersion: Type.Literal(2),
    note: Note,
    checklist: Type.Array(MaintenanceCheckResult, { maxItems: MAINTENANCE_CHECK_KEYS.length }),
  }),
]);
export type MaintenanceDoneBody = Static<typeof MaintenanceDoneBody>;

export const MaintenanceParams = closed({ id: Uuid });
export type MaintenanceParams = Static<typeof MaintenanceParams>;

/**
 * Addresses one bike by its number, where `MaintenanceParams` takes a UUID; the two ids aren't
 * interchangeable.
 */
export const MaintenanceUnitParams = closed({ unitId: UnitNumber });
export type MaintenanceUnitParams = Static<typeof MaintenanceUnitParams>;

export const MaintenanceDone = closed({
  riderId: Type.String(),
  doneAt: Instant,
  unitId: optionalNull(Type.String()),
});
export type MaintenanceDone = Static<typeof MaintenanceDone>;

/** The error codes of a refused mark. */
export const MaintenanceRefusal = Type.Enum([
  'no_rental',
  'limit_reached',
  'already_done',
  'not_due',
  'checklist_incomplete',
  'checklist_text',
  'checklist_timer',
  'checklist_unit_missing',
]);
export type MaintenanceRefusal = Static<typeof MaintenanceRefusal>;
