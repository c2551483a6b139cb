import { quoteOrder } from '@tavo/domain/order-quote';
import { type NewOrder, novosibirskToday, orderStartDays } from '@tavo/domain/orders';
import { nearestWorkingDays } from '@tavo/domain/pickup-slots';
import { newOrder, record } from './booked-order';
import { bookBike } from './rider-booking';
import type { Park } from '../../park';

/** One booking that became a rent, and one that waits for a manager. */
export function seedBookings(park: Park) {
  const renting = park.accounts.rider('9130000002');
  const issuedAt = renting.rider.rentStartedAt ?? park.clock.now();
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
  const rent = newOrder(renting.id, booked, quoteOrder(booked, null), issuedAt - 3_600_000);
  record(rent, 'accepted', issuedAt - 1_800_000);
  Object.assign(rent, { status: 'done', issuedAt });
  record(rent, 'issued', issuedAt);
  park.orders.unshift(rent);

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
