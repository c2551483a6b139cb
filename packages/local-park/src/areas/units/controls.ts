import type { BatteryAh } from '@tavo/domain/bikes';
import { seedRent } from '../../cast/histories';
import type { Park } from '../../park';
import { openClient } from '../../records/clients';

export const unitControls = (park: Park) => ({
  /** The rider has had a U5 and these batteries for a week. Answers the units, the bike first. */
  rentOut({ phone, batteries }: { phone: string; batteries?: BatteryAh[] }) {
    const client = openClient(park, park.accounts.rider(phone));
    const { items } = seedRent(park, client, {
      modelId: 'u5-45',
      term: 'week',
      began: 7,
      batteries,
    });
    return items.map(({ unitId, title }) => ({ id: unitId, title }));
  },
});
