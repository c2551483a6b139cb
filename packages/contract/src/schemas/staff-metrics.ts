/*
 * Schemas for the staff panel: the audit log, metric tiles, client lists, branches, the fleet,
 * units with their repairs, and referral invites. Small private schemas for states, stages and
 * nullable text are reused, so bikes, batteries and units share the same set of states. Being in
 * the workshop is kept apart from the state, in optional fields, and the tallies count it
 * separately.
 */
import Type, { type Static } from 'typebox';
import { StaffTitle } from './auth';
import { closed, Count, Instant, nullable, optionalNull, page } from './common';
import { AdminRole } from './staff';

/**
 * The values in `details` are unknown to the type system, so a reader has to check each one before
 * using it.
 */
export const AuditEntry = closed({
  id: Type.String(),
  at: Instant,
  adminPhone: Type.String(),
  adminRole: AdminRole,
  adminTitle: StaffTitle,
  action: Type.String(),
  riderId: nullable(Type.String()),
  details: nullable(Type.Record(Type.String(), Type.Unknown())),
});
export type AuditEntry = Static<typeof AuditEntry>;

export const AuditPage = page(AuditEntry);
export type AuditPage = Static<typeof AuditPage>;

/**
 * `value` means nothing without `unit`: 12 may be a percentage or a number of days. It can be
 * null, which must not be displayed as 0.
 */
export const MetricTile = closed({
  id: Type.String(),
  group: Type.String(),
  label: Type.String(),
  value: nullable(Type.Number()),
  unit: Type.Enum(['count', 'rub', 'percent', 'days', 'hours', 'minutes']),
  severity: Type.Enum(['ok', 'warn', 'alert', 'na']),
  hint: nullable(Type.String()),
  /** Where the tile leads: an area of the staff panel, with a query for it after `?`. */
  filter: nullable(Type.String()),
});
export type MetricTile = Static<typeof MetricTile>;

/** In display order. */
export const MetricsResponse = Type.Array(MetricTile);
export type MetricsResponse = Static<typeof MetricsResponse>;

export const SummaryListKind = Type.Enum(['newWeek', 'maintenanceSoon']);
export type SummaryListKind = Static<typeof SummaryListKind>;

/**
 * `kind` is required, so a request without it is rejected instead of getting a default list.
 */
export const SummaryListQuery = closed({ kind: SummaryListKind });
export type SummaryListQuery = Static<typeof SummaryListQuery>;

export const SummaryClient = closed({
  riderId: Type.String(),
  name: Type.String(),
  phone: Type.String(),
  verified: Type.Boolean(),
  createdAt: Instant,
  maintenanceDueAt: nullable(Instant),
});
export type SummaryClient = Static<typeof SummaryClient>;

export const SummaryClientList = closed({ items: Type.Array(SummaryClient) });
export type SummaryClientList = Static<typeof SummaryClientList>;

/**
 * `PointQuery` and `BranchPoint` share this pattern, so an id from the list of branches is also
 * valid as a query. Changing it for one changes it for the other.
 */
const pointId = Type.String({ pattern: '^[A-Za-z0-9_-]{1,32}$' });

/** Without a point the server reports on its default branch. */
export const PointQuery = closed({ point: Type.Optional(pointId) });
export type PointQuery = Static<typeof PointQuery>;

export const BranchPoint = closed({
  id: pointId,
  title: Type.String({ minLength: 1, maxLength: 100 }),
  units: Count,
  rents: Count,
});
export type BranchPoint = Static<typeof BranchPoint>;

export const BranchPointList = closed({
  items: Type.Array(BranchPoint),
  defaultId: nullable(Type.String()),
});
export type BranchPointList = Static<typeof BranchPointList>;

/**
 * Nullable text for the fields below. `RepairRecord` also has a key called `text`, but that one is
 * a plain string and can't be null.
 */
const text = nullable(Type.String());
/**
 * There is no value for repair. A bike can be `rented` and have `inRepair` set at the same time.
 */
const state = Type.Enum(['free', 'rented', 'other']);
const stage = Type.Enum(['repair', 'cosmetic']);

export const WorkshopTotals = closed({ total: Count, repair: Count, cosmetic: Count });
export type WorkshopTotals = Static<typeof WorkshopTotals>;

export const FleetRent = closed({
  startsAt: nullable(Instant),
  endsAt: nullable(Instant),
  clientName: text,
  overdue: Type.Boolean(),
});
export type FleetRent = Static<typeof FleetRent>;

/**
 * `inRepair` and `workshopStage` may be absent, and absence alone doesn't tell whether the bike is
 * in order. `FleetBattery` has neither field.
 */
export const FleetBike = closed({
  id: Type.String(),
  title: Type.String(),
  modelId: text,
  state,
  rent: nullable(FleetRent),
  inRepair: Type.Optional(Type.Boolean()),
  workshopStage: Type.Optional(stage),
});
export type FleetBike = Static<typeof FleetBike>;

export const FleetBattery = closed({
  id: Type.String(),
  title: Type.String(),
  state,
  rent: nullable(FleetRent),
});
export type FleetBattery = Static<typeof FleetBattery>;

/** Null lists: the CRM hasn't answered yet, which is not an empty fleet. */
export const FleetResponse = closed({
  bikes: nullable(Type.Array(FleetBike)),
  batteries: nullable(Type.Array(FleetBattery)),
  at: nullable(Instant),
});
export type FleetResponse = Static<typeof FleetResponse>;

/**
 * The workshop stage is called `stage` here and `workshopStage` in `FleetBike`. Here it can also
 * be null, so code that handles both must cover an absent key and a null.
 */
export const UnitItem = closed({
  id: Type.String(),
  title: Type.String(),
  kind: Type.Enum(['bike', 'battery', 'other']),
  modelId: text,
  state,
  clientName: text,
  repairs: Type.Integer(),
  lastRepairAt: nullable(Instant),
  inRepair: Type.Optional(Type.Boolean()),
  repairSince: optionalNull(Instant),
  stage: optionalNull(stage),
});
export type UnitItem = Static<typeof UnitItem>;

/**
 * The schema checks each number by itself and doesn't compare their sum with `total`; keeping them
 * consistent is up to the code that counts.
 */
export const UnitTally = closed({
  total: Type.Integer(),
  rented: Type.Integer(),
  free: Type.Integer(),
  repair: Type.Integer(),
  other: Type.Integer(),
  workshop: Type.Optional(WorkshopTotals),
});
export type UnitTally = Static<typeof UnitTally>;

/** Units in the workshop that are neither bikes nor batteries, or have no card. */
export const WorkshopRest = closed({ other: Count, noCard: Count });
export type WorkshopRest = Static<typeof WorkshopRest>;

/**
 * `workshop` appears at two levels: inside a tally for bikes or batteries, and here beside them.
 * `workshopRest` covers units that belong to neither tally.
 */
export const UnitCounts = closed({
  bikes: UnitTally,
  batteries: UnitTally,
  workshop: Type.Optional(WorkshopTotals),
  workshopRest: Type.Optional(WorkshopRest),
});
export type UnitCounts = Static<typeof UnitCounts>;

/**
 * `counts` may be absent, and then the tallies can't be assumed to be zero.
 */
export const UnitList = closed({
  items: Type.Array(UnitItem),
  counts: Type.Optional(UnitCounts),
});
export type UnitList = Static<typeof UnitList>;

export const UnitListQuery = closed({ q: Type.Optional(Type.String({ maxLength: 100 })) });
export type UnitListQuery = Static<typeof UnitListQuery>;

/**
 * Names the wanted state instead of toggling it, so a repeated request asks for the same result.
 */
export const UnitRepairStateRequest = closed({ inRepair: Type.Boolean() });
export type UnitRepairStateRequest = Static<typeof UnitRepairStateRequest>;

export const UnitRepairState = closed({
  unitId: Type.String(),
  inRepair: Type.Boolean(),
  since: nullable(Instant),
});
export type UnitRepairState = Static<typeof UnitRepairState>;

/**
 * The unit, the ticket and the rider can each be null, so a record may have only its text, author
 * and time to show.
 */
export const RepairRecord = closed({
  id: Type.String(),
  unitId: text,
  unitTitle: text,
  ticketId: text,
  riderId: text,
  riderName: text,
  text: Type.String(),
  adminRole: AdminRole,
  adminTitle: StaffTitle,
  createdAt: Instant,
});
export type RepairRecord = Static<typeof RepairRecord>;

export const RepairList = closed({ items: Type.Array(RepairRecord) });
export type RepairList = Static<typeof RepairList>;

export const RepairRequest = closed({ text: Type.String({ minLength: 1, maxLength: 4000 }) });
export type RepairRequest = Static<typeof RepairRequest>;

/**
 * Loose on purpose of entry: 1 to 32 characters of any kind, so spaces and a plus sign pass.
 */
const phone = Type.String({ minLength: 1, maxLength: 32 });

export const ReferralInviteRow = closed({ phone: Type.String(), createdAt: Instant });
export type ReferralInviteRow = Static<typeof ReferralInviteRow>;

export const ReferralInviteList = closed({ items: Type.Array(ReferralInviteRow) });
export type ReferralInviteList = Static<typeof ReferralInviteList>;

export const ReferralInviteRequest = closed({ phone });
export type ReferralInviteRequest = Static<typeof ReferralInviteRequest>;

/**
 * Exactly ten digits, stricter than `phone`: a number written with a plus sign or spaces can be
 * invited in that form but has to be reduced to ten digits for removal.
 */
export const ReferralInviteRemoveRequest = closed({
  phone: Type.String({ pattern: '^[0-9]{10}$' }),
});
export type ReferralInviteRemoveRequest = Static<typeof ReferralInviteRemoveRequest>;

/** Staff make the invited friend a client, who signed the consent on paper. */
export const ReferralClientRequest = closed({
  name: Type.String({ minLength: 1, maxLength: 100 }),
  phone,
  paperConsent: Type.Boolean(),
});
export type ReferralClientRequest = Static<typeof ReferralClientRequest>;
