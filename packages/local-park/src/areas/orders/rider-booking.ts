/*
 * Books, changes and cancels a rider's own bike orders, which live in `park.orders`. A step makes
 * its checks first and throws a Refusal before anything is written, so a refused request leaves
 * the orders as they were. After that the stored order is updated in place and tellOfRiderStep
 * spreads the news. The first-rent discount is decided once, at booking; later it is kept by
 * quoteAnew or handed to another order by passDiscountOn.
 */
import type { RiderOrderPatchRequest } from '@tavo/contract/schemas/orders';
import { applyRiderOrderPatch } from '@tavo/domain/order-changes';
import {
  firstRentDiscountDue,
  firstRentDiscountRub,
  quoteDiscount,
  quoteOrder,
} from '@tavo/domain/order-quote';
import { RIDER_CANCEL_REASON, riderOrderActions } from '@tavo/domain/order-status';
import { ORDER_LIMITS, validateOrderInput } from '@tavo/domain/orders';
import type { Rider } from '../../records/accounts';
import type { Park } from '../../park';
import { addNewestFirst } from '../../records/newest-first';
import { profileOf } from '../../records/profile';
import { crmState } from '../../records/rent-figures';
import { rentsOf } from '../../records/rents';
import { refuseSoldOut } from '../../records/stock';
import { Refusal } from '../../server/refusal';
import { type BookedOrder, newOrder, record } from './booked-order';
import { tellOfRiderStep } from './tell';

export const ordersOf = (park: Park, rider: Rider) =>
  park.orders.filter(({ riderId }) => riderId === rider.id);

/**
 * Weighs the rider's orders of every status together with past rents, so the answer can change as
 * soon as an order is added.
 */
export function isFirstRent(park: Park, rider: Rider): boolean {
  const { bikeId, rentStartedAt } = profileOf(park, rider);
  return firstRentDiscountDue({
    orderStatuses: ordersOf(park, rider).map(({ status }) => status),
    crmRentStates: rentsOf(park, rider).map((rent) => crmState(rent, park.clock.now())),
    bikeId,
    rentStartedAt,
  });
}

export function bookBike(park: Park, rider: Rider, body: unknown): BookedOrder {
  const now = park.clock.now();
  const check = validateOrderInput(body, now, park.showroom.modelsOnOffer());
  if (!check.ok) throw new Refusal(400, 'invalid', { fields: check.errors });
  // Open here means that the rider could still cancel it. The limit counts orders already there:
  // with a limit of 2, a rider holding two is refused the third.
  const open = ordersOf(park, rider).filter(({ status }) => riderOrderActions(status).cancel);
  if (open.length >= ORDER_LIMITS.openPerRiderMax) throw new Refusal(409, 'too_many_open');
  refuseSoldOut(park, check.value);

  // isFirstRent has to run before the order joins `park.orders`, or the new order would be counted
  // among the rider's earlier ones.
  const quote = quoteOrder(check.value, null, { firstRentDiscount: isFirstRent(park, rider) });
  const order = newOrder(rider.id, check.value, quote, now);
  addNewestFirst(park.orders, order, ({ createdAt }) => createdAt);
  tellOfRiderStep(park, rider, order, 'order_new');
  return order;
}

export function changeBooking(
  park: Park,
  rider: Rider,
  id: string,
  patch: RiderOrderPatchRequest,
): BookedOrder {
  // Looking only among the rider's own orders makes another rider's id answer 404, the same as an
  // id that does not exist.
  const order = ownOrder(park, rider, id);
  if (!riderOrderActions(order.status).edit) throw new Refusal(409, 'not_open');
  const now = park.clock.now();
  // The order's own line may have been hidden since it was booked.
  const models = [...park.showroom.modelsOnOffer(), order.modelId];
  const change = applyRiderOrderPatch(order, patch, now, models);
  if (!change.ok) {
    const { field, code } = change;
    throw new Refusal(400, 'invalid', { fields: [{ field, code }] });
  }
  // A patch that alters nothing ends here: no history entry, and nobody is told.
  if (!change.changed) return order;

  // Stock is checked before the assignment, so a sold-out bike leaves the booking untouched.
  if (change.configChanged) refuseSoldOut(park, change.value, order);
  Object.assign(order, change.value);
  // Another day costs what was booked, though prices may have changed since.
  if (change.configChanged) quoteAnew(order);
  // Recorded after the new quote is in place, since the history entry holds a snapshot of the
  // total.
  record(order, 'rider_changed', now);
  tellOfRiderStep(park, rider, order, 'order_changed');
  return order;
}

/** An order keeps the first-rent discount that it was booked with. */
export function quoteAnew(order: BookedOrder) {
  order.quote = quoteOrder(order, null, { firstRentDiscount: quoteDiscount(order.quote) > 0 });
}

/** The first-rent discount of a cancelled order goes over to the one that the rider still has. */
export function passDiscountOn(park: Park, { riderId, quote }: BookedOrder) {
  // The list is newest first, so findLast picks the rider's earliest booked order that can still
  // be cancelled.
  const left = park.orders.findLast(
    (order) => order.riderId === riderId && riderOrderActions(order.status).cancel,
  );
  if (!left || quoteDiscount(quote) === 0) return;
  // The discount is worked out from the rent of the order that receives it, not copied from the
  // cancelled one, so the two sums may differ.
  const discount = firstRentDiscountRub(left.quote.rent);
  left.quote = { ...left.quote, discount, total: left.quote.total - discount };
}

export function cancelBooking(park: Park, rider: Rider, id: string): BookedOrder {
  const order = ownOrder(park, rider, id);
  if (!riderOrderActions(order.status).cancel) throw new Refusal(409, 'not_open');
  Object.assign(order, {
    status: 'cancelled',
    cancelKind: 'rider',
    cancelReason: RIDER_CANCEL_REASON,
  } satisfies Partial<BookedOrder>);
  // The status must already be `cancelled` here, or the search for a remaining order could find
  // this very one.
  passDiscountOn(park, order);
  record(order, 'cancelled', park.clock.now());
  tellOfRiderStep(park, rider, order, 'order_cancelled');
  return order;
}

function ownOrder(park: Park, rider: Rider, id: string): BookedOrder {
  const order = ordersOf(park, rider).find((one) => one.id === id);
  if (!order) throw new Refusal(404, 'not_found');
  return order;
}
