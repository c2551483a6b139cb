import type { Me } from '@tavo/contract/schemas/me';
import type { Park } from '../../park';
import { CURRENT_CONSENTS, newRider } from '../../records/rider-card';
import { tellOfRider } from '../../telling/events';

interface ProfileChange {
  phone: string;
  set?: Partial<Me>;
  /** Optional fields that the profile comes without. */
  omit?: (keyof Me)[];
}

export const meControls = (park: Park) => ({
  /** A rider who has just registered, and has had no bike yet. */
  newRider({ phone, name }: { phone: string; name: string }) {
    const rider = newRider(phone, { name, consents: CURRENT_CONSENTS }, park.clock.now());
    park.accounts.open(phone, { rider });
  },
  /** Lays fields over the rider's profile, in place of those laid before. */
  profile({ phone, set, omit = [] }: ProfileChange) {
    const account = park.accounts.rider(phone);
    const absent = Object.fromEntries(omit.map((field) => [field, undefined]));
    account.profileOverrides = { ...set, ...absent };
    tellOfRider(park, account.id);
  },
});
