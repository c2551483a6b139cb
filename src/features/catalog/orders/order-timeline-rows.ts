/*
 * Turns an order's events into rows of text for its history. Each row describes the order from the
 * snapshot stored with the event, not from the order's present fields, so older rows keep their
 * old dates and totals. An order that comes without events gets one row made from its creation
 * time.
 */
import type { OrderEvent, OrderEventSnapshot, RiderOrder } from '@tavo/contract/schemas/orders';
import { rubText } from '@tavo/domain/money';
import { nskFullDateTimeText } from '@tavo/domain/park-time';
import { findBikeTariff, RENT_TERM_LABELS } from '@tavo/domain/tariffs';
import { joinFacts } from '@tavo/domain/text';
import { ru } from '@/i18n';
import { pickupText } from './pickup-days';

export interface OrderTimelineRow {
  id: string;
  title: string;
  time: string;
  /**
   * Empty when the event has no snapshot; otherwise without blank lines.
   */
  details: string[];
  /** What the staff wrote for the rider. */
  text: string | null;
}

export function orderTimelineRows({ id, createdAt, events }: RiderOrder): OrderTimelineRow[] {
  // Stands in when `events` is missing. The prefix sets its id apart from the bare order id.
  const created: OrderEvent = {
    id: `created:${id}`,
    kind: 'created',
    at: createdAt,
    snapshot: null,
    text: null,
  };
  // Only a missing list is replaced: an empty one gives no rows. A kind without a text of its own
  // gets an empty title.
  return (events ?? [created]).map((event) => ({
    id: event.id,
    title: ru.orderTimeline.kinds[event.kind] ?? '',
    time: nskFullDateTimeText(event.at),
    details: event.snapshot ? detailsOf(event.snapshot) : [],
    text: event.text,
  }));
}

/**
 * A model that has left the tariffs is shown by its raw id.
 */
function detailsOf(order: OrderEventSnapshot): string[] {
  const { mainBattery, extraBattery } = ru.orderTimeline;
  return [
    joinFacts(findBikeTariff(order.modelId)?.name ?? order.modelId, RENT_TERM_LABELS[order.term]),
    pickupText(order.startDate, order.pickupSlot),
    joinFacts(
      order.mainAh !== null && mainBattery(order.mainAh),
      order.extraBattery && extraBattery(order.extraAh),
    ),
    `${ru.orders226.rowTotal}: ${rubText(order.total)}`,
  ].filter(Boolean);
}
