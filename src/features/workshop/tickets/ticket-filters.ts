/*
 * Holds the ticket list's filters with their query strings and finds one by a link's parameters or
 * by key.
 */
import { ru } from '@/i18n';

const labels = ru.tickets.filters;

/**
 * The order counts: the first entry is the fallback of both lookups, and the first three are the
 * segments.
 */
export const TICKET_FILTERS = [
  { key: 'new', label: labels.new, query: 'status=new' },
  { key: 'accepted', label: labels.accepted, query: 'status=accepted' },
  { key: 'all', label: ru.tickets220.filterAll, query: '' },
  { key: 'replied', label: labels.replied, query: 'status=replied' },
  { key: 'pending', label: labels.pending, query: 'booking=pending' },
  { key: 'confirmed', label: labels.confirmed, query: 'booking=confirmed' },
  { key: 'no_show', label: labels.noShow, query: 'booking=no_show' },
] as const;

export type TicketFilter = (typeof TICKET_FILTERS)[number];

/** The other filters are reached only by links. */
export const TICKET_SEGMENTS = TICKET_FILTERS.slice(0, 3);

export function filterOf(status?: string, booking?: string): TicketFilter {
  // The booking wins when a link names both. With neither, the text is "status=undefined", which
  // matches no query and so gives 'new'.
  const wanted = booking ? `booking=${booking}` : `status=${status}`;
  return TICKET_FILTERS.find(({ query }) => query === wanted) ?? TICKET_FILTERS[0];
}

export function filterByKey(wanted: TicketFilter['key']): TicketFilter {
  return TICKET_FILTERS.find(({ key }) => key === wanted) ?? TICKET_FILTERS[0];
}
