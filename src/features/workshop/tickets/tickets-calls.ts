/*
 * Sends ticket actions to the staff API. runTicketAction passes each one to `send`, which picks
 * the call by type, and wraps the outcome: a success carries the ticket, a failure the text from
 * ticketFailureText.
 */
import type { BookingActionRequest } from '@tavo/contract/schemas/tickets';
import { attemptRecord, staffApi, withToken } from '@/features/staff/api/staff-call';
import { ticketFailureText } from './ticket-failure';

/**
 * The calls that a stepwise take still needs, as takeSteps works them out.
 */
export interface TakeSteps {
  accept: boolean;
  confirm: boolean;
}

export type TicketAction =
  | { type: 'accept' }
  | { type: 'reply'; text: string }
  | { type: 'take'; steps: TakeSteps }
  | { type: 'booking'; body: BookingActionRequest };

export const fetchTickets = withToken(staffApi.tickets);
export const fetchTicket = withToken(staffApi.ticket);
export const fetchBookingBusy = withToken(staffApi.bookingBusy);

export const runTicketAction = (ticketId: string, action: TicketAction) =>
  attemptRecord(
    (token) => send(token, ticketId, action),
    (ticket) => ({ ticket }),
    ticketFailureText,
  );

function send(token: string, ticketId: string, action: TicketAction) {
  switch (action.type) {
    case 'accept':
      return staffApi.acceptTicket(token, ticketId);
    case 'reply':
      return staffApi.replyTicket(token, ticketId, action.text.trim());
    case 'take':
      return takeInSteps(token, ticketId, action.steps);
    case 'booking':
      return staffApi.bookingAction(token, ticketId, action.body);
  }
}

/**
 * Accept goes first, and if it throws, confirm is not tried. The answer of the last call is
 * returned; with both flags off the ticket is merely fetched, so the caller gets one in any case.
 */
async function takeInSteps(token: string, ticketId: string, { accept, confirm }: TakeSteps) {
  const accepted = accept ? await staffApi.acceptTicket(token, ticketId) : null;
  // With a token of its own: renewing the first would send the accept again, and that is refused.
  if (confirm) return withToken(staffApi.bookingAction)(ticketId, { type: 'confirm' });
  return accepted ?? staffApi.ticket(token, ticketId);
}
