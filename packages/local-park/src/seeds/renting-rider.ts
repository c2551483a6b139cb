/*
 * Opens the account of a verified rider in the middle of a rent, dated from the park's clock
 * rather than by fixed days, so the rent is under way whenever the seed runs.
 */
import { rentEndByTerm } from '@tavo/domain/rent-terms';
import { newRider } from '../accounts/rider-card';
import type { Park } from '../park';

const DAY_MS = 86_400_000;

/** Rides a bike of the park since nine days ago, for two weeks. */
export function seedRentingRider({ accounts, clock }: Park) {
  const now = clock.now();
  const phone = '9130000002';
  const startsAt = now - 9 * DAY_MS;
  const endsAt = rentEndByTerm(startsAt, 'twoWeeks');
  const consents = { pdn: '2026-11-08', offer: '2026-11-16', ads: '2026-10-25' };
  const form = { name: 'Орлов Максим Игоревич', email: 'orlov@example.ru', consents };
  // The new card is spread first, so the rent fields listed after it win over whatever it holds.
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
