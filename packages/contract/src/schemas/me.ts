/*
 * Schemas for a rider's account: consents, profile, rents, batteries, maintenance, registration,
 * profile edits and payments. Small schemas are nested into larger ones, so `RentUnit` reaches
 * `Me` through `MeRent` and reaches `PaymentsResponse` through `OwnRent`. The constants are
 * evaluated from top to bottom, so a schema has to stand above the ones that use it. Types come
 * from the schemas through `Static`, which means a change to a schema changes the type that
 * callers compile against.
 */
import { RENT_STATE_CODES } from '@tavo/domain/crm-rent';
import Type, { type Static } from 'typebox';
import { closed, ErrorBody, FieldError, Instant, nullable, optionalNull } from './common';
import { RentTerm } from './orders';

/**
 * `version` is any string here, while requests must match `edition`, so narrowing that pattern
 * doesn't invalidate records already kept.
 */
export const ConsentRecord = closed({ at: Instant, version: Type.String() });
export type ConsentRecord = Static<typeof ConsentRecord>;

/** Without `ads` the rider gets no advertising. */
export const Consents = closed({
  pdn: ConsentRecord,
  offer: ConsentRecord,
  ads: nullable(ConsentRecord),
});
export type Consents = Static<typeof Consents>;

export const RentStateCode = Type.Enum(RENT_STATE_CODES);
export type RentStateCode = Static<typeof RentStateCode>;

/**
 * Whole roubles without a lower bound, where null differs from 0. `RentPayment` counts in kopecks,
 * so 1500 here equals 150000 there.
 */
const roubles = nullable(Type.Integer());
const instantOrNull = nullable(Instant);
const short = Type.String({ maxLength: 60 });
/**
 * Text in spite of its name, so leading zeros survive: "007" stays "007".
 */
const number = nullable(Type.String({ maxLength: 12 }));
/**
 * Zero is out of range, so a missing capacity has to be null.
 */
const ah = nullable(Type.Integer({ minimum: 1, maximum: 999 }));

export const RentUnit = closed({
  kind: Type.Enum(['bike', 'battery', 'other']),
  title: Type.String({ maxLength: 80 }),
  short,
  number,
  ah,
  count: Type.Integer({ minimum: 1, maximum: 99 }),
  sumRub: roubles,
  paidRub: roubles,
});
export type RentUnit = Static<typeof RentUnit>;

/**
 * Shared by `MeRent` and `OwnRent`. A 21st unit fails validation of the whole rent, not just of
 * that unit.
 */
export const RentUnits = Type.Array(RentUnit, { maxItems: 20 });

/** A payment as the park's CRM records it. */
export const RentPayment = closed({ at: Instant, amountKopecks: Type.Integer() });
export type RentPayment = Static<typeof RentPayment>;

export const RentPayments = Type.Array(RentPayment, { maxItems: 500 });

export const MeBattery = closed({
  number,
  ah,
  short,
  rent: nullable(
    closed({
      startsAt: instantOrNull,
      endsAt: instantOrNull,
      sumRub: roubles,
      paidRub: roubles,
      paidUntil: instantOrNull,
    }),
  ),
});
export type MeBattery = Static<typeof MeBattery>;

export const MeRent = closed({
  main: Type.Boolean(),
  startsAt: instantOrNull,
  endsAt: instantOrNull,
  paidUntil: instantOrNull,
  sumRub: roubles,
  totalRub: roubles,
  paidRub: roubles,
  state: RentStateCode,
  units: RentUnits,
});
export type MeRent = Static<typeof MeRent>;

/**
 * `unitId` stays a string because 20 digits exceed what a JavaScript number holds exactly.
 * `inDays` has no minimum, so negative values pass.
 */
export const MeBikeMaintenance = closed({
  unitId: nullable(Type.String({ pattern: '^[0-9]{1,20}$' })),
  bikeTitle: nullable(Type.String({ maxLength: 80 })),
  dueAt: Instant,
  inDays: Type.Integer(),
  overdueSince: instantOrNull,
  lastDoneAt: instantOrNull,
  rentEndsAt: optionalNull(Instant),
});
export type MeBikeMaintenance = Static<typeof MeBikeMaintenance>;

/**
 * `totalWeeks` starts at 1, so when present it can be divided by: 3 paid of 12 gives 25%.
 * `paidWeeks` may be 0.
 */
export const RentWeekly = closed({
  weekRub: roubles,
  buyoutEndsAt: instantOrNull,
  contractStartsAt: Type.Optional(Instant),
  contractEndsAt: Type.Optional(Instant),
  nextPaymentAt: optionalNull(Instant),
  paidWeeks: optionalNull(Type.Integer({ minimum: 0 })),
  totalWeeks: Type.Optional(Type.Integer({ minimum: 1 })),
});
export type RentWeekly = Static<typeof RentWeekly>;

export const Me = closed({
  clientSince: Instant,
  rentEndsAt: instantOrNull,
  bikeTitle: nullable(Type.String()),
  phone: Type.String(),
  name: Type.String(),
  email: nullable(Type.String()),
  riderCode: Type.String(),
  verified: Type.Boolean(),
  rentStartedAt: instantOrNull,
  renewals: Type.Integer(),
  bikeId: nullable(Type.String()),
  battery: Type.Boolean(),
  rentTerm: optionalNull(RentTerm),
  rentWeekly: optionalNull(RentWeekly),
  batteries: Type.Optional(Type.Array(MeBattery, { maxItems: 10 })),
  rents: Type.Optional(Type.Array(MeRent, { maxItems: 10 })),
  maintenanceDone: Type.Integer(),
  maintenanceOverdueSince: optionalNull(Instant),
  bikeMaintenance: Type.Optional(Type.Array(MeBikeMaintenance, { maxItems: 10 })),
  consents: Consents,
  googlePush: Type.Optional(Type.Boolean()),
});
export type Me = Static<typeof Me>;

/**
 * The anchors make the pattern cover the whole string: "v1.2" passes, "v 1" and an empty string
 * fail.
 */
const edition = Type.String({ pattern: '^[0-9A-Za-z._-]{1,32}$' });
/** Null removes the address. */
const email = optionalNull(Type.String({ maxLength: 254 }));

export const RegisterRequest = closed({
  name: Type.String({ minLength: 1, maxLength: 100 }),
  email,
  consents: closed({ pdn: edition, offer: edition, ads: optionalNull(edition) }),
});
export type RegisterRequest = Static<typeof RegisterRequest>;

/**
 * An empty body is rejected, but `{ email: null }` has one property and passes, which lets a
 * request do nothing except remove the address.
 */
export const PatchMeRequest = closed(
  {
    email,
    consentAds: Type.Optional(Type.Boolean()),
    adsVersion: Type.Optional(edition),
    pdnVersion: Type.Optional(edition),
    googlePush: Type.Optional(Type.Boolean()),
  },
  { minProperties: 1 },
);
export type PatchMeRequest = Static<typeof PatchMeRequest>;

export const FieldsError = Type.Object({
  error: Type.Literal('invalid'),
  fields: Type.Array(FieldError),
});
export type FieldsError = Static<typeof FieldsError>;

export const BadRequest = Type.Union([FieldsError, ErrorBody]);
export type BadRequest = Static<typeof BadRequest>;

export const CrmProfile = closed({ found: Type.Boolean(), name: nullable(Type.String()) });
export type CrmProfile = Static<typeof CrmProfile>;

/**
 * Unlike in `MeRent`, `state`, `totalRub` and `units` may be absent here, so readers need a
 * fallback for each. `totalRub` may also be present and null.
 */
export const OwnRent = closed({
  startsAt: instantOrNull,
  endsAt: instantOrNull,
  bikes: Type.String(),
  sumRub: roubles,
  paidRub: roubles,
  stateTitle: nullable(Type.String()),
  state: Type.Optional(RentStateCode),
  totalRub: Type.Optional(roubles),
  units: Type.Optional(RentUnits),
  payments: RentPayments,
});
export type OwnRent = Static<typeof OwnRent>;

export const PaymentsResponse = closed({ items: Type.Array(OwnRent) });
export type PaymentsResponse = Static<typeof PaymentsResponse>;
