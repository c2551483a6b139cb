import type { Area } from '../../area';
import { workshopHours } from '../workshop-hours/area';
import { isOpen, ticketsOf } from './records';
import { riderTicketRoutes } from './rider-routes';
import { seedTickets } from './seeds';
import { staffTicketRoutes } from './staff-routes';
import { tellOfTicket } from './tell';

export const tickets = {
  routes: [riderTicketRoutes, staffTicketRoutes],
  seed: seedTickets,
  seedAfter: [workshopHours],
  /** Nobody will come for the rider's bookings; a bike that is under repair is here already. */
  forget(park, { id }) {
    for (const ticket of ticketsOf(park, id)) {
      if (isOpen(ticket) && ticket.booking.repairStartedAt == null) {
        ticket.booking = { ...ticket.booking, status: 'cancelled', updatedAt: park.clock.now() };
      }
      tellOfTicket(park, ticket);
    }
  },
} satisfies Area;
