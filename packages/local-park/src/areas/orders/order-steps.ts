import type { OrderEvent, OrderStatus, OrderStatusRequest } from '@tavo/contract/schemas/orders';
import { applyOrderStatus } from '@tavo/domain/order-status';
import { rentEndByTerm } from '@tavo/domain/rent-terms';
import { findBikeTariff } from '@tavo/domain/tariffs';
import type { Staff } from '../../records/accounts';
import { tellOfRider } from '../../telling/events';
import type { Park } from '../../park';
import { fieldRefusal, found, Refusal } from '../../server/refusal';
import { type BookedOrder, record } from './booked-order';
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
    throw fieldRefusal('reason', step.reason?.trim() ? 'too_long' : 'required');
  }

  const { next, cancelReason, cancelKind = null } = move;
  Object.assign(order, { status: next, cancelReason, cancelKind, handledBy: staff.id });
  if (next === 'cancelled') park.showroom.giveBack(order);
  if (next === 'done') issueBike(park, order, now);
  if (cancelKind === 'issue') takeIssueBack(park, order);
  const kind = cancelKind === 'issue' ? 'issue_cancelled' : EVENTS[next as keyof typeof EVENTS];
  const clientNote = step.clientNote?.trim() || null;
  record(order, kind, now, clientNote);
  tellOfStep(park, staff, order, from, clientNote);
  return order;
}

function issueBike(park: Park, order: BookedOrder, now: number) {
  order.issuedAt = now;
  const account = park.accounts.byId(order.riderId);
  if (!account?.rider) return;
  order.cardBeforeIssue = account.rider;
  account.rider = {
    ...account.rider,
    bikeId: order.modelId,
    bikeTitle: findBikeTariff(order.modelId)?.name ?? null,
    battery: order.extraBattery,
    rentStartedAt: now,
    rentEndsAt: rentEndByTerm(now, order.term),
    rentTerm: order.term,
  };
  tellOfRider(park, account.id);
}

function takeIssueBack(park: Park, order: BookedOrder) {
  const account = park.accounts.byId(order.riderId);
  if (!account?.rider || !order.cardBeforeIssue) return;
  const { bikeId, bikeTitle, battery, rentStartedAt, rentEndsAt, rentTerm } = order.cardBeforeIssue;
  const before = { bikeId, bikeTitle, battery, rentStartedAt, rentEndsAt, rentTerm };
  account.rider = { ...account.rider, ...before };
  tellOfRider(park, account.id);
}
