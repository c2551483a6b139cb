/*
 * Gives a rider his own tickets, the times that are taken, and the ways to book and to cancel a
 * visit. Each route gets the rider from the session, hands the work to the rider's steps or the
 * calendar, and sends tickets through `riderTicketView`, so the workshop's own fields stay out of
 * the answers.
 */
import { PageQuery } from '@tavo/contract/schemas/common';
import { IdParams } from '@tavo/contract/schemas/staff-riders';
import {
  BusyResponse,
  EmptyRequest,
  NewTicketRequest,
  RiderTicket,
  RiderTicketPage,
} from '@tavo/contract/schemas/tickets';
import { TICKET_PATHS } from '@tavo/contract/tickets';
import type { Routes } from '../../area';
import { riderOf } from '../../server/guard';
import { pageOf } from '../../server/paging';
import { pattern } from '../../server/pattern';
import { hoursView } from '../workshop-hours/records';
import { busyCells } from './calendar';
import { riderTicketView, ticketsOf } from './records';
import { bookVisit, cancelVisit, rentalBikeOf } from './rider-steps';

export const riderTicketRoutes: Routes = (app, park) => {
  app.get(
    TICKET_PATHS.mine,
    { schema: { querystring: PageQuery, response: { 200: RiderTicketPage } } },
    async (request) => {
      const own = ticketsOf(park, riderOf(park, request).id);
      // Tickets are turned into the rider's view before paging, and keep their order from the
      // newest on.
      return pageOf(own.map(riderTicketView), request.query);
    },
  );

  app.get(TICKET_PATHS.busy, { schema: { response: { 200: BusyResponse } } }, async (request) => {
    const hasRentalBike = Boolean(rentalBikeOf(park, riderOf(park, request)));
    // The busy cells cover the bookings of all riders, but as bare times that don't say whose they
    // are.
    return { busy: busyCells(park), hours: hoursView(park), hasRentalBike };
  });

  // `bookVisit` returns the stored ticket with its report field, so the view is needed here too.
  app.post(
    TICKET_PATHS.mine,
    { schema: { body: NewTicketRequest, response: { 200: RiderTicket } } },
    async (request) => riderTicketView(bookVisit(park, riderOf(park, request), request.body)),
  );

  // The id is searched among this rider's tickets alone, so the id of someone else's ticket counts
  // as not found.
  app.post(
    pattern(TICKET_PATHS.cancel(':id')),
    { schema: { params: IdParams, body: EmptyRequest, response: { 200: RiderTicket } } },
    async (request) =>
      riderTicketView(cancelVisit(park, riderOf(park, request), request.params.id)),
  );
};
