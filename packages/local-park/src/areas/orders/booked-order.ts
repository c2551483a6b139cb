/*
 * Holds an order as the park keeps it and cuts the views that go out to riders and staff. newOrder
 * builds it in the 'new' state, and record appends a history event with a snapshot of the order at
 * that moment. Both views drop fields by destructuring, so a field added to BookedOrder shows up
 * in both until it is taken out here.
 */
import { randomUUID } from 'node:crypto';
import type { OrderEvent, OrderQuote, RiderOrder, StaffOrder } from '@tavo/contract/schemas/orders';
import { canCancelIssue } from '@tavo/domain/order-status';
import type { NewOrder } from '@tavo/domain/orders';
import type { Park } from '../../park';
import { riderBrief } from '../../records/profile';

/** An order with all that the park knows of it; riders and staff see a part each. */
export interface BookedOrder
  extends
    NewOrder,
    Pick<StaffOrder, 'id' | 'riderId' | 'status' | 'quote' | 'createdAt' | 'updatedAt'>,
    Pick<StaffOrder, 'cancelReason' | 'handledBy'> {
  cancelKind: 'issue' | 'rider' | null;
  issuedAt: number | null;
  events: OrderEvent[];
}

/** An order as it comes in. */
export function newOrder(
  riderId: string,
  booked: NewOrder,
  quote: OrderQuote,
  at: number,
): BookedOrder {
  const order: BookedOrder = {
    id: randomUUID(),
    riderId,
    ...booked,
    status: 'new',
    quote,
    cancelReason: null,
    handledBy: null,
    cancelKind: null,
    issuedAt: null,
    createdAt: at,
    updatedAt: at,
    events: [],
  };
  record(order, 'created', at);
  return order;
}

export function riderView(order: BookedOrder): RiderOrder {
  const { riderId, cancelReason, handledBy, ...seen } = order;
  return seen;
}

export function staffView(park: Park, order: BookedOrder): StaffOrder {
  const { events, ...seen } = order;
  // canCancelIssue is worked out on reading from the park's clock, so the answer can change while
  // the order does not.
  return {
    ...seen,
    canCancelIssue: canCancelIssue(order, park.clock.now()),
    rider: riderBrief(park, order.riderId),
  };
}

/** Notes what happened in the order's history. */
export function record(
  order: BookedOrder,
  kind: OrderEvent['kind'],
  at: number,
  text: string | null = null,
) {
  const { modelId, term, startDate, pickupSlot, extraBattery, mainAh, extraAh, quote } = order;
  // Plain values copied now, so later edits of the order leave earlier events as they were.
  const booked = { modelId, term, startDate, pickupSlot, extraBattery, mainAh, extraAh };
  order.updatedAt = at;
  order.events.push({
    id: randomUUID(),
    kind,
    at,
    snapshot: { ...booked, total: quote.total },
    text,
  });
}
