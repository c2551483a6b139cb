/*
 * Fills a new park with order history and one open booking. The booking goes through bookBike, so
 * it must pass the same checks as a real one, and a refusal would stop the seeding.
 */
import { orderStartDays } from '@tavo/domain/orders';
import { nearestWorkingDays } from '@tavo/domain/pickup-slots';
import type { Park } from '../../park';
import { seedOrderHistory } from './history-seeds';
import { bookBike } from './rider-booking';

/** One rider's earlier bookings, and one that waits for a manager. */
export function seedBookings(park: Park) {
  seedOrderHistory(park);

  // Takes the second of the two nearest working days, counted from the park's clock, so the start
  // date stays valid whenever the park is opened.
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
