/*
 * Holds the tickets of a park and shapes them for their two readers: riders get neither the repair
 * report nor the planned duration, staff get the ticket with a brief of its rider but without the
 * events. Steps change the stored tickets directly and log what happened through `addEvent`.
 */
import type { RiderTicket, RiderTicketEvent, StaffTicket } from '@tavo/contract/schemas/tickets';
import { FINAL_BOOKING_STATUSES } from '@tavo/domain/booking-machine';
import { ownRecords } from '../../area';
import type { Park } from '../../park';
import { riderBrief } from '../../records/profile';

export interface Ticket extends Omit<StaffTicket, 'rider'> {
  /** A ticket from before the park kept events has none. */
  events?: RiderTicketEvent[];
}

/** Newest first. */
export const allTickets = ownRecords<Ticket[]>(() => []);

/**
 * The array is new but the tickets in it are the stored ones, so a change to one of them lasts.
 */
export const ticketsOf = (park: Park, riderId: string) =>
  allTickets(park).filter((ticket) => ticket.riderId === riderId);

export const isOpen = ({ booking }: Ticket) => !FINAL_BOOKING_STATUSES.includes(booking.status);

/** Without the report: that is for the workshop alone. */
export function riderTicketView(ticket: Ticket): RiderTicket {
  // Fields are picked by name, so a new field of the ticket stays hidden from riders until it is
  // added here. The booking works the other way round: all but `durationMin` goes out.
  const { id, personalBikeModel, category, reasons, text, status, reply, repliedAt } = ticket;
  const { durationMin: _, ...booking } = ticket.booking;
  const { createdAt, events } = ticket;
  const request = { personalBikeModel, category, reasons, text, status, reply, repliedAt };
  // A ticket without events has no `events` key at all, rather than an undefined one.
  return { id, ...request, createdAt, booking, ...(events && { events }) };
}

export function staffTicketView(park: Park, { events: _, ...ticket }: Ticket): StaffTicket {
  // The brief is made at each reading, so it is not kept in the ticket.
  return { ...ticket, rider: riderBrief(park, ticket.riderId) };
}

/**
 * Takes the slot from the booking as it stands now, so a step has to store its new booking first.
 * `more` comes last and can replace the null defaults. A ticket that has no events array gets none
 * here and the event is dropped.
 */
export function addEvent(
  park: Park,
  { events, booking }: Ticket,
  kind: RiderTicketEvent['kind'],
  more: Partial<RiderTicketEvent> = {},
) {
  const { slotAt, slotLabel } = booking;
  const at = park.clock.now();
  events?.push({ kind, at, slotAt, slotLabel, fromSlotLabel: null, text: null, ...more });
}
