/*
 * Holds the steps a member of staff can take on a ticket: accept it, reply to it, or move its
 * booking along. The booking steps share one path: checked works out the next booking and refuses
 * a bad one, apply stores it, adds the rider's event and passes the change to tellOfStaffStep.
 * Starting a repair goes its own way, since it adds no event. Checks come before the first write,
 * and telling comes after the writes, because the telling reads the ticket's new state.
 */
import type {
  BookingActionRequest,
  RiderTicketEvent,
  StaffBooking,
} from '@tavo/contract/schemas/tickets';
import { type BookingAction, nskSlotLabel } from '@tavo/domain/booking-machine';
import { bookingNotification } from '@tavo/domain/booking-notices';
import { MINUTE_MS } from '@tavo/domain/park-time';
import { isWithinWorkingHours } from '@tavo/domain/workshop-hours';
import type { Park } from '../../park';
import type { Staff } from '../../records/accounts';
import { logRepair, unitById } from '../../records/units';
import { fieldRefusal, Refusal } from '../../server/refusal';
import { schedule } from '../workshop-hours/records';
import { bookingAfter } from './booking-after';
import { requireFree } from './calendar';
import { addEvent, isOpen, type Ticket } from './records';
import { tellOfStaffStep } from './tell';

/**
 * Staff never cancel on the rider's behalf through here; each type that remains needs its entry in
 * EVENT_KINDS, which apply looks up by type.
 */
type StaffAction = Exclude<BookingAction, { type: 'cancelByRider' }>;

const EVENT_KINDS = {
  confirm: 'confirmed',
  reject: 'rejected',
  reschedule: 'rescheduled',
  done: 'done',
  noShow: 'no_show',
} as const;

/** What one member of staff can do with one ticket. A refused step changes nothing. */
export function staffSteps(park: Park, member: Staff, ticket: Ticket) {
  // Read once, so an accept and a confirmation made by the same take carry the same moment.
  const now = park.clock.now();

  function accept() {
    if (ticket.status !== 'new') throw new Refusal(409, 'not_new');
    if (!isOpen(ticket)) throw new Refusal(409, 'invalid_transition');
    ticket.status = 'accepted';
    ticket.acceptedAt = now;
    addEvent(park, ticket, 'accepted');
    tellOfStaffStep(park, member, ticket, { action: 'ticket.accept' });
  }

  // Text of spaces alone is refused. A later reply replaces the text and time kept on the ticket.
  function reply(typed: string) {
    const text = typed.trim();
    if (!text) throw fieldRefusal('text', 'required');
    ticket.status = 'replied';
    ticket.reply = text;
    ticket.repliedAt = now;
    addEvent(park, ticket, 'replied', { text });
    const notice = { title: 'Техник ответил', text };
    tellOfStaffStep(park, member, ticket, { action: 'ticket.reply', notice });
  }

  // Works out the next booking without storing it, so a throw here leaves the ticket as it was.
  // Working hours are checked only for a move; free time is checked whenever the result is
  // confirmed.
  function checked(action: StaffAction): StaffBooking {
    const next = bookingAfter(ticket.booking, action, now);
    const { status, slotAt, durationMin } = next;
    const isMove = action.type === 'reschedule';
    if (isMove && !isWithinWorkingHours(schedule(park), slotAt, durationMin)) {
      throw fieldRefusal('slotAt', 'invalid');
    }
    if (status === 'confirmed') requireFree(park, next, ticket);
    return next;
  }

  function apply(action: StaffAction, event: Partial<RiderTicketEvent> = {}) {
    // Must be read before the booking is replaced, or the audit would show the new status on both
    // sides.
    const from = ticket.booking.status;
    ticket.booking = checked(action);
    addEvent(park, ticket, EVENT_KINDS[action.type], event);
    const notice = bookingNotification(action, ticket.booking);
    tellOfStaffStep(park, member, ticket, { action: `booking.${action.type}`, from, notice });
  }

  function take() {
    if (!isOpen(ticket)) throw new Refusal(409, 'invalid_transition');
    // With no pending booking to confirm, take is a plain accept, so a second take is refused with
    // not_new.
    if (ticket.booking.status !== 'pending') return accept();
    // Its own time is held for it, so the confirmation can't be refused after the accept.
    if (ticket.status === 'new') accept();
    apply({ type: 'confirm' });
  }

  // The status stays confirmed while the repair runs; repairStartedAt is what marks the start, and
  // a second start is refused by it.
  function start(durationMin: number) {
    const { booking } = ticket;
    if (booking.status !== 'confirmed' || booking.repairStartedAt != null) {
      throw new Refusal(409, 'invalid_transition');
    }
    // The repair is timed from now, not from the booked slot: started at 10:05 for 30 minutes, it
    // ends at 10:35.
    const repair = { repairStartedAt: now, repairEndsAt: now + durationMin * MINUTE_MS };
    const next = { ...booking, ...repair, durationMin, updatedAt: now };
    requireFree(park, next, ticket);
    ticket.booking = next;
    tellOfStaffStep(park, member, ticket, { action: 'booking.start', from: booking.status });
  }

  function finish({ report, unitId, clientNote }: Extract<BookingActionRequest, { type: 'done' }>) {
    // A unit is optional, but an id that matches none is refused before the booking changes.
    // Without a unit the repair is finished and nothing is logged on a bike.
    const unit = unitById(park, unitId ?? null);
    if (unitId && !unit) throw fieldRefusal('unitId', 'invalid');
    // The rider's event gets only the client note, and a blank note becomes null. The report goes
    // to the ticket and the unit's log, after apply has let the step through.
    apply({ type: 'done', report }, { text: clientNote?.trim() || null });
    ticket.repairReport = report.trim();
    const about = { ticketId: ticket.id, riderId: ticket.riderId };
    if (unit) logRepair(park, member, unit, ticket.repairReport, about);
  }

  function booking(request: BookingActionRequest) {
    switch (request.type) {
      case 'take':
        return take();
      case 'start':
        return start(request.durationMin);
      case 'done':
        return finish(request);
      case 'reject':
        return apply(request, { text: request.reason.trim() });
      case 'reschedule': {
        const move = { ...request, slotLabel: nskSlotLabel(request.slotAt) };
        // This argument is evaluated before apply runs, so it still holds the old slot's label.
        return apply(move, { fromSlotLabel: ticket.booking.slotLabel });
      }
      // Confirm and noShow need nothing added to the request.
      default:
        return apply(request);
    }
  }

  return { accept, reply, booking };
}
