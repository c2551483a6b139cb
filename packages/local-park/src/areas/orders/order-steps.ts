/*
 * Moves an order from one status to the next on behalf of staff. applyOrderStatus decides whether
 * the move is allowed, and the side effects follow: a rent on hand-out, or the bike and discount
 * released on cancelling. The history event and the messages come last, when the order already has
 * its new state.
 */
import type { OrderEvent, OrderStatus, OrderStatusRequest } from '@tavo/contract/schemas/orders';
import { applyOrderStatus } from '@tavo/domain/order-status';
import type { Staff } from '../../records/accounts';
import type { Park } from '../../park';
import { fieldRefusal, found, Refusal } from '../../server/refusal';
import { record } from './booked-order';
import { freeBike, issueBike } from './issue';
import { passDiscountOn } from './rider-booking';
import { tellOfStep } from './tell';

const EVENTS: Record<Exclude<OrderStatus, 'new'>, OrderEvent['kind']> = {
  in_progress: 'accepted',
  done: 'issued',
  cancelled: 'cancelled',
};

/** Staff take an order, hand the bike out, or cancel either. */
export function moveOrder(park: Park, staff: Staff, id: string, step: OrderStatusRequest) {
  const order = found(park.orders.find((one) => one.id === id));
  const now = park.clock.now();
  const { issuedAt, status: from } = order;
  const move = applyOrderStatus(from, step.status, step.reason, { issuedAt, now });
  if (!move.ok) {
    if (move.reason !== 'invalid_reason') throw new Refusal(409, move.reason);
    // A reason that is blank after trimming counts as missing; any other rejected one is reported
    // as too long.
    throw fieldRefusal('reason', step.reason?.trim() ? 'too_long' : 'required');
  }

  const { next, cancelReason, cancelKind = null } = move;
  // Runs before the order's status is written, because it throws when no unit is free and the
  // order must then keep its old status.
  if (next === 'done') issueBike(park, order);
  Object.assign(order, { status: next, cancelReason, cancelKind, handledBy: staff.id });
  if (next === 'cancelled') {
    freeBike(park, order);
    passDiscountOn(park, order);
  }
  const kind = cancelKind === 'issue' ? 'issue_cancelled' : EVENTS[next as keyof typeof EVENTS];
  const clientNote = step.clientNote?.trim() || null;
  record(order, kind, now, clientNote);
  tellOfStep(park, staff, order, from, clientNote);
  return order;
}
