import { batteryStockKey, extraBatterySeries } from '@tavo/domain/bike-stock';
import { lineOfModel } from '@tavo/domain/bikes';
import { quoteDiscount } from '@tavo/domain/order-quote';
import { orderBatteries } from '@tavo/domain/orders';
import { rentEndByTerm } from '@tavo/domain/rent-terms';
import type { Park } from '../../park';
import { isRider } from '../../records/accounts';
import { openClient } from '../../records/clients';
import { endRent, openRent, type RentItem, rentItem } from '../../records/rents';
import { freeUnit } from '../../records/units';
import { Refusal } from '../../server/refusal';
import type { BookedOrder } from './booked-order';

/**
 * The rider pays what was quoted and rides off: a rent of its own begins at this moment. Refused
 * while nothing like it stands in the yard.
 */
export function issueBike(park: Park, order: BookedOrder) {
  const items = itemsOf(park, order);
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
    items,
    discountRub: quoteDiscount(quote),
    depositRub: quote.deposit,
    payments: [{ at: now, amountKopecks: (quote.total - quote.deposit) * 100 }],
  });
}

function itemsOf(park: Park, order: BookedOrder): RentItem[] {
  const item = (stockKey: string, sumRub: number) => {
    const unit = freeUnit(park, stockKey);
    if (!unit) throw new Refusal(409, 'out_of_stock');
    return rentItem(unit, sumRub);
  };
  const bike = item(order.modelId, order.quote.rent);
  const { extra } = orderBatteries(order);
  const series = extra && extraBatterySeries(lineOfModel(order.modelId), extra);
  if (!series) return [bike];
  return [bike, item(batteryStockKey(series), order.quote.battery)];
}

/** A cancelled order gives its bike back by itself, but the rent of an issued one has to end. */
export function freeBike(park: Park, order: BookedOrder) {
  const rent = park.rents.find(({ orderId }) => orderId === order.id);
  if (rent) endRent(park, rent, 'CANCELED');
}
