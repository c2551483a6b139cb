/*
 * Describes the staff member's own profile, the list of clients and the CRM's card of one client.
 * ClientListQuery narrows the list by text and tab, and ClientList answers with rows, a count for
 * each tab and the time of the CRM copy. A row's crmId, when there is one, has the form that
 * CrmIdParams checks, and MirrorClientCard holds the card with its MirrorRent entries. Other
 * schema modules embed parts of this one, such as AdminRole and MirrorClientCard, so a change here
 * reaches the rider card too.
 */
import Type, { type Static } from 'typebox';
import { CLIENT_TABS } from '../staff';
import { Role, StaffRole, StaffTitle } from './auth';
import { closed, Instant, nullable, pageQuery } from './common';
import { RentPayments, RentUnits } from './me';

/**
 * This is the same schema object as StaffRole, so a role added there is accepted here at once.
 */
export const AdminRole = StaffRole;
export type AdminRole = Static<typeof AdminRole>;

/** `role` is the role acted in: it differs from `staffRole` while a member views a lower one. */
export const AdminMe = closed({
  phone: Type.String(),
  role: AdminRole,
  staffRole: Role,
  staffTitle: StaffTitle,
  actions: Type.Array(Type.String()),
});
export type AdminMe = Static<typeof AdminMe>;

export const ClientTab = Type.Enum(CLIENT_TABS);
export type ClientTab = Static<typeof ClientTab>;

/**
 * RentStatusInfo in staff-riders.ts has prepaid and active where this set has rent, so a value of
 * one can't be passed on as the other without a mapping.
 */
export const ClientRentState = Type.Enum(['none', 'rent', 'ending', 'overdue']);
export type ClientRentState = Static<typeof ClientRentState>;

/**
 * These three shorthands allow null but not a missing key. A field that may be absent wraps them
 * again, as totalRub does with Type.Optional.
 */
const text = nullable(Type.String());
const instant = nullable(Instant);
/**
 * Whole roubles, while schemas/workshop.ts counts in kopecks: a sum of 1500 here would be 150000
 * there.
 */
const roubles = nullable(Type.Integer());

/** A client has an account in the app, a card in the CRM, or both. */
export const ClientRow = closed({
  key: Type.String(),
  riderId: text,
  crmId: text,
  name: text,
  phone: text,
  hasApp: Type.Boolean(),
  verified: Type.Boolean(),
  bikeTitle: text,
  modelId: text,
  rent: ClientRentState,
  rentEndsAt: instant,
  rentDaysLeft: nullable(Type.Integer()),
  batteries: Type.Integer(),
  debtRub: roubles,
});
/**
 * Both riderId and crmId may be null, so key is the one identifier that a row is sure to carry.
 */
export type ClientRow = Static<typeof ClientRow>;

/** While `syncedAt` is null, the server has no copy of the CRM and lists only accounts. */
export const ClientList = closed({
  items: Type.Array(ClientRow),
  counts: Type.Record(ClientTab, Type.Integer(), { additionalProperties: false }),
  syncedAt: instant,
});
/**
 * A record keyed by an enum requires every key, so counts needs a number for each tab, 0 included,
 * and refuses keys outside CLIENT_TABS.
 */
export type ClientList = Static<typeof ClientList>;

/**
 * Only the limit is taken from pageQuery, since ClientList returns no cursor to continue from.
 */
export const ClientListQuery = closed({
  q: Type.Optional(Type.String({ maxLength: 100 })),
  tab: Type.Optional(ClientTab),
  limit: pageQuery.limit,
});
export type ClientListQuery = Static<typeof ClientListQuery>;

export const MirrorBike = closed({
  title: Type.String(),
  modelId: text,
  startsAt: instant,
  endsAt: instant,
  overdue: Type.Boolean(),
});
export type MirrorBike = Static<typeof MirrorBike>;

/**
 * bikes is one string, not a list of MirrorBike. payments, units and totalRub may be missing, so a
 * reader must handle undefined as well as null in totalRub.
 */
export const MirrorRent = closed({
  crmId: Type.String(),
  orderNumber: text,
  state: text,
  stateTitle: text,
  startsAt: instant,
  endsAt: instant,
  factEndAt: instant,
  sumRub: roubles,
  paidRub: roubles,
  depositRub: roubles,
  fineRub: roubles,
  bikes: Type.String(),
  point: text,
  comment: text,
  staff: text,
  payments: Type.Optional(RentPayments),
  units: Type.Optional(RentUnits),
  totalRub: Type.Optional(roubles),
});
export type MirrorRent = Static<typeof MirrorRent>;

/** The CRM's card of one client, as the server last copied it. */
export const MirrorClientCard = closed({
  crmId: Type.String(),
  name: text,
  phones: Type.Array(Type.String()),
  inviteCode: Type.String(),
  debtRub: roubles,
  bike: nullable(MirrorBike),
  batteries: Type.Array(Type.String()),
  riderId: text,
  number: text,
  birthday: text,
  address: text,
  email: text,
  comment: text,
  source: text,
  blackList: Type.Boolean(),
  legalEntity: Type.Boolean(),
  hasContract: Type.Boolean(),
  hasDeposit: Type.Boolean(),
  rents: Type.Array(MirrorRent),
});
export type MirrorClientCard = Static<typeof MirrorClientCard>;

export const CrmIdParams = closed({ crmId: Type.String({ pattern: '^[A-Za-z0-9_-]{1,32}$' }) });
export type CrmIdParams = Static<typeof CrmIdParams>;
