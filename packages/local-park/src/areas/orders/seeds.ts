import { quoteOrder } from '@tavo/domain/order-quote';
import { type NewOrder, novosibirskToday, orderStartDays } from '@tavo/domain/orders';
import { nearestWorkingDays } from '@tavo/domain/pickup-slots';
import { newOrder, record } from './booked-order';
import { bookBike } from './rider-booking';
import type { Park } from '../../park';
import { mainRent } from '../../records/rent-figures';
import { rentsOf } from '../../records/rents';
import { found } from '../../server/refusal';

/** One booking that became a rent, and one that waits for a manager. */
export function seedBookings(park: Park) {
  const renting = park.accounts.rider('9130000002');
  const rent = found(mainRent(rentsOf(park, renting)));
  const issuedAt = rent.startsAt;
  const booked: NewOrder = {
    modelId: 'u5-45',
    term: 'twoWeeks',
    startDate: novosibirskToday(issuedAt),
    extraBattery: true,
    mainAh: 45,
    extraAh: 30,
    helmet: true,
    gloves: false,
    pickupSlot: '09:00-12:00',
    comment: '',
  };
  const order = newOrder(renting.id, booked, quoteOrder(booked, null), issuedAt - 3_600_000);
  record(order, 'accepted', issuedAt - 1_800_000);
  Object.assign(order, { status: 'done', issuedAt });
  record(order, 'issued', issuedAt);
  park.orders.unshift(order);
  rent.orderId = order.id;

  const [, nextDay] = nearestWorkingDays(orderStartDays(park.clock.now(), 14), 2);
  bookBike(park, park.accounts.rider('9130000009'), {
    modelId: 'w33-max-30',
    term: 'week',
    startDate: nextDay,
    extraBattery: false,
    helmet: true,
    pickupSlot: '12:00-15:00',
    comment: 'Позвоните после обеда',
  });
}
