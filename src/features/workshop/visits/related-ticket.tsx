/*
 * Tells the related-record sheet how to handle tickets: its title, how to fetch a page of them,
 * and how to draw the one it has found.
 */
import type { RiderTicket } from '@tavo/contract/schemas/tickets';
import { SEARCH_PAGE_SIZE } from '@/features/catalog/orders/find-own-record';
import type { RelatedKind } from '@/features/catalog/orders/related-record-sheet';
import { ru } from '@/i18n';
import { TicketStages } from './components/ticket-stages';
import { historyLine } from './timeline-rows';
import { fetchOwnTickets } from './visits';

export const relatedTicket: RelatedKind<RiderTicket> = {
  title: ru.ticketTimeline.sheetTitle,
  // Passes the search's own page size instead of relying on a default.
  fetchPage: (cursor) => fetchOwnTickets(cursor, SEARCH_PAGE_SIZE),
  Details: ({ record }) => <TicketStages ticket={record} line={historyLine(record)} />,
};
