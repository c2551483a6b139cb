import type { Park } from '../../park';
import { CURRENT_CONSENTS, newRider } from '../../records/rider-card';

export const meControls = (park: Park) => ({
  /** A rider who has just registered, and has had no bike yet. */
  newRider({ phone, name }: { phone: string; name: string }) {
    const rider = newRider(phone, { name, consents: CURRENT_CONSENTS }, park.clock.now());
    park.accounts.open(phone, { rider });
  },
});
