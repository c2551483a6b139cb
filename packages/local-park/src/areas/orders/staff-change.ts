/*
 * Lets staff change what an open order holds. changeOrder works out the new configuration, refuses
 * a bad or sold-out one, and only then writes to the order, quotes it again, records it and tells
 * both sides.
 */
import { isDeepStrictEqual } from 'node:util';
import type { OrderConfigRequest } from '@tavo/contract/schemas/orders';
import { BIKE_MODEL_IDS } from '@tavo/domain/model-cards';
import { applyOrderConfig } from '@tavo/domain/order-changes';
import { riderOrderActions } from '@tavo/domain/order-status';
import { applyPriceOverrides } from '@tavo/domain/tariffs';
import type { Park } from '../../park';
import type { Staff } from '../../records/accounts';
import { refuseSoldOut } from '../../records/stock';
import { fieldRefusal, Refusal } from '../../server/refusal';
import { type BookedOrder, record } from './booked-order';
import { quoteAnew } from './rider-booking';
import { tellOfChange } from './tell';

/** Staff change the bike, batteries or term of an open order; they may pick a hidden line. */
export function changeOrder(
  park: Park,
  member: Staff,
  order: BookedOrder,
  change: OrderConfigRequest,
): BookedOrder {
  // Asks for `cancel` where the rider's own change asks for `edit`, so the two sides can have
  // different rules about which orders may still change.
  if (!riderOrderActions(order.status).cancel) throw new Refusal(409, 'not_open');
  applyPriceOverrides(park.showroom.prices);
  // Passing every model id, not just the models on offer, is what lets a hidden line through.
  const config = applyOrderConfig(order, change, BIKE_MODEL_IDS);
  if (!config.ok) throw fieldRefusal(config.field, config.code);
  // Compares the order with itself after the change; sending the term it already has returns here,
  // with no history entry or notification. Both sides are spread into plain objects because the
  // strict comparison also looks at prototypes.
  if (isDeepStrictEqual({ ...order, ...config.value }, { ...order })) return order;

  try {
    refuseSoldOut(park, config.value, order);
  } catch (refusal) {
    throw forStaff(refusal);
  }
  Object.assign(order, config.value);
  // Reads the fields assigned just above and the old quote's discount, so it must follow the
  // assignment and come before the history snapshot.
  quoteAnew(order);
  record(order, 'staff_changed', park.clock.now());
  tellOfChange(park, member, order);
  return order;
}

/** What is a wrong field in the rider's form is a conflict at the desk. */
function forStaff(refusal: unknown) {
  // A refusal whose first field carries `out_of_stock` becomes a 409 with that code as its error.
  // Refusals without fields, and errors of other kinds, come back as they were and are thrown on.
  const code = refusal instanceof Refusal && refusal.body.fields?.[0]?.code;
  return code ? new Refusal(409, code) : refusal;
}
