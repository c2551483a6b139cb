/*
 * Spreads the news of an order: live events to staff and rider, the staff feed and pushes, the
 * audit, and the rider's notifications. A rider's step goes to the feed and to pushes, while a
 * staff member's step goes to the audit and usually to a notification for the rider. tellOfOrder
 * sends the live events for both. All of these read the order as it stands, so they must be called
 * after it has been changed.
 */
import type { OrderStatus } from '@tavo/contract/schemas/orders';
import { findBikeVariant } from '@tavo/domain/bikes';
import { rubText } from '@tavo/domain/money';
import { orderNotification } from '@tavo/domain/order-status';
import { RENT_TERM_LABELS } from '@tavo/domain/tariffs';
import type { Park } from '../../park';
import type { Rider, Staff } from '../../records/accounts';
import { writeAudit } from '../../telling/audit';
import { toRider, toStaff } from '../../telling/events';
import { notifyRider } from '../../telling/notifications';
import { pushTo } from '../../telling/pushes';
import { addFeedItem } from '../../telling/staff-feed';
import type { BookedOrder } from './booked-order';

/**
 * The keys also serve as the feed item's kind and limit what tellOfRiderStep accepts, so a new
 * rider step needs a title here.
 */
const FEED_TITLES = {
  order_new: 'Новая бронь',
  order_changed: 'Клиент изменил бронь',
  order_cancelled: 'Клиент отменил бронь',
} as const;

/**
 * Falls back to the raw model id when the variant is not found, so the text still names something.
 */
const bookedText = ({ modelId, term }: BookedOrder) =>
  `${findBikeVariant(modelId)?.name ?? modelId}, ${RENT_TERM_LABELS[term]}`;

/**
 * Events carry only the order's id. `staffEvent` renames the staff's event alone; the rider gets
 * `order.updated` even for a new booking.
 */
export function tellOfOrder(
  park: Park,
  { id, riderId }: BookedOrder,
  staffEvent = 'order.updated',
) {
  park.events.send(toStaff, staffEvent, { id });
  park.events.send(toRider(riderId), 'order.updated', { id });
}

/** The rider booked, changed or cancelled. */
export function tellOfRiderStep(
  park: Park,
  { rider }: Rider,
  order: BookedOrder,
  kind: keyof typeof FEED_TITLES,
) {
  const { id, riderId } = order;
  const title = FEED_TITLES[kind];
  const booked = bookedText(order);
  tellOfOrder(park, order, kind === 'order_new' ? 'order.created' : 'order.updated');
  const text = `${rider.name}: ${booked}`;
  // The feed item does name the rider, unlike the push below.
  addFeedItem(park, { kind, title, text, ref: { kind: 'order', id }, riderId });
  // A push shows on a locked screen, so it names nobody.
  const push = { title, text: booked, route: 'staff-orders', id } as const;
  pushTo(park, park.accounts.staffWho('manageOrders'), push);
}

/** A staff member moved the order on from the status `from`. */
export function tellOfStep(
  park: Park,
  member: Staff,
  order: BookedOrder,
  from: OrderStatus,
  clientNote: string | null,
) {
  const { id, riderId, status, cancelKind } = order;
  tellOfOrder(park, order);
  // The order already has its new status, which is why the old one has to be handed in as `from`.
  writeAudit(park, member, 'order.status', { riderId, details: { orderId: id, from, to: status } });
  const notice = orderNotification(status, cancelKind);
  // Some statuses have no notice for the rider. Then the client note is not sent either, though
  // the events and the audit entry are already out.
  if (!notice) return;
  const text = clientNote ? `${notice.text}\n\n${clientNote}` : notice.text;
  notifyRider(park, riderId, { title: notice.title, text, ref: { kind: 'order', id } });
}

/** A staff member changed what is booked. */
export function tellOfChange(park: Park, member: Staff, order: BookedOrder) {
  // The total goes into the rider's text, so quoteAnew must have run before this.
  const { id, riderId, quote } = order;
  tellOfOrder(park, order);
  writeAudit(park, member, 'order.config', { riderId, details: { orderId: id } });
  notifyRider(park, riderId, {
    title: 'Бронь изменена',
    text: `${bookedText(order)}. Итого при получении: ${rubText(quote.total)}.`,
    ref: { kind: 'order', id },
  });
}
