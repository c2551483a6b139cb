/*
 * Describes the workshop's calls to the server: the rider's tickets by page, the busy times, a new
 * booking and a cancellation. Each takes the access token first, so that the store can run it
 * through its authorized wrapper.
 */
import type {
  BusyResponse,
  NewTicketRequest,
  RiderTicket,
  RiderTicketPage,
} from '@tavo/contract/schemas/tickets';
import { TICKET_PATHS } from '@tavo/contract/tickets';
import type { Request } from '@/core/http/api-client';
import { withQuery } from '@/core/http/query';

const MY_TICKETS_PAGE = 20;

/**
 * Shared by the two calls that answer with a single ticket.
 */
const TICKET_KEYS = ['id', 'status', 'reasons', 'booking'] as const;

export type WorkshopApi = ReturnType<typeof createWorkshopApi>;

export function createWorkshopApi(request: Request) {
  return {
    mine: (accessToken: string, cursor?: string, limit = MY_TICKETS_PAGE) =>
      request<RiderTicketPage>(withQuery(TICKET_PATHS.mine, { limit, cursor }), {
        accessToken,
        keys: ['items', 'nextCursor'],
      }),

    // The store hands this function over as it is, so it has to work with the token as its only
    // argument.
    busy: (accessToken: string) =>
      request<BusyResponse>(TICKET_PATHS.busy, { accessToken, keys: ['busy'] }),

    create: (accessToken: string, body: NewTicketRequest) =>
      request<RiderTicket>(TICKET_PATHS.mine, { accessToken, body, keys: TICKET_KEYS }),

    cancel: (accessToken: string, id: string) =>
      request<RiderTicket>(TICKET_PATHS.cancel(id), { accessToken, body: {}, keys: TICKET_KEYS }),
  };
}
