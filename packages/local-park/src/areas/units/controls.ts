import type { BatteryAh } from '@tavo/domain/bikes';
import { seedRent } from '../../cast/histories';
import type { Park } from '../../park';
import { openClient } from '../../records/clients';
import { mainRent } from '../../records/rent-figures';
import { changeRent, rentsOf } from '../../records/rents';
import { addUnit, bikeCard } from '../../records/units';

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
  /** The rider goes on with another U5 in the same rent. Answers its title. */
  swapBike({ phone }: { phone: string }) {
    const rent = mainRent(rentsOf(park, park.accounts.rider(phone)));
    const bike = rent?.items.find(({ kind }) => kind === 'bike');
    if (!rent || !bike) throw new Error(`${phone} has no bike`);
    const { id: unitId, title, modelId } = addUnit(park, bikeCard(park, 'u5-45'));
    changeRent(park, rent, () => Object.assign(bike, { unitId, title, modelId }));
    return title;
  },
});
