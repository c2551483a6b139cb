/*
 * Derives what the rider's screens show and allows from an order's status and fields.
 * `isOpenOrder` is the base for the booking limit: it feeds `openOrders`, which `canOrderMore`
 * counts and `pickBikeBlockedHint` puts into words. The functions are pure and leave the lists
 * they get as they are.
 */
import type { RiderOrder } from '@tavo/contract/schemas/orders';
import { shortModelName } from '@tavo/domain/model-cards';
import { rubText } from '@tavo/domain/money';
import { riderOrderActions } from '@tavo/domain/order-status';
import { ORDER_LIMITS } from '@tavo/domain/orders';
import { findBikeTariff, RENT_TERM_LABELS } from '@tavo/domain/tariffs';
import { ru } from '@/i18n';
import { pickupText } from './pickup-days';

export const isOpenOrder = ({ status }: Pick<RiderOrder, 'status'>) =>
  status === 'new' || status === 'in_progress';

export const openOrders = <Order extends Pick<RiderOrder, 'status'>>(orders: readonly Order[]) =>
  orders.filter(isOpenOrder);

/**
 * Names its statuses instead of negating `isOpenOrder`, so an order with an unfamiliar status
 * would be in neither list.
 */
export function closedRiderOrders(orders: readonly RiderOrder[]): RiderOrder[] {
  return orders.filter(({ status }) => status === 'done' || status === 'cancelled');
}

/**
 * Strictly below the limit, since the new order takes a place: with a limit of two, one open order
 * still allows another.
 */
export function canOrderMore(orders: readonly Pick<RiderOrder, 'status'>[]): boolean {
  return openOrders(orders).length < ORDER_LIMITS.openPerRiderMax;
}

/**
 * Without a tariff for the model, the title falls back to the raw id and names no capacity.
 */
export function orderCard({ modelId, term, status }: RiderOrder) {
  const tariff = findBikeTariff(modelId);
  const bike = tariff
    ? `${shortModelName(tariff.name)}, ${ru.battery8.ah(tariff.batteryAh)}`
    : modelId;
  return {
    title: `${bike} · ${RENT_TERM_LABELS[term]}`,
    status: ru.orders.status[status] ?? '',
  };
}

/**
 * `cancelKind` counts only together with the cancelled status.
 */
export function riderStatusText(order: RiderOrder): string {
  const isIssueTakenBack = order.status === 'cancelled' && order.cancelKind === 'issue';
  return isIssueTakenBack ? ru.orders226.statusIssueCancelled : orderCard(order).status;
}

/** An order as the rider's list shows it. */
export function riderOrderView(order: RiderOrder) {
  return {
    title: orderCard(order).title,
    status: riderStatusText(order),
    when: pickupText(order.startDate, order.pickupSlot),
    total: rubText(order.quote.total),
  };
}

/**
 * Moving and changing share the one `edit` permission. A call needs both the permission and a
 * phone number to dial.
 */
export function riderOrderButtons({ status }: RiderOrder, parkPhone: string | null) {
  const { edit, cancel, call } = riderOrderActions(status);
  return {
    move: edit,
    change: edit,
    cancel,
    call: call && parkPhone !== null,
    confirmedHint: status === 'in_progress',
  };
}

/** Why the rider can't book another bike now. */
export function pickBikeBlockedHint(orders: readonly RiderOrder[]): string | null {
  return canOrderMore(orders) ? null : ru.orders226.pickBlocked;
}
