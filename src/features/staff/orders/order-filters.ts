/*
 * Keeps the order filters as one list of data: a key for the control, a label, and the status to
 * ask for, where null sets no limit. The same list leads from a status back to its filter.
 */
import type { OrderStatus } from '@tavo/contract/schemas/orders';
import { ru } from '@/i18n';

const { filters } = ru.ordersPanel;

export const ORDER_FILTERS = [
  { key: 'new', label: filters.new, status: 'new' },
  { key: 'in_progress', label: filters.inProgress, status: 'in_progress' },
  { key: 'done', label: filters.done, status: 'done' },
  { key: 'cancelled', label: filters.cancelled, status: 'cancelled' },
  { key: 'all', label: filters.all, status: null },
] as const satisfies readonly { key: string; label: string; status: OrderStatus | null }[];

export type OrderFilter = (typeof ORDER_FILTERS)[number];

/** Whatever a link may carry; what names no filter opens the new orders. */
export function orderFilterOf(status: unknown): OrderFilter {
  // The comparison is strict: null finds the filter for all orders, while undefined or an unknown
  // word finds none and gets the first entry.
  return ORDER_FILTERS.find((filter) => filter.status === status) ?? ORDER_FILTERS[0];
}

export function emptyText(status: OrderStatus | null): string {
  return status === 'new' ? ru.staffOrderCard.emptyNew : ru.staffOrderCard.empty;
}
