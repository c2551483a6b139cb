/*
 * Spreads the word about a ticket that has already changed. Both kinds of step send live events to
 * staff and to the ticket's rider through tellOfTicket. A rider's step then adds a feed item and a
 * push for staff, while a staff step writes an audit entry and may notify the rider.
 */
import type { BookingStatus } from '@tavo/contract/schemas/tickets';
import type { Park } from '../../park';
import type { Rider, Staff } from '../../records/accounts';
import { writeAudit } from '../../telling/audit';
import { toRider, toStaff } from '../../telling/events';
import { notifyRider } from '../../telling/notifications';
import { pushTo } from '../../telling/pushes';
import { addFeedItem } from '../../telling/staff-feed';
import type { Ticket } from './records';

const FEED_TITLES = {
  ticket_new: 'Новая заявка в мастерскую',
  booking_cancelled: 'Клиент отменил запись',
} as const;

/**
 * staffEvent renames only the event for staff; the rider gets ticket.updated even for a new
 * ticket.
 */
export function tellOfTicket(park: Park, { id, riderId }: Ticket, staffEvent = 'ticket.updated') {
  park.events.send(toStaff, staffEvent, { id });
  park.events.send(toRider(riderId), 'ticket.updated', { id });
}

/** The rider booked or cancelled. */
export function tellOfRiderStep(
  park: Park,
  { rider }: Rider,
  ticket: Ticket,
  kind: keyof typeof FEED_TITLES,
) {
  const { id, riderId, reasons, booking } = ticket;
  const title = FEED_TITLES[kind];
  const visit = `${reasons.join(', ')} · ${booking.slotLabel}`;
  tellOfTicket(park, ticket, kind === 'ticket_new' ? 'ticket.created' : 'ticket.updated');
  // The feed text names the rider; the push below carries only the reasons and the slot.
  const text = `${rider.name}: ${visit}`;
  addFeedItem(park, { kind, title, text, ref: { kind: 'ticket', id }, riderId });
  const push = { title, text: visit, route: 'staff-tickets', id } as const;
  pushTo(park, park.accounts.staffWho('acceptTicket'), push);
}

interface StaffStep {
  action: string;
  /** The booking's status before a step of the booking. */
  from?: BookingStatus;
  /**
   * Null or left out, the rider gets the live event but no notification.
   */
  notice?: { title: string; text: string } | null;
}

export function tellOfStaffStep(park: Park, member: Staff, ticket: Ticket, step: StaffStep) {
  const { id, riderId, booking } = ticket;
  const { action, from, notice } = step;
  tellOfTicket(park, ticket);
  // Steps outside the booking pass no from, so their details hold just the ticket id. The to is
  // read from the ticket, which is why the new booking must be stored before this call: a finished
  // repair gives from confirmed, to done.
  const details = { ticketId: id, ...(from && { from, to: booking.status }) };
  writeAudit(park, member, action, { riderId, details });
  if (notice) notifyRider(park, riderId, { ...notice, ref: { kind: 'ticket', id } });
}
