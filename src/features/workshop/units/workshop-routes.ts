/*
 * Names the two directions of the workshop tab, reads one from a route value and builds the route
 * to the tickets.
 */
import { ru } from '@/i18n';

export const WORKSHOP_DIRS = [
  { key: 'tickets', label: ru.workshop5.dirTickets },
  { key: 'fleet', label: ru.workshop5.dirFleet },
] as const;

export type WorkshopDir = (typeof WORKSHOP_DIRS)[number]['key'];

/**
 * Anything but exactly 'fleet' means tickets, a missing value included.
 */
export const dirOf = (value: unknown): WorkshopDir => (value === 'fleet' ? 'fleet' : 'tickets');

export function ticketsRoute({ status, booking }: { status?: string; booking?: string }) {
  // A missing or empty filter is left out altogether: a status of 'new' with no booking gives just
  // `dir` and `status`.
  const params = { dir: 'tickets', ...(status && { status }), ...(booking && { booking }) };
  return { pathname: '/workshop', params } as const;
}
