/*
 * Turns a ticket into what its card shows: badge, bike line, labelled rows, reply and age lines,
 * and notes. The functions keep no state; they work from the ticket and, for its age, from the
 * time passed in. Whether a booking is open or its repair has started is asked of ticket-actions,
 * so the badge follows the same rules as the offered steps.
 */
import type { BookingStatus, StaffTicket, TicketStatus } from '@tavo/contract/schemas/tickets';
import { nskSlotLabel } from '@tavo/domain/booking-machine';
import { fmtDayMonthTime } from '@tavo/domain/calendar';
import { unitDisplayTitle } from '@tavo/domain/unit-numbers';
import { modelName } from '@/features/staff/panel/model-name';
import { agoText, nskStamp } from '@/features/workshop/sos/stamps';
import { ru } from '@/i18n';
import type { BadgeTone, InfoRow } from '@/ui/display/labels';
import { isOpenBooking, isRepairStarted } from './ticket-actions';
import { bookingStatusText, ticketStatusText } from './ticket-lines';

const texts = ru.tickets;

export function ticketBadgeTone(status: TicketStatus): BadgeTone {
  if (status === 'new') return 'gold';
  return status === 'accepted' ? 'accent' : 'success';
}

/**
 * Meant for closed bookings: whatever is neither done nor cancelled, such as no_show, gets the
 * danger tone.
 */
function closedTone(status: BookingStatus): BadgeTone {
  if (status === 'done') return 'success';
  return status === 'cancelled' ? 'muted' : 'danger';
}

/**
 * The booking outranks the ticket. A started repair comes first, then a closed booking shows its
 * own status, and only an open one lets the ticket's status through: an accepted ticket with a
 * cancelled booking gets the muted badge.
 */
export function ticketBadge({ status, booking }: StaffTicket): { tone: BadgeTone; text: string } {
  if (booking.status === 'confirmed' && isRepairStarted(booking)) {
    return { tone: 'accent', text: texts.repairUnderWay };
  }
  return isOpenBooking(booking)
    ? { tone: ticketBadgeTone(status), text: ticketStatusText(status) }
    : { tone: closedTone(booking.status), text: bookingStatusText(booking.status) };
}

/**
 * The first match wins, so a personal model hides a crmBike on the same ticket.
 */
export function bikeLine({ personalBikeModel, crmBike, rider }: StaffTicket): string {
  if (personalBikeModel) return ru.workshop.ownBikeLine(personalBikeModel);
  if (crmBike) {
    const { modelId } = crmBike;
    const title = unitDisplayTitle(crmBike.title);
    return modelId === null ? title : `${title} (${modelName(modelId)})`;
  }
  return rider?.bikeId ? texts.bikeNoCrm(modelName(rider.bikeId)) : texts.noData;
}

export function ticketBikeLink(ticket: StaffTicket) {
  // Without a crmBike there is no unit page to open, and ticketCardRows shows the bike as a plain
  // row instead.
  if (!ticket.crmBike) return null;
  const { id, title } = ticket.crmBike;
  return {
    label: ru.workshop5.bikeOpen(bikeLine(ticket)),
    route: { pathname: '/staff-unit/[id]', params: { id, title } } as const,
  };
}

export function ticketCardRows(ticket: StaffTicket): InfoRow[] {
  const { status, slotLabel, durationMin, repairEndsAt } = ticket.booking;
  // False stands for a row left out and is filtered at the end. A known end of repair replaces the
  // duration, which otherwise appears only for a confirmed booking.
  const rows = [
    !ticket.crmBike && { label: texts.rowBike, value: bikeLine(ticket) },
    { label: texts.rowSlot, value: slotLabel },
    repairEndsAt == null
      ? status === 'confirmed' && { label: texts.rowDuration, value: durationText(durationMin) }
      : { label: texts.rowRepairEnds, value: nskSlotLabel(repairEndsAt) },
    { label: texts.rowBooking, value: bookingStatusText(status) },
  ];
  return rows.filter((row) => row !== false);
}

/**
 * 95 minutes become 1 and 35, and 30 become 0 and 30.
 */
export function durationText(minutes: number): string {
  return texts.duration(Math.floor(minutes / 60), minutes % 60);
}

export function ticketAgoLine({ createdAt }: StaffTicket, now: number): string {
  return texts.createdAgo(nskStamp(createdAt), agoText(createdAt, now));
}

export function replyLabel({ repliedAt }: StaffTicket): string {
  // The null check matters: a Date made from null would print the start of 1970.
  return texts.replyLabel(repliedAt === null ? '' : fmtDayMonthTime(new Date(repliedAt)));
}

export function movedFrom({ booking: { rescheduledFrom } }: StaffTicket): string | null {
  return rescheduledFrom === null ? null : nskSlotLabel(rescheduledFrom);
}

export function ticketNoteLines(ticket: StaffTicket): string[] {
  const from = movedFrom(ticket);
  const { rejectReason } = ticket.booking;
  return [
    ...(from ? [ru.staffCards1.moved(from)] : []),
    ...(rejectReason ? [ru.staffCards1.rejectReason(rejectReason)] : []),
  ];
}
