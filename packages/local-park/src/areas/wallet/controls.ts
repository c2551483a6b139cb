import { DAY_MS } from '@tavo/domain/park-time';
import type { Park } from '../../park';
import { decideFine, finesOf } from '../../records/fines';
import { mainRent, sum } from '../../records/rent-figures';
import { addPayment, changeRent, rentsOf } from '../../records/rents';
import { found } from '../../server/refusal';

const WEEK_MS = 7 * DAY_MS;

export const walletControls = (park: Park) => ({
  /** Money arrives for the rider's latest rent. */
  payment({ phone, rub }: { phone: string; rub: number }) {
    const [rent] = rentsOf(park, park.accounts.rider(phone));
    if (!rent) throw new Error(`${phone} has had no rent`);
    addPayment(park, rent, rub * 100);
  },
  /** The rider keeps his bike for one more week, and pays it at the price of the first. */
  extendByWeek({ phone }: { phone: string }) {
    const rent = found(mainRent(rentsOf(park, park.accounts.rider(phone))));
    const weeks = Math.round((rent.endsAt - rent.startsAt) / WEEK_MS);
    const prices = rent.items.map(({ sumRub }) => sumRub / weeks);
    changeRent(park, rent, () => {
      rent.endsAt += WEEK_MS;
      rent.items.forEach((item, index) => (item.sumRub += prices[index] ?? 0));
    });
    addPayment(park, rent, sum(prices) * 100);
  },
  /** The rider pays the fines that wait for a decision. */
  payFines({ phone }: { phone: string }) {
    for (const fine of finesOf(park, park.accounts.rider(phone))) {
      if (fine.status === 'pending') decideFine(park, fine, { decision: 'paid' });
    }
  },
});
