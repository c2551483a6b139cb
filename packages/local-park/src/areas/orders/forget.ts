import type { Park } from '../../park';
import type { Account } from '../../records/accounts';
import { tellOfOrder } from './tell';

/** The bikes that the rider's open orders hold can be booked again; an issued one stays on its rent. */
export function forgetOrders(park: Park, { id }: Account) {
  const own = park.orders.filter(({ riderId }) => riderId === id);
  park.orders = park.orders.filter(({ riderId }) => riderId !== id);
  for (const order of own) {
    if (order.status === 'new' || order.status === 'in_progress') park.showroom.giveBack(order);
    tellOfOrder(park, order);
  }
}
