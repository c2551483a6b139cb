/*
 * Answers the staff's ticket list with an empty page. The guard is called without a particular
 * right, so being staff is enough.
 */
import { TICKET_PATHS } from '@tavo/contract/tickets';
import { StaffTicketPage, StaffTicketsQuery } from '@tavo/contract/schemas/tickets';
import { staffOf } from '../accounts/guard';
import type { Area } from '../server';

export const staffTickets: Area = (app, park) => {
  app.get(
    TICKET_PATHS.staff,
    { schema: { querystring: StaffTicketsQuery, response: { 200: StaffTicketPage } } },
    async (request) => {
      staffOf(park, request);
      return { items: [], nextCursor: null };
    },
  );
};
