import { extraBatterySeries } from '@tavo/domain/bike-stock';
import { lineOfModel } from '@tavo/domain/bikes';
import { quoteDiscount } from '@tavo/domain/order-quote';
import { orderBatteries } from '@tavo/domain/orders';
import { rentEndByTerm } from '@tavo/domain/rent-terms';
import type { Park } from '../../park';
import { isRider } from '../../records/accounts';
import { openClient } from '../../records/clients';
import { endRent, openRent, type RentItem, rentItem } from '../../records/rents';
import { batteryCard, bikeCard, freeUnitLike } from '../../records/units';
import type { BookedOrder } from './booked-order';

/** The rider pays what was quoted and rides off: a rent of its own begins at this moment. */
export function issueBike(park: Park, order: BookedOrder) {
  const now = park.clock.now();
  order.issuedAt = now;
  const account = park.accounts.byId(order.riderId);
  if (!isRider(account)) return;
  if (!account.unverifiedByHand) account.rider.verified = true;

  const { quote } = order;
  openRent(park, {
    client: openClient(park, account),
    orderId: order.id,
    endsAt: rentEndByTerm(now, order.term),
    items: itemsOf(park, order),
    discountRub: quoteDiscount(quote),
    depositRub: quote.deposit,
    payments: [{ at: now, amountKopecks: (quote.total - quote.deposit) * 100 }],
  });
}

function itemsOf(park: Park, order: BookedOrder): RentItem[] {
  const bike = rentItem(freeUnitLike(park, bikeCard(park, order.modelId)), order.quote.rent);
  const { extra } = orderBatteries(order);
  const series = extra && extraBatterySeries(lineOfModel(order.modelId), extra);
  if (!series) return [bike];
  return [bike, rentItem(freeUnitLike(park, batteryCard(park, series)), order.quote.battery)];
}

/** A cancelled order gives its bike back by itself, but the rent of an issued one has to end. */
export function freeBike(park: Park, order: BookedOrder) {
  const rent = park.rents.find(({ orderId }) => orderId === order.id);
  if (rent) endRent(park, rent, 'CANCELED');
}
