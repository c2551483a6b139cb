/*
 * Describes workshop tickets, the bookings attached to them and the actions staff take on a
 * booking. A rider sends NewTicketRequest with a slot and reads the result as RiderTicket; staff
 * see the same request fields in StaffTicket, with the rider, the CRM bike and the booking's
 * length added. A ticket carries two separate states: TicketStatus for the conversation and
 * BookingStatus for the visit. Staff change the second with BookingActionRequest. Requests give
 * moments as Time, while the answers use Instant.
 */
import { BOOKING_STATUSES } from '@tavo/domain/booking-machine';
import Type, { type Static } from 'typebox';
import {
  closed,
  EmptyRecord,
  Instant,
  nullable,
  optionalNull,
  page,
  pageQuery,
  Time,
} from './common';
import { WorkshopHours } from './workshop-hours';

export const TicketStatus = Type.Enum(['new', 'accepted', 'replied']);
export type TicketStatus = Static<typeof TicketStatus>;

export const BookingStatus = Type.Enum(BOOKING_STATUSES);
export type BookingStatus = Static<typeof BookingStatus>;

/**
 * kind selects the branch. A personal bike needs a model and humanConfirmed set to true: with
 * false, or with the key missing, neither branch matches and the whole request fails.
 */
export const TicketBikeInput = Type.Union([
  closed({ kind: Type.Literal('rental') }),
  closed({
    kind: Type.Literal('personal'),
    model: Type.String({ minLength: 1, maxLength: 100 }),
    humanConfirmed: Type.Literal(true),
  }),
]);
export type TicketBikeInput = Static<typeof TicketBikeInput>;

/**
 * The shorthand means a string or null. An object that lists a bare text takes this schema, while
 * text: Type.String() is a field of that name that refuses null.
 */
const text = nullable(Type.String());

/** The repair fields, even null ones, mark a booking that staff take and start by steps. */
export const RiderBooking = closed({
  repairStartedAt: optionalNull(Instant),
  repairEndsAt: optionalNull(Instant),
  requiresRepairStart: Type.Optional(Type.Boolean()),
  status: BookingStatus,
  slotAt: Instant,
  slotLabel: Type.String(),
  rejectReason: text,
  rescheduledFrom: nullable(Instant),
  updatedAt: Instant,
});
export type RiderBooking = Static<typeof RiderBooking>;

/**
 * The length is a plain integer here. The bounded durationMin further down is for requests, and as
 * a constant declared later it couldn't be used at this point without failing on load.
 */
export const StaffBooking = closed({ ...RiderBooking.properties, durationMin: Type.Integer() });
export type StaffBooking = Static<typeof StaffBooking>;

/**
 * These are past events, spelled differently from the actions in BookingActionRequest: the action
 * noShow stands beside the event no_show, and confirm beside confirmed.
 */
export const TicketEventKind = Type.Enum([
  'created',
  'accepted',
  'replied',
  'confirmed',
  'rescheduled',
  'rejected',
  'done',
  'no_show',
  'cancelled',
]);
export type TicketEventKind = Static<typeof TicketEventKind>;

/**
 * The last field is the nullable shorthand, so an event's text may be null, unlike a ticket's.
 */
export const RiderTicketEvent = closed({
  kind: TicketEventKind,
  at: Instant,
  slotAt: nullable(Instant),
  slotLabel: text,
  fromSlotLabel: text,
  text,
});
export type RiderTicketEvent = Static<typeof RiderTicketEvent>;

/**
 * A plain object of fields, not a schema. It is spread into both RiderTicket and StaffTicket, so a
 * change here alters what riders and staff receive alike.
 */
const request = {
  category: Type.String(),
  reasons: Type.Array(Type.String()),
  text: Type.String(),
  status: TicketStatus,
  reply: text,
  repliedAt: nullable(Instant),
};
/**
 * May be missing, null or a string, so readers have to handle both undefined and null.
 */
const personalBikeModel = Type.Optional(text);

export const RiderTicket = closed({
  personalBikeModel,
  id: Type.String(),
  ...request,
  createdAt: Instant,
  booking: RiderBooking,
  events: Type.Optional(Type.Array(RiderTicketEvent)),
});
export type RiderTicket = Static<typeof RiderTicket>;

/** Newest first. */
export const RiderTicketPage = page(RiderTicket);
export type RiderTicketPage = Static<typeof RiderTicketPage>;

/**
 * The reasons are required, from one to eight, but text has no minimum length, so a rider may send
 * it empty. It can't be left out.
 */
export const NewTicketRequest = closed({
  bike: Type.Optional(TicketBikeInput),
  reasons: Type.Array(Type.String({ minLength: 1, maxLength: 64 }), { minItems: 1, maxItems: 8 }),
  text: Type.String({ maxLength: 1000 }),
  slotAt: Time,
});
export type NewTicketRequest = Static<typeof NewTicketRequest>;

/** `busy` lists the starts of the 15-minute steps already taken. */
export const BusyResponse = closed({
  busy: Type.Array(Instant),
  hours: Type.Optional(WorkshopHours),
  hasRentalBike: Type.Optional(Type.Boolean()),
});
export type BusyResponse = Static<typeof BusyResponse>;

export const EmptyRequest = EmptyRecord;
export type EmptyRequest = Static<typeof EmptyRequest>;

export const TicketRider = closed({
  id: Type.String(),
  name: Type.String(),
  phone: Type.String(),
  riderCode: Type.String(),
  bikeId: text,
});
export type TicketRider = Static<typeof TicketRider>;

export const TicketBike = closed({ id: Type.String(), title: Type.String(), modelId: text });
export type TicketBike = Static<typeof TicketBike>;

/**
 * rider and crmBike can be null while riderId is always given, so code that shows a ticket can't
 * count on a name or a bike title.
 */
export const StaffTicket = closed({
  personalBikeModel,
  id: Type.String(),
  riderId: Type.String(),
  ...request,
  acceptedAt: nullable(Instant),
  createdAt: Instant,
  booking: StaffBooking,
  rider: nullable(TicketRider),
  crmBike: nullable(TicketBike),
  repairReport: Type.Optional(text),
});
export type StaffTicket = Static<typeof StaffTicket>;

export const StaffTicketPage = page(StaffTicket);
export type StaffTicketPage = Static<typeof StaffTicketPage>;

/**
 * The two filters look at different states: status is matched against TicketStatus and booking
 * against BookingStatus. pageQuery is itself a plain set of fields, so it is spread without
 * .properties.
 */
export const StaffTicketsQuery = closed({
  ...pageQuery,
  status: Type.Optional(TicketStatus),
  booking: Type.Optional(BookingStatus),
});
export type StaffTicketsQuery = Static<typeof StaffTicketsQuery>;

export const TicketReplyRequest = closed({ text: Type.String({ minLength: 1, maxLength: 1000 }) });
export type TicketReplyRequest = Static<typeof TicketReplyRequest>;

/**
 * From 5 minutes to 480, which is 8 hours.
 */
const durationMin = Type.Integer({ minimum: 5, maximum: 480 });

/**
 * type selects the branch and with it the fields required. start must give a length and confirm
 * may, within the same bounds, so a start with durationMin 3 fails while a confirm without one
 * passes. A reject needs a reason and done needs a report, neither of them empty. The schema
 * checks only the form; whether the booking's present status permits the action is a separate
 * question.
 */
export const BookingActionRequest = Type.Union([
  closed({ type: Type.Literal('take') }),
  closed({ type: Type.Literal('start'), durationMin }),
  closed({ type: Type.Literal('confirm'), durationMin: Type.Optional(durationMin) }),
  closed({ type: Type.Literal('reject'), reason: Type.String({ minLength: 1, maxLength: 400 }) }),
  closed({ type: Type.Literal('reschedule'), slotAt: Time }),
  closed({
    type: Type.Literal('done'),
    report: Type.String({ minLength: 1, maxLength: 8000 }),
    unitId: optionalNull(Type.String({ pattern: '^[0-9A-Za-z]{1,32}$' })),
    clientNote: optionalNull(Type.String({ maxLength: 2000 })),
  }),
  closed({ type: Type.Literal('noShow') }),
]);
export type BookingActionRequest = Static<typeof BookingActionRequest>;
