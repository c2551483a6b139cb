/*
 * Takes an account's orders out of the park's list, and calls tellOfOrder for each once the list
 * is already without them.
 */
import type { Park } from '../../park';
import type { Account } from '../../records/accounts';
import { tellOfOrder } from './tell';

/** An issued bike stays on its rent. */
export function forgetOrders(park: Park, { id }: Account) {
  const own = park.orders.filter(({ riderId }) => riderId === id);
  park.orders = park.orders.filter(({ riderId }) => riderId !== id);
  for (const order of own) tellOfOrder(park, order);
}
