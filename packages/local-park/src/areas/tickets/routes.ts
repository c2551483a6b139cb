/*
 * Answers the staff's ticket list with an empty page and no next cursor, for those who hold the
 * 'acceptTicket' right.
 */
import { TICKET_PATHS } from '@tavo/contract/tickets';
import { StaffTicketPage, StaffTicketsQuery } from '@tavo/contract/schemas/tickets';
import { staffOf } from '../../server/guard';
import type { Routes } from '../../area';

export const staffTicketRoutes: Routes = (app, park) => {
  app.get(
    TICKET_PATHS.staff,
    { schema: { querystring: StaffTicketsQuery, response: { 200: StaffTicketPage } } },
    async (request) => {
      // Called just for its refusal; the member it returns is not needed.
      staffOf(park, request, 'acceptTicket');
      return { items: [], nextCursor: null };
    },
  );
};
