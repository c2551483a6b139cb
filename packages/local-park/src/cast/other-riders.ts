import { ADS_EDITIONS, PDN_EDITIONS } from '@tavo/domain/consents';
import { newRider } from '../records/rider-card';
import type { Park } from '../park';

const YEAR_MS = 365 * 86_400_000;

/** Newcomers need no seed: any number that nobody knows will do. */
export function seedOtherRiders({ accounts, blacklist, clock }: Park) {
  accounts.open('9130000008', { crmName: 'Сергеева Анна Павловна' });

  // Accepted the consents of an earlier edition, and owes a fine.
  const longstanding = '9130000009';
  const consents = { pdn: PDN_EDITIONS.staffPush, offer: '2026-10-06', ads: ADS_EDITIONS.feed };
  const form = { name: 'Константинопольский-Рождественский Александр Вениаминович', consents };
  accounts.open(longstanding, {
    rider: newRider(longstanding, form, clock.now() - YEAR_MS),
    owesFine: true,
  });

  blacklist.entries.set('9130000010', {
    phone: '9130000010',
    reason: 'Не вернул байк',
    adminRole: 'owner',
    adminTitle: 'owner',
    createdAt: clock.now() - YEAR_MS,
  });
}
