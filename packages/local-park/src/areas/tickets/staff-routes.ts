/*
 * Serves the staff side of workshop tickets: a filtered, paged list, one ticket, the workshop's
 * busy times, and three posts that change a ticket. Handlers start with staffOf and the permission
 * they need, before any ticket is looked up. The posts share one path: find the ticket, bind
 * staffSteps to it and to the member, run one step, then answer with the staff view of the same
 * ticket object.
 */
import { IdParams } from '@tavo/contract/schemas/staff-riders';
import {
  BookingActionRequest,
  BusyResponse,
  EmptyRequest,
  StaffTicket,
  StaffTicketPage,
  StaffTicketsQuery,
  TicketReplyRequest,
} from '@tavo/contract/schemas/tickets';
import { TICKET_PATHS } from '@tavo/contract/tickets';
import type { Routes } from '../../area';
import type { Staff } from '../../records/accounts';
import { staffOf } from '../../server/guard';
import { pageOf } from '../../server/paging';
import { pattern } from '../../server/pattern';
import { found } from '../../server/refusal';
import { hoursView } from '../workshop-hours/records';
import { busyCells } from './calendar';
import { allTickets, isOpen, staffTicketView } from './records';
import { staffSteps } from './staff-steps';

const oneTicket = { params: IdParams, response: { 200: StaffTicket } };

export const staffTicketRoutes: Routes = (app, park) => {
  // Tickets are searched by id across the whole park, whoever the rider is; found deals with a
  // missing one, so callers go on with a real ticket.
  const ticketOf = (id: string) => found(allTickets(park).find((ticket) => ticket.id === id));

  // The step changes the ticket in place, so the view built after it shows the new state. A
  // refusal thrown by the step skips the view.
  function after(member: Staff, id: string, step: (steps: ReturnType<typeof staffSteps>) => void) {
    const ticket = ticketOf(id);
    step(staffSteps(park, member, ticket));
    return staffTicketView(park, ticket);
  }

  app.get(
    TICKET_PATHS.staff,
    { schema: { querystring: StaffTicketsQuery, response: { 200: StaffTicketPage } } },
    async (request) => {
      staffOf(park, request, 'acceptTicket');
      // What is left in query after the two filters are taken out is handed to the paging.
      const { status, booking, ...query } = request.query;
      // A closed ticket keeps its status for good, but waits for nobody and is worked on no longer.
      const isQueue = status === 'new' || status === 'accepted';
      // A filter that wasn't sent lets everything through. A new ticket whose rider has cancelled
      // is missing under status=new, yet still appears when no status is asked for.
      const wanted = allTickets(park)
        .filter((ticket) => !status || ticket.status === status)
        .filter((ticket) => !isQueue || isOpen(ticket))
        .filter((ticket) => !booking || ticket.booking.status === booking);
      // Paging follows the filters, so a page is cut from matching tickets only, and views are
      // built just for that page.
      const { items, nextCursor } = pageOf(wanted, query);
      return { items: items.map((ticket) => staffTicketView(park, ticket)), nextCursor };
    },
  );

  app.get(pattern(TICKET_PATHS.staffOne(':id')), { schema: oneTicket }, async (request) => {
    staffOf(park, request, 'acceptTicket');
    return staffTicketView(park, ticketOf(request.params.id));
  });

  app.get(
    TICKET_PATHS.staffBusy,
    { schema: { response: { 200: BusyResponse } } },
    async (request) => {
      staffOf(park, request, 'manageBookings');
      return { busy: busyCells(park), hours: hoursView(park) };
    },
  );

  app.post(
    pattern(TICKET_PATHS.accept(':id')),
    { schema: { ...oneTicket, body: EmptyRequest } },
    async (request) => {
      const member = staffOf(park, request, 'acceptTicket');
      return after(member, request.params.id, ({ accept }) => accept());
    },
  );

  app.post(
    pattern(TICKET_PATHS.reply(':id')),
    { schema: { ...oneTicket, body: TicketReplyRequest } },
    async (request) => {
      const member = staffOf(park, request, 'replyTicket');
      return after(member, request.params.id, ({ reply }) => reply(request.body.text));
    },
  );

  app.post(
    pattern(TICKET_PATHS.booking(':id')),
    { schema: { ...oneTicket, body: BookingActionRequest } },
    async (request) => {
      // The type in the body picks the step, so every booking action, take included, goes by this
      // one permission.
      const member = staffOf(park, request, 'manageBookings');
      return after(member, request.params.id, ({ booking }) => booking(request.body));
    },
  );
};
