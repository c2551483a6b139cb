/*
 * Checks which steps managers and technicians are offered, how take and finish actions are built,
 * and how the reschedule grid, link filters and refusal texts behave. Tickets come from
 * staffTicket, and `offered` flattens a map of actions into one string, so that a row of the table
 * compares the whole set at once.
 */
import type { StaffBooking, StaffTicket } from '@tavo/contract/schemas/tickets';
import { expect, it } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { messageFor } from '@/core/messages';
import { march, ticketOf } from '@/features/workshop/visits/visit-testing';
import { rescheduleChoice, rescheduleGrid } from './reschedule-grid';
import { finishAction, takeAction, techTicketActions, ticketActionsAt } from './ticket-actions';
import { ticketFailureText } from './ticket-failure';
import { filterOf } from './ticket-filters';

/**
 * `more` is spread last, so a case can replace the 30 minutes or the confirmed status.
 */
function staffTicket(status: StaffTicket['status'], more: Partial<StaffBooking> = {}): StaffTicket {
  const ticket = ticketOf({ status: 'confirmed' }, { status });
  const booking = { ...ticket.booking, durationMin: 30, ...more };
  return { ...ticket, booking, riderId: 'rider', rider: null, crmBike: null, acceptedAt: null };
}

const all = () => true;
/**
 * Names keep the order of the object's keys, so the expected strings depend on the key order in
 * ticketActions and techTicketActions.
 */
const offered = (actions: object) =>
  Object.entries(actions)
    .flatMap(([name, isOffered]) => (isOffered ? name : []))
    .join(' ');

// The columns are the ticket's status, changes to its booking, the managers' steps and the
// technicians' steps.
it.each<[StaffTicket['status'], Partial<StaffBooking>, string, string]>([
  ['new', { status: 'pending' }, 'accept reply confirm reject reschedule', 'take decline'],
  ['new', { status: 'cancelled' }, 'reply', ''],
  ['new', {}, 'accept reply reject reschedule done', 'take decline'],
  ['accepted', {}, 'reply reject reschedule done', 'decline done reschedule'],
  [
    'accepted',
    { requiresRepairStart: true },
    'reply reject reschedule',
    'start decline reschedule',
  ],
  [
    'accepted',
    { requiresRepairStart: false },
    'reply reject reschedule done',
    'start decline reschedule',
  ],
  [
    'accepted',
    { repairStartedAt: null },
    'reply reject reschedule done',
    'start decline reschedule',
  ],
  ['replied', { requiresRepairStart: true, repairStartedAt: 1, slotAt: 1 }, 'reply done', 'done'],
  [
    'accepted',
    { slotAt: march(11, 10) },
    'reply reject reschedule done noShow',
    'decline done noShow reschedule',
  ],
])('a ticket that is %s with %o', (status, booking, toManager, toTechnician) => {
  // In the last row slotAt equals now, which already counts as reached and brings noShow in.
  const [ticket, now] = [staffTicket(status, booking), march(11, 10)];
  expect(offered(ticketActionsAt(ticket, all, now))).toBe(toManager);
  expect(offered(techTicketActions(ticket, all, now))).toBe(toTechnician);
  expect(offered(ticketActionsAt(ticket, () => false, now))).toBe('');
  expect(offered(techTicketActions(ticket, () => false, now))).toBe('');
});

it('takes a booking without repair fields in two steps', () => {
  // The ticket is no longer new, so accept is off, while the pending booking still needs its
  // confirm.
  const old = staffTicket('replied', { status: 'pending' });
  expect(takeAction(old, all)).toEqual({ type: 'take', steps: { accept: false, confirm: true } });
  expect(takeAction(staffTicket('new', { repairStartedAt: null }), all).type).toBe('booking');
});

it('sends no blank note to the client', () => {
  // The strict comparison also fails on a clientNote key that holds undefined, so a blank note has
  // to leave no key at all.
  expect(finishAction(staffTicket('accepted'), ' Колодки ', '  ')).toStrictEqual({
    type: 'booking',
    body: { type: 'done', report: 'Колодки', unitId: null },
  });
});

it("frees a booking's own time for its move, and not its neighbours'", () => {
  // The marks are 10:45, 11:00, 11:15 and 11:30. The booking's own half hour from 11:00 frees the
  // middle two. A move to 10:30 would still run into 10:45, and one to 11:15 into 11:30.
  const busy = [45, 60, 75, 90].map((minutes) => march(12, 10, minutes));
  const grid = rescheduleGrid(march(11, 10), busy, staffTicket('accepted'), null);
  const isFree = (time: string, day = '2026-03-12') =>
    rescheduleChoice(grid, day, `2026-03-12T${time}`).picked !== null;
  expect(['10:15', '10:30', '10:45', '11:00', '11:15', '11:45'].filter((at) => isFree(at))).toEqual(
    ['10:15', '11:00', '11:45'],
  );
  expect(isFree('11:00', '2026-03-13')).toBe(false);
});

it.each([
  ['new', 'pending', 'pending'],
  ['replied', undefined, 'replied'],
  ['all', undefined, 'new'],
])('a link with status %s and booking %s opens "%s"', (status, booking, key) => {
  // No filter has the query "status=all", so the last row lands on the fallback.
  expect(filterOf(status, booking).key).toBe(key);
});

it('reads only the first field of a refusal', () => {
  const refusal = (...names: string[]) =>
    new ApiError(
      400,
      'invalid',
      undefined,
      undefined,
      names.map((field) => ({ field, code: '' })),
    );
  expect(ticketFailureText(refusal('report'))).toMatch(/^Напишите, что сделали/);
  // The first field has no text of its own, and the 'report' after it must not be used instead.
  expect(ticketFailureText(refusal('type', 'report'))).toBe(messageFor(refusal()));
});
