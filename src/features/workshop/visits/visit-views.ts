/*
 * Answers what the screens ask about a ticket: whether it is closed, which one is open, how far it
 * has come, and which notes to show. All of it is derived from the ticket passed in, and the
 * current time comes as an argument, so nothing here holds state. Functions that take a list
 * expect the newest ticket first.
 */
import type { RiderTicket } from '@tavo/contract/schemas/tickets';
import { FINAL_BOOKING_STATUSES, nskSlotLabel } from '@tavo/domain/booking-machine';
import { fmtDayMonthTime } from '@tavo/domain/calendar';
import { DAY_MS } from '@tavo/domain/park-time';
import { asSentence } from '@tavo/domain/text';
import { ru } from '@/i18n';

const texts = ru.workshop;

/**
 * Goes by the status of the booking, not by that of the ticket.
 */
export const isClosed = ({ booking }: RiderTicket) =>
  FINAL_BOOKING_STATUSES.includes(booking.status);

/** Only the newest ticket can be the open one. */
export function activeTicket([newest]: readonly RiderTicket[]): RiderTicket | null {
  // An empty list leaves newest undefined and gives null, too.
  return newest && !isClosed(newest) ? newest : null;
}

/** A time that the technician chose is declined, not cancelled; the call is the same. */
export function cancelKind({ booking }: RiderTicket): 'notSuitable' | 'cancel' {
  const wasMoved = booking.status === 'confirmed' && booking.rescheduledFrom !== null;
  return wasMoved ? 'notSuitable' : 'cancel';
}

export function rescheduleNote({ booking: { rescheduledFrom } }: RiderTicket): string | null {
  return rescheduledFrom === null ? null : texts.rescheduledFrom(nskSlotLabel(rescheduledFrom));
}

export function replyTime({ repliedAt }: RiderTicket): string | null {
  return repliedAt === null ? null : fmtDayMonthTime(new Date(repliedAt));
}

/**
 * The order decides: a reply outranks a confirmed booking, so a ticket with both has reached 3 and
 * not 2.
 */
export function ticketProgress({ status, booking }: RiderTicket) {
  if (status === 'replied') return { reached: 3, status: texts.statusReplied };
  if (booking.status === 'confirmed') return { reached: 2, status: texts.statusConfirmed };
  if (status === 'accepted') return { reached: 2, status: texts.statusAccepted };
  return { reached: 1, status: texts.statusPending };
}

/** Stands for a day, or until the refused time has come. */
export function rejectedNotice([newest]: readonly RiderTicket[], now: number): string | null {
  if (newest?.booking.status !== 'rejected') return null;
  const { slotAt, slotLabel, updatedAt, rejectReason } = newest.booking;
  // Both ends are exclusive. A refusal of the 11th at 10:00 is gone on the 12th at 10:00, or
  // earlier if the refused time comes first.
  if (now >= slotAt || now >= updatedAt + DAY_MS) return null;
  return texts.rejected(slotLabel, rejectReason === null ? null : asSentence(rejectReason));
}
