import type { StaffTicketPage } from '@tavo/contract/schemas/tickets';
import { TICKET_PATHS } from '@tavo/contract/tickets';
import type { Request } from '@/core/http/api-client';
import { withQuery } from '@/core/http/query';

export function createTicketsApi(request: Request) {
  return {
    /** `query` is the filter as the list builds it, such as `booking=pending`. */
    tickets: (accessToken: string, query: string, cursor: string | null) =>
      request<StaffTicketPage>(withQuery(`${TICKET_PATHS.staff}?${query}`, { cursor }), {
        accessToken,
        keys: ['items', 'nextCursor'],
      }),
  };
}
