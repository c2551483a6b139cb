/*
 * Makes the first card of a rider from his registration form. He starts unverified, and his code
 * is the phone number in base 36, so the same number gives the same code.
 */
import type { RegisterRequest } from '@tavo/contract/schemas/me';
import {
  CURRENT_ADS_EDITION,
  CURRENT_OFFER_EDITION,
  CURRENT_PDN_EDITION,
} from '@tavo/domain/consents';
import type { RiderCard } from './accounts';

export const CURRENT_CONSENTS = {
  pdn: CURRENT_PDN_EDITION,
  offer: CURRENT_OFFER_EDITION,
  ads: CURRENT_ADS_EDITION,
};

/** What the park knows of a rider who has just registered. */
export function newRider(
  phone: string,
  { name, email = null, consents }: RegisterRequest,
  now: number,
): RiderCard {
  // The edition is the one the form names, not the current one, stamped with the registration
  // time.
  const accepted = (version: string) => ({ at: now, version });
  return {
    clientSince: now,
    name,
    email,
    riderCode: `TV${Number(phone).toString(36).toUpperCase()}`,
    verified: false,
    consents: {
      pdn: accepted(consents.pdn),
      offer: accepted(consents.offer),
      ads: consents.ads ? accepted(consents.ads) : null,
    },
    googlePush: true,
  };
}
