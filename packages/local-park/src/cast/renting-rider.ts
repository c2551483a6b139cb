/*
 * Opens one account whose rider already has a rent under way. Every time in it derives from a
 * single reading of the park's clock: the card dates from 120 days back, the rent from 9, and
 * `rentEndByTerm` works out the end from the start.
 */
import {
  CURRENT_ADS_EDITION,
  CURRENT_OFFER_EDITION,
  CURRENT_PDN_EDITION,
} from '@tavo/domain/consents';
import { DAY_MS } from '@tavo/domain/park-time';
import { rentEndByTerm } from '@tavo/domain/rent-terms';
import { newRider } from '../records/rider-card';
import type { Park } from '../park';

/** Rides a bike of the park since nine days ago, for two weeks. */
export function seedRentingRider({ accounts, clock }: Park) {
  const now = clock.now();
  const phone = '9130000002';
  const startsAt = now - 9 * DAY_MS;
  const endsAt = rentEndByTerm(startsAt, 'twoWeeks');
  const consents = {
    pdn: CURRENT_PDN_EDITION,
    offer: CURRENT_OFFER_EDITION,
    ads: CURRENT_ADS_EDITION,
  };
  const form = { name: 'Орлов Максим Игоревич', email: 'orlov@example.ru', consents };
  // The fields after the spread win over anything `newRider` sets under the same names.
  accounts.open(phone, {
    rider: {
      ...newRider(phone, form, now - 120 * DAY_MS),
      verified: true,
      bikeId: 'u5-45',
      bikeTitle: 'ZEVOVO U5 45ah',
      battery: true,
      rentTerm: 'twoWeeks',
      rentStartedAt: startsAt,
      rentEndsAt: endsAt,
      renewals: 3,
      maintenanceDone: 2,
    },
  });
}
