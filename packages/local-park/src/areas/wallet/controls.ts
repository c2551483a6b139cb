import type { Park } from '../../park';
import { decideFine, finesOf } from '../../records/fines';
import { addPayment, rentsOf } from '../../records/rents';

export const walletControls = (park: Park) => ({
  /** Money arrives for the rider's latest rent. */
  payment({ phone, rub }: { phone: string; rub: number }) {
    const [rent] = rentsOf(park, park.accounts.rider(phone));
    if (!rent) throw new Error(`${phone} has had no rent`);
    addPayment(park, rent, rub * 100);
  },
  /** The rider pays the fines that wait for a decision. */
  payFines({ phone }: { phone: string }) {
    for (const fine of finesOf(park, park.accounts.rider(phone))) {
      if (fine.status === 'pending') decideFine(park, fine, { decision: 'paid' });
    }
  },
});
