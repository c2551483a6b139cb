/*
 * Carries out what a rider does with visits: booking one and cancelling it. Both steps make all
 * their checks first, then store the change, log an event and tell of it, in that order, so a
 * refusal leaves nothing behind. The time comes from the park's clock, which lets the seeds replay
 * these steps in the past.
 */
import { randomUUID } from 'node:crypto';
import type {
  NewTicketRequest,
  StaffBooking,
  TicketBike,
  TicketBikeInput,
} from '@tavo/contract/schemas/tickets';
import { BOOKING_DEFAULT_DURATION_MIN, nskSlotLabel } from '@tavo/domain/booking-machine';
import { DAY_MS } from '@tavo/domain/park-time';
import { BOOKING_LEAD_MIN, slotProblem } from '@tavo/domain/workshop-hours';
import type { Park } from '../../park';
import type { Rider } from '../../records/accounts';
import { addNewestFirst } from '../../records/newest-first';
import { bikesOf, mainRent } from '../../records/rent-figures';
import { rentsOf } from '../../records/rents';
import { fieldRefusal, found, Refusal } from '../../server/refusal';
import { schedule } from '../workshop-hours/records';
import { bookingAfter } from './booking-after';
import { CELL_MS, requireFree } from './calendar';
import { addEvent, allTickets, type Ticket, ticketsOf } from './records';
import { tellOfRiderStep } from './tell';

const TICKETS_A_DAY = 5;

/**
 * The first bike of the main rent; without such a rent the result is empty, and callers have to
 * allow for that.
 */
export function rentalBikeOf(park: Park, rider: Rider) {
  const rent = mainRent(rentsOf(park, rider));
  return rent && bikesOf(rent)[0];
}

export function bookVisit(park: Park, rider: Rider, request: NewTicketRequest): Ticket {
  const now = park.clock.now();
  // The window slides and does not restart at midnight: five tickets made at 23:00 still block a
  // sixth at 9:00 the next morning. Cancelled ones count too.
  const ofToday = ticketsOf(park, rider.id).filter(({ createdAt }) => now - createdAt < DAY_MS);
  if (ofToday.length >= TICKETS_A_DAY) throw new Refusal(429, 'rate_limited');

  // `bikeFields` and `newBooking` may throw while this object is being built, which is before
  // anything is stored.
  const ticket: Ticket = {
    id: randomUUID(),
    riderId: rider.id,
    ...bikeFields(park, rider, request.bike),
    category: request.reasons[0] ?? '',
    reasons: request.reasons,
    text: request.text.trim(),
    status: 'new',
    reply: null,
    repliedAt: null,
    acceptedAt: null,
    createdAt: now,
    booking: newBooking(park, request.slotAt),
    repairReport: null,
    events: [],
  };
  // Placed by `createdAt`, since the seeds book under an earlier clock and not in order of time.
  addNewestFirst(allTickets(park), ticket, ({ createdAt }) => createdAt);
  addEvent(park, ticket, 'created');
  tellOfRiderStep(park, rider, ticket, 'ticket_new');
  return ticket;
}

function bikeFields(
  park: Park,
  rider: Rider,
  bike?: TicketBikeInput,
): { personalBikeModel: string | null; crmBike: TicketBike | null } {
  // A personal bike needs a model that is not blank after trimming, and it leaves `crmBike` null
  // even if the rider also rents.
  if (bike?.kind === 'personal') {
    const model = bike.model.trim();
    if (!model) throw fieldRefusal('bike', 'required');
    return { personalBikeModel: model, crmBike: null };
  }
  const rented = rentalBikeOf(park, rider);
  // Asking for the rented bike without a rent is an error. Naming no bike is not: the rented one
  // is then used if there is one, else both fields are null.
  if (bike && !rented) throw fieldRefusal('bike', 'invalid');
  // A rented bike with no unit assigned gives null as well, as there is no id to point to.
  const crmBike = rented?.unitId
    ? { id: rented.unitId, title: rented.title, modelId: rented.modelId }
    : null;
  return { personalBikeModel: null, crmBike };
}

function newBooking(park: Park, slotAt: number): StaffBooking {
  const now = park.clock.now();
  const durationMin = BOOKING_DEFAULT_DURATION_MIN;
  // A slot has to start on a cell boundary, so that bookings line up with the calendar's grid.
  if (slotAt % CELL_MS !== 0) throw fieldRefusal('slotAt', 'invalid');
  const problem = slotProblem(schedule(park), slotAt, now, durationMin, BOOKING_LEAD_MIN);
  // A slot in the past gets its own reason; every other problem is reported as outside the working
  // hours.
  if (problem) throw new Refusal(409, problem === 'past' ? 'slot_past' : 'outside_hours');

  const booking: StaffBooking = {
    status: 'pending',
    slotAt,
    slotLabel: nskSlotLabel(slotAt),
    durationMin,
    rejectReason: null,
    rescheduledFrom: null,
    updatedAt: now,
    requiresRepairStart: true,
    repairStartedAt: null,
    repairEndsAt: null,
  };
  // No `own` ticket is passed, because the new one is not in the list yet and has no time to give
  // back.
  requireFree(park, booking);
  return booking;
}

export function cancelVisit(park: Park, rider: Rider, id: string): Ticket {
  const ticket = found(ticketsOf(park, rider.id).find((own) => own.id === id));
  // Throws before the assignment if the repair has started or the domain refuses, so the ticket
  // then keeps its old booking.
  ticket.booking = bookingAfter(ticket.booking, { type: 'cancelByRider' }, park.clock.now());
  addEvent(park, ticket, 'cancelled');
  tellOfRiderStep(park, rider, ticket, 'booking_cancelled');
  return ticket;
}
