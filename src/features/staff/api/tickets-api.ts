/*
 * Builds the staff's ticket calls: a paged list, a single ticket, and the steps that change one.
 * The steps share one helper, so each of them resolves to the ticket as a `StaffTicket` with the
 * same keys named.
 */
import type {
  BookingActionRequest,
  BusyResponse,
  StaffTicket,
  StaffTicketPage,
} from '@tavo/contract/schemas/tickets';
import { TICKET_PATHS } from '@tavo/contract/tickets';
import type { Request } from '@/core/http/api-client';
import { withQuery } from '@/core/http/query';

const TICKET_KEYS = ['id', 'status', 'reasons', 'booking'] as const;

export function createTicketsApi(request: Request) {
  // Accepting sends `{}` rather than no body, because `step` requires one; the booking action
  // passes its body through unchanged.
  const step = (accessToken: string, path: string, body: object) =>
    request<StaffTicket>(path, { accessToken, body, keys: TICKET_KEYS });

  return {
    /** `query` is the filter as the list builds it, such as `booking=pending`. */
    tickets: (accessToken: string, query: string, cursor: string | null) =>
      request<StaffTicketPage>(withQuery(`${TICKET_PATHS.staff}?${query}`, { cursor }), {
        accessToken,
        keys: ['items', 'nextCursor'],
      }),

    // The only call here whose reply may be null: `mayBeEmpty` goes with the `| null` in the type,
    // so callers must handle a ticket that isn't there.
    ticket: (accessToken: string, ticketId: string) =>
      request<StaffTicket | null>(TICKET_PATHS.staffOne(ticketId), {
        accessToken,
        keys: TICKET_KEYS,
        mayBeEmpty: true,
      }),

    acceptTicket: (accessToken: string, ticketId: string) =>
      step(accessToken, TICKET_PATHS.accept(ticketId), {}),

    replyTicket: (accessToken: string, ticketId: string, text: string) =>
      step(accessToken, TICKET_PATHS.reply(ticketId), { text }),

    bookingAction: (accessToken: string, ticketId: string, body: BookingActionRequest) =>
      step(accessToken, TICKET_PATHS.booking(ticketId), body),

    bookingBusy: (accessToken: string) =>
      request<BusyResponse>(TICKET_PATHS.staffBusy, { accessToken, keys: ['busy'] }),
  };
}
