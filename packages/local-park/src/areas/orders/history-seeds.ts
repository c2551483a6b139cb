/*
 * Builds the closed orders of one rider directly, without the booking and desk steps. Every rent
 * he has with a known bike and term gets the order that led to it, and CANCELLED adds orders that
 * ended early. Both go through pastOrder, which prices the order and files it by date, and then
 * through issue or cancel, which write its history. His rents have to be seeded first, because
 * they are read here and get their orderId here.
 */
import { quoteOrder } from '@tavo/domain/order-quote';
import { RIDER_CANCEL_REASON } from '@tavo/domain/order-status';
import { type NewOrder, novosibirskToday } from '@tavo/domain/orders';
import { MINUTE_MS } from '@tavo/domain/park-time';
import { rentTermFromDates } from '@tavo/domain/rent-terms';
import { findBikeTariff, type RentTerm } from '@tavo/domain/tariffs';
import { daysAgo } from '../../cast/histories';
import type { Park } from '../../park';
import { addNewestFirst } from '../../records/newest-first';
import { batteriesOf, bikesOf } from '../../records/rent-figures';
import { type Rent, rentsOf } from '../../records/rents';
import { found } from '../../server/refusal';
import { type BookedOrder, newOrder, record } from './booked-order';

const RIDER = '9130000002';
const STEP_MS = 30 * MINUTE_MS;

/** Days ago, the bike, the term, and who ended the booking. */
const CANCELLED: [number, string, RentTerm, 'rider' | 'staff' | 'issue'][] = [
  [12, 'u3-pro-45', 'week', 'rider'],
  [16, 'u5-45', 'month', 'issue'],
  [21, 'u2-45', 'twoWeeks', 'staff'],
  [28, 'u5-45', 'week', 'rider'],
  [50, 'u2-pro-45', 'week', 'staff'],
  [56, 'u3-pro-45', 'twoWeeks', 'rider'],
  [93, 'u3-pro-30', 'week', 'rider'],
  [99, 'w33-max-30', 'twoWeeks', 'staff'],
];

/** More closed orders than a page holds: one behind each bike he rented, and cancelled ones. */
export function seedOrderHistory(park: Park) {
  for (const rent of rentsOf(park, park.accounts.rider(RIDER))) orderBehind(park, rent);
  for (const [days, modelId, term, endedBy] of CANCELLED) {
    cancel(pastOrder(park, daysAgo(park, days), { modelId, term }), endedBy);
  }
}

function orderBehind(park: Park, rent: Rent) {
  const modelId = bikesOf(rent)[0]?.modelId;
  const term = rentTermFromDates(rent.startsAt, rent.endsAt);
  if (!modelId || !term) return;
  // Without a spare battery this is false, and spreading false adds nothing, so the defaults in
  // pastOrder stand.
  const battery = batteriesOf(rent).length > 0 && ({ extraBattery: true, extraAh: 30 } as const);
  const choice = { modelId, term, ...battery };
  // Booked two steps, an hour, before the rent starts. issue then adds two events of 30 minutes
  // each, so issuedAt falls exactly on startsAt: booked 09:00, accepted 09:30, issued 10:00.
  const order = pastOrder(park, rent.startsAt - 2 * STEP_MS, choice, rent.discountRub > 0);
  issue(order);
  rent.orderId = order.id;
}

function pastOrder(
  park: Park,
  at: number,
  choice: Pick<NewOrder, 'modelId' | 'term'> & Partial<NewOrder>,
  firstRentDiscount = false,
): BookedOrder {
  const booked: NewOrder = {
    startDate: novosibirskToday(at + 2 * STEP_MS),
    pickupSlot: '09:00-12:00',
    mainAh: found(findBikeTariff(choice.modelId) ?? undefined).batteryAh,
    extraBattery: false,
    extraAh: null,
    helmet: true,
    gloves: false,
    comment: '',
    ...choice,
  };
  const quote = quoteOrder(booked, null, { firstRentDiscount });
  const order = newOrder(park.accounts.rider(RIDER).id, booked, quote, at);
  return addNewestFirst(park.orders, order, ({ createdAt }) => createdAt);
}

function issue(order: BookedOrder) {
  // record moves updatedAt forward, so the second call starts from the time of the first, and the
  // order of the calls sets the times.
  record(order, 'accepted', order.updatedAt + STEP_MS);
  record(order, 'issued', order.updatedAt + STEP_MS);
  order.status = 'done';
  order.issuedAt = order.updatedAt;
}

function cancel(order: BookedOrder, endedBy: 'rider' | 'staff' | 'issue') {
  if (endedBy === 'issue') {
    // This kind of cancelling follows a hand-out, so the order goes through issue first and keeps
    // its issuedAt. Booked at 09:00, it is cancelled at 10:30, while the other kinds are cancelled
    // at 09:30.
    issue(order);
    const note = 'У байка не держал заряд аккумулятор. Оплату вернули, простите!';
    record(order, 'issue_cancelled', order.updatedAt + STEP_MS, note);
  } else {
    record(order, 'cancelled', order.updatedAt + STEP_MS);
  }
  const reasons = { rider: RIDER_CANCEL_REASON, staff: 'Не приехал', issue: 'Неисправна АКБ' };
  order.status = 'cancelled';
  // Cancelling by staff before the hand-out has no kind of its own and is stored as null.
  order.cancelKind = endedBy === 'staff' ? null : endedBy;
  order.cancelReason = reasons[endedBy];
}
