/*
 * Turns open bookings into the cells of a fixed time grid and refuses a booking that needs a cell
 * already in use. Cells are given by their start in milliseconds, so two bookings clash exactly
 * when they share a number.
 */
import type { StaffBooking } from '@tavo/contract/schemas/tickets';
import { MINUTE_MS } from '@tavo/domain/park-time';
import { HOURS_STEP_MIN } from '@tavo/domain/workshop-hours';
import type { Park } from '../../park';
import { Refusal } from '../../server/refusal';
import { allTickets, isOpen, type Ticket } from './records';

export const CELL_MS = HOURS_STEP_MIN * MINUTE_MS;

/** Once the repair has started, it takes the place of the booked time. */
function cellsOf({ slotAt, repairStartedAt, durationMin }: StaffBooking): number[] {
  const from = repairStartedAt ?? slotAt;
  // The start is rounded down and the end up, so a cell used in part counts as busy. With cells of
  // 30 minutes, a repair from 10:10 to 10:40 would take 10:00 and 10:30.
  const first = Math.floor(from / CELL_MS);
  const length = Math.ceil((from + durationMin * MINUTE_MS) / CELL_MS) - first;
  return Array.from({ length }, (_, index) => (first + index) * CELL_MS);
}

export function busyCells(park: Park, except?: Ticket): number[] {
  // `except` is compared by identity, so it must be the stored ticket itself and not a copy.
  const open = allTickets(park).filter((ticket) => ticket !== except && isOpen(ticket));
  // Overlapping repairs can share a cell, hence the set. The comparator is needed because a plain
  // sort would order the numbers as text.
  return [...new Set(open.flatMap(({ booking }) => cellsOf(booking)))].sort((a, b) => a - b);
}

/** The time that `own` holds now is free for it. */
export function requireFree(park: Park, booking: StaffBooking, own?: Ticket) {
  const busy = busyCells(park, own);
  if (cellsOf(booking).some((cell) => busy.includes(cell))) throw new Refusal(409, 'slot_taken');
}
