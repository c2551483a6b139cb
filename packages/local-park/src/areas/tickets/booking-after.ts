/*
 * Works out the booking that follows an action, or throws a refusal that the routes can send as it
 * is. The caller has to store the returned booking.
 */
import type { StaffBooking } from '@tavo/contract/schemas/tickets';
import { applyBookingAction, type BookingAction } from '@tavo/domain/booking-machine';
import { fieldRefusal, Refusal } from '../../server/refusal';

/**
 * Reasons that blame one input become an error of that field; the others go out as a 409 under
 * their own name.
 */
const FIELDS: Record<string, string> = {
  invalid_duration: 'durationMin',
  invalid_reason: 'reason',
  invalid_slot: 'slotAt',
  invalid_report: 'report',
};

/** The domain's step, or its refusal. A started repair can only be finished, and only such a one. */
export function bookingAfter(booking: StaffBooking, action: BookingAction, now: number) {
  const isStarted = booking.repairStartedAt != null;
  // With `requiresRepairStart` set and no start, 'done' is refused; a booking without that flag
  // may be finished straight away. Once started, a cancel or a reschedule is refused.
  const isInTurn = action.type === 'done' ? isStarted || !booking.requiresRepairStart : !isStarted;
  if (!isInTurn) throw new Refusal(409, 'invalid_transition');

  const result = applyBookingAction(booking, action, now);
  if (result.ok) return result.next;
  const field = FIELDS[result.reason];
  throw field ? fieldRefusal(field, 'invalid') : new Refusal(409, result.reason);
}
