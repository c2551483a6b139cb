/*
 * Covers the return of a bike and the fines that may follow. Staff look up who brings the bike,
 * send an inspection with the failed points, and get back a result that may name a fine; further
 * shapes list fines, set their amounts and record whether they are paid. Sums are in kopecks
 * throughout. Staff and riders get separate shapes of the same fine, so a field added to one
 * doesn't reach the other.
 */
import { FINE_BUCKETS, FINE_STATUSES } from '@tavo/domain/fines';
import { INSPECTION_ITEMS_MAX } from '@tavo/domain/intake-points';
import Type, { type Static } from 'typebox';
import { INSPECTION_BATTERIES_MAX, INSPECTION_COMMENT_MAX } from '../intake';
import { closed, Count, LowerUuid, nullable, Time } from './common';
import { Amount, CrmId, FutureTime, InspectionPointKey, NoteText, WorkshopRider } from './workshop';

/**
 * The id must satisfy the same `CrmId` schema that the inspection uses, so the unit asked about
 * here can be sent on in `InspectionRequest`.
 */
export const IntakeSuggestQuery = closed({ unitId: CrmId });
export type IntakeSuggestQuery = Static<typeof IntakeSuggestQuery>;

/** Who brings a bike back, judged by its last rent. */
export const IntakeSuggestion = closed({
  unitId: Type.String(),
  unitTitle: Type.String(),
  /** Null when the renter doesn't use the app. */
  rider: nullable(WorkshopRider),
  crmClientName: nullable(Type.String()),
  crmClientId: nullable(CrmId),
  rentStartedAt: nullable(Time),
  batteries: Type.Array(closed({ id: Type.String(), title: Type.String() })),
});
export type IntakeSuggestion = Static<typeof IntakeSuggestion>;

/** A name, or the last digits of a phone. */
export const IntakeRiderQuery = closed({ q: Type.String({ minLength: 3, maxLength: 60 }) });
export type IntakeRiderQuery = Static<typeof IntakeRiderQuery>;

export const IntakeRiderList = closed({ items: Type.Array(WorkshopRider) });
export type IntakeRiderList = Static<typeof IntakeRiderList>;

/**
 * `amountKopecks` is required even when `charge` is false, so the flag has to be read before the
 * amount is counted as money owed.
 */
export const InspectionItemInput = closed({
  /** The battery in question, at the point `battery` alone. */
  unitId: Type.Optional(CrmId),
  point: InspectionPointKey,
  text: NoteText,
  charge: Type.Boolean(),
  amountKopecks: Amount,
});
export type InspectionItemInput = Static<typeof InspectionItemInput>;

/**
 * `riderId` must be present, as an id or null, while `crmClientId` may be left out but can't be
 * null. `batteryIds` and `items` must be there too, though both may be empty: a bike with no
 * failed points is sent as `items: []`.
 */
export const InspectionRequest = closed({
  unitId: CrmId,
  /** Null when nobody from the app brought the bike. */
  riderId: nullable(LowerUuid),
  /** Who pays when he doesn't use the app. */
  crmClientId: Type.Optional(CrmId),
  batteryIds: Type.Array(CrmId, { maxItems: INSPECTION_BATTERIES_MAX }),
  /** Only the points that failed. */
  items: Type.Array(InspectionItemInput, { maxItems: INSPECTION_ITEMS_MAX }),
  comment: Type.Optional(Type.String({ maxLength: INSPECTION_COMMENT_MAX })),
});
export type InspectionRequest = Static<typeof InspectionRequest>;

/**
 * A null `fineId` means that the inspection names no fine. `riderId` is null on the same terms as
 * in the request.
 */
export const InspectionResult = closed({
  id: LowerUuid,
  unitId: Type.String(),
  riderId: nullable(LowerUuid),
  fineId: nullable(LowerUuid),
  totalKopecks: Amount,
  batteriesToWorkshop: Type.Array(Type.String()),
  createdAt: Time,
});
export type InspectionResult = Static<typeof InspectionResult>;

export const FineStatus = Type.Enum(FINE_STATUSES);
export type FineStatus = Static<typeof FineStatus>;

/** The status, with the unpaid fines past their promised day set apart. */
export const FineBucket = Type.Enum(FINE_BUCKETS);
export type FineBucket = Static<typeof FineBucket>;

/**
 * `noteId` ties the line to the amount that staff send in `FineItemsRequest`; the rider's version
 * of a line has the text and amount without it.
 */
export const FineItem = closed({
  noteId: LowerUuid,
  text: Type.String(),
  amountKopecks: Amount,
});
export type FineItem = Static<typeof FineItem>;

/**
 * Check `kind` before reading anything else, as each branch has its own fields: the phone's tail
 * exists only for `crm`, and `erased` carries nothing further. The branches are closed, so an
 * erased client that still had a name would fail validation.
 */
export const StaffFineRider = Type.Union([
  closed({ kind: Type.Literal('app'), ...WorkshopRider.properties }),
  closed({
    kind: Type.Literal('crm'),
    name: nullable(Type.String()),
    phoneTail: Type.String(),
  }),
  /** A client without the app whose data were erased after the payment. */
  closed({ kind: Type.Literal('erased') }),
]);
export type StaffFineRider = Static<typeof StaffFineRider>;

/**
 * Carries both `status` and `bucket`, because an overdue fine is told apart only by the bucket.
 * `overdueDays` is never null or negative, so a fine that isn't late has 0 there. The unit's id
 * and title may each be null, so a list can't rely on them as a key.
 */
export const StaffFine = closed({
  id: LowerUuid,
  rider: StaffFineRider,
  unitId: nullable(Type.String()),
  unitTitle: nullable(Type.String()),
  items: Type.Array(FineItem),
  totalKopecks: Amount,
  status: FineStatus,
  bucket: FineBucket,
  promisedAt: nullable(Time),
  paidAt: nullable(Time),
  overdueDays: Count,
  createdAt: Time,
});
export type StaffFine = Static<typeof StaffFine>;

/**
 * Leaving the bucket out is valid and sets no filter; an unknown bucket is refused.
 */
export const FineListQuery = closed({ bucket: Type.Optional(FineBucket) });
export type FineListQuery = Static<typeof FineListQuery>;

export const StaffFineList = closed({ items: Type.Array(StaffFine) });
export type StaffFineList = Static<typeof StaffFineList>;

/**
 * Amounts go by `noteId`, with at least one line and no more than an inspection can hold. The text
 * isn't accepted here, so this request can't reword a line.
 */
export const FineItemsRequest = closed({
  items: Type.Array(closed({ noteId: LowerUuid, amountKopecks: Amount }), {
    minItems: 1,
    maxItems: INSPECTION_ITEMS_MAX,
  }),
});
export type FineItemsRequest = Static<typeof FineItemsRequest>;

/**
 * An unpaid decision must bring the promised time, and a paid one must not: `{ decision: 'paid',
 * promisedAt: ... }` matches neither branch, since the first is closed and the second wants
 * 'unpaid'.
 */
export const FineDecisionRequest = Type.Union([
  closed({ decision: Type.Literal('paid') }),
  closed({ decision: Type.Literal('unpaid'), promisedAt: FutureTime }),
]);
export type FineDecisionRequest = Static<typeof FineDecisionRequest>;

/**
 * Leaves out what only staff get: the rider, the unit's id, the bucket, the days overdue, the time
 * of payment and the note ids.
 */
export const RiderFine = closed({
  id: LowerUuid,
  unitTitle: nullable(Type.String()),
  items: Type.Array(closed({ text: Type.String(), amountKopecks: Amount })),
  totalKopecks: Amount,
  status: FineStatus,
  promisedAt: nullable(Time),
  createdAt: Time,
});
export type RiderFine = Static<typeof RiderFine>;

export const RiderFineList = closed({ items: Type.Array(RiderFine) });
export type RiderFineList = Static<typeof RiderFineList>;
