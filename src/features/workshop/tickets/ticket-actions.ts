/*
 * Works out from a ticket's status, its booking and the viewer's rights which steps are offered,
 * and builds the actions that carry them out. ticketActions holds the base rules; the variants for
 * a given moment and for technicians are derived from it. takeSteps feeds both the offers and the
 * stepwise form of take. Nothing is sent from here.
 */
import type { StaffBooking, StaffTicket } from '@tavo/contract/schemas/tickets';
import { FINAL_BOOKING_STATUSES } from '@tavo/domain/booking-machine';
import type { Role } from '@tavo/domain/roles';
import type { Can } from '@/features/staff/panel/panel-store';
import { ru } from '@/i18n';
import type { TakeSteps, TicketAction } from './tickets-calls';

export const CLIENT_NOTE_MAX = 500;

export const isOpenBooking = ({ status }: StaffBooking) => !FINAL_BOOKING_STATUSES.includes(status);
/**
 * The loose comparison covers undefined too, so a booking without the field counts as not started.
 */
export const isRepairStarted = ({ repairStartedAt }: StaffBooking) => repairStartedAt != null;

/** Null and false count: only a booking from before repairs were started lacks both fields. */
export function supportsRepairStart(booking: StaffBooking): boolean {
  return booking.requiresRepairStart !== undefined || booking.repairStartedAt !== undefined;
}

export const isSimpleTicketView = (role: Role | null) => role === 'technician';
export const showClientCard = (role: Role | null, can: Can) =>
  !isSimpleTicketView(role) && can('viewRiders');

/** What managers and owners are offered. */
export function ticketActions(ticket: StaffTicket, can: Can) {
  const { booking } = ticket;
  const { accept, confirm } = takeSteps(ticket, can);
  const isStarted = isRepairStarted(booking);
  // A started repair can no longer be rejected or moved.
  const mayChange = can('manageBookings') && isOpenBooking(booking) && !isStarted;
  // Closing needs a confirmed booking. Where requiresRepairStart is true, done also waits for the
  // start; false or a missing field does not hold it back.
  const mayClose = can('manageBookings') && booking.status === 'confirmed';
  return {
    accept: accept && isOpenBooking(booking),
    reply: can('replyTicket'),
    confirm,
    reject: mayChange,
    reschedule: mayChange,
    done: mayClose && (isStarted || booking.requiresRepairStart !== true),
    noShow: mayClose && !isStarted,
  };
}

export function ticketActionsAt(ticket: StaffTicket, can: Can, now: number) {
  const actions = ticketActions(ticket, can);
  return { ...actions, noShow: actions.noShow && now >= ticket.booking.slotAt };
}

/** What technicians are offered. */
export function techTicketActions(ticket: StaffTicket, can: Can, now: number) {
  const { booking } = ticket;
  const { accept, confirm, reject } = ticketActions(ticket, can);
  const isWorked =
    ticket.status !== 'new' && booking.status === 'confirmed' && can('manageBookings');
  const isAwaited = isWorked && !isRepairStarted(booking);
  // Start and done exclude each other: with repairStartedAt null a technician gets start first and
  // done after it, while a booking with neither repair field gets done at once.
  const start = isAwaited && supportsRepairStart(booking);
  return {
    take: accept || confirm,
    start,
    decline: reject,
    done: isWorked && !start,
    noShow: isAwaited && now >= booking.slotAt,
    reschedule: isAwaited,
  };
}

export function takeSteps({ status, booking }: StaffTicket, can: Can): TakeSteps {
  return {
    accept: status === 'new' && can('acceptTicket'),
    confirm: booking.status === 'pending' && can('manageBookings'),
  };
}

/**
 * A booking that knows repair starts is taken in one request; the others need accept and confirm
 * as separate calls.
 */
export function takeAction(ticket: StaffTicket, can: Can): TicketAction {
  return supportsRepairStart(ticket.booking)
    ? { type: 'booking', body: { type: 'take' } }
    : { type: 'take', steps: takeSteps(ticket, can) };
}

export function techDeclineAction(): TicketAction {
  return { type: 'booking', body: { type: 'reject', reason: ru.workshop5.declineDefault } };
}

export function finishAction(ticket: StaffTicket, report: string, note: string): TicketAction {
  // An empty string spreads to nothing, so a blank note leaves clientNote out of the body.
  const clientNote = note.trim();
  return {
    type: 'booking',
    body: {
      type: 'done',
      report: report.trim(),
      unitId: ticket.crmBike?.id ?? null,
      ...(clientNote && { clientNote }),
    },
  };
}

export function actionDoneText(action: TicketAction): string {
  // A booking action is named by its body, so both forms of take end in the same text.
  const step = action.type === 'booking' ? action.body.type : action.type;
  return step === 'take' ? ru.workshop5.takeDone : ru.tickets.done[step];
}
