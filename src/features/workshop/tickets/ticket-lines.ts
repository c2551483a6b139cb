/*
 * Puts a ticket's statuses, reasons and owner into short texts. reasonsLine is the shared base: it
 * stands in for a missing rider's name and opens the one-line summary.
 */
import type { BookingStatus, StaffTicket, TicketStatus } from '@tavo/contract/schemas/tickets';
import { joinFacts } from '@tavo/domain/text';
import { ru } from '@/i18n';

type Reasons = Pick<StaffTicket, 'reasons' | 'category'>;

/**
 * A status without a text is shown as its raw code instead of undefined.
 */
export const ticketStatusText = (status: TicketStatus) => ru.tickets.status[status] ?? status;
export const bookingStatusText = (status: BookingStatus) => ru.tickets.booking[status] ?? status;

export function reasonsLine({ reasons, category }: Reasons): string {
  return reasons.length > 0 ? reasons.join(', ') : category;
}

/** Whose ticket it is. */
export const ticketName = (ticket: Reasons & Pick<StaffTicket, 'rider'>): string =>
  ticket.rider?.name ?? reasonsLine(ticket);

/** A ticket in one line, for the cards of its rider. */
export function riderTicketLine(
  ticket: Reasons & { booking: { slotLabel: string; status: BookingStatus } },
): string {
  const { slotLabel, status } = ticket.booking;
  return joinFacts(reasonsLine(ticket), slotLabel, bookingStatusText(status));
}
