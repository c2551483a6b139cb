import type { Park } from '../../park';
import { post } from './message-log';
import { riderSeat, staffSeat } from './seats';

export const chatControls = (park: Park) => ({
  /** Writes into a rider's thread past the rate limit: as the member `from`, or as the rider. */
  chatMessages({ phone, from, texts }: { phone: string; from?: string; texts: string[] }) {
    const rider = park.accounts.rider(phone);
    const seat = from ? staffSeat(park, park.accounts.staff(from), rider) : riderSeat(park, rider);
    return texts.map((text) => post(park, seat, text).id);
  },
});
