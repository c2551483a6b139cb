/*
 * Describes the rider data that staff read and the requests that change it. Each export pairs a
 * TypeBox schema, present at run time, with a TypeScript type of the same name that Static derives
 * from it, so a field is edited once and both follow. The schemas are constants built as the
 * module loads, so a part such as RentStatusInfo has to stand above AdminRider, which embeds it.
 * AdminRiderCard gathers the rider with the CRM card, tickets, orders, notes and audit, while
 * RiderBasicCard is a smaller card without those last three.
 */
import Type, { type Static } from 'typebox';
import { RIDER_ACTIONS } from '../staff-riders';
import { StaffTitle } from './auth';
import { closed, Instant, nullable, optionalNull, page, Uuid } from './common';
import { Consents } from './me';
import { StaffOrder } from './orders';
import { AdminRole, MirrorClientCard } from './staff';
import { AuditEntry } from './staff-metrics';
import { RiderTicket } from './tickets';

/** The rent as the server sees it now. */
export const RentStatusInfo = closed({
  status: Type.Enum(['none', 'prepaid', 'active', 'ending', 'overdue']),
  endsAt: nullable(Instant),
  maintenanceDueAt: nullable(Instant),
  daysLeft: nullable(Type.Integer()),
  overdueDays: Type.Integer(),
  termDays: nullable(Type.Integer()),
  maintenanceInDays: nullable(Type.Integer()),
});
/**
 * Unlike the other day counts, overdueDays can't be null, so even a rent with status none needs a
 * number there, such as 0.
 */
export type RentStatusInfo = Static<typeof RentStatusInfo>;

export const AdminRider = closed({
  id: Type.String(),
  phone: Type.String(),
  name: Type.String(),
  email: nullable(Type.String()),
  riderCode: Type.String(),
  verified: Type.Boolean(),
  rentStartedAt: nullable(Instant),
  renewals: Type.Integer(),
  bikeId: nullable(Type.String()),
  battery: Type.Boolean(),
  maintenanceDone: Type.Integer(),
  consents: Consents,
  createdAt: Instant,
  updatedAt: Instant,
  rent: RentStatusInfo,
});
export type AdminRider = Static<typeof AdminRider>;

/**
 * authorTitle must be present even when it is null, whereas updatedAt and authorRole may also be
 * left out.
 */
export const RiderNote = closed({
  id: Type.String(),
  riderId: Type.String(),
  text: Type.String(),
  /** The author's phone. */
  author: Type.String(),
  createdAt: Instant,
  updatedAt: optionalNull(Instant),
  authorRole: optionalNull(AdminRole),
  authorTitle: nullable(StaffTitle),
});
export type RiderNote = Static<typeof RiderNote>;

export const MaintenanceMark = closed({
  at: Instant,
  adminRole: AdminRole,
  adminTitle: StaffTitle,
});
export type MaintenanceMark = Static<typeof MaintenanceMark>;

/** A null block is one that the member may not see. */
export const AdminRiderCard = closed({
  rider: AdminRider,
  crm: nullable(MirrorClientCard),
  tickets: Type.Array(RiderTicket),
  orders: nullable(Type.Array(StaffOrder)),
  notes: nullable(Type.Array(RiderNote)),
  audit: nullable(Type.Array(AuditEntry)),
  maintenance: optionalNull(MaintenanceMark),
});
export type AdminRiderCard = Static<typeof AdminRiderCard>;

/**
 * The maintenance key is required here, with null for no mark, while AdminRiderCard also lets it
 * be missing.
 */
export const RiderBasicCard = closed({
  id: Type.String(),
  name: Type.String(),
  phone: Type.String(),
  bikeTitle: nullable(Type.String()),
  tickets: Type.Array(RiderTicket),
  maintenance: nullable(MaintenanceMark),
});
export type RiderBasicCard = Static<typeof RiderBasicCard>;

/**
 * The schema doesn't tie bikeId to an action, so which actions need one is up to the handler. The
 * pattern takes bike-07 but refuses Bike_07, for its capital and its underscore.
 */
export const RiderActionRequest = closed({
  action: Type.Enum(RIDER_ACTIONS),
  bikeId: Type.Optional(Type.String({ pattern: '^[a-z0-9-]{1,32}$' })),
});
export type RiderActionRequest = Static<typeof RiderActionRequest>;

export const NoteRequest = closed({ text: Type.String({ minLength: 1, maxLength: 1000 }) });
export type NoteRequest = Static<typeof NoteRequest>;

export const RiderNameRequest = closed({ name: Type.String({ minLength: 1, maxLength: 100 }) });
export type RiderNameRequest = Static<typeof RiderNameRequest>;

/**
 * schemas/workshop.ts exports the same name built on LowerUuid, so check which of the two a route
 * imports.
 */
export const IdParams = closed({ id: Uuid });
export type IdParams = Static<typeof IdParams>;

export const NoteParams = closed({ id: Uuid, noteId: Uuid });
export type NoteParams = Static<typeof NoteParams>;

export const NotePage = page(RiderNote);
export type NotePage = Static<typeof NotePage>;
