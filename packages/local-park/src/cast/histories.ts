/** What seeds give their people a past with. None of it changes the catalog's free counts. */
import { extraBatterySeries } from '@tavo/domain/bike-stock';
import { type BatteryAh, lineOfModel } from '@tavo/domain/bikes';
import { maintenanceMarkText } from '@tavo/domain/maintenance-marks';
import { DAY_MS } from '@tavo/domain/park-time';
import { rentEndByTerm } from '@tavo/domain/rent-terms';
import {
  basePrice,
  batteryPriceKey,
  depositPriceKey,
  rentPriceKey,
  type RentTerm,
} from '@tavo/domain/tariffs';
import type { Park } from '../park';
import type { Rider } from '../records/accounts';
import { DEFAULT_BRANCH_ID } from '../records/branches';
import type { Client } from '../records/clients';
import { bikesOf } from '../records/rent-figures';
import { type NewRent, openRent, type Rent, rentItem } from '../records/rents';
import { CURRENT_CONSENTS, newRider } from '../records/rider-card';
import {
  addUnit,
  batteryCard,
  bikeCard,
  logRepair,
  type Unit,
  type UnitCard,
  unitById,
} from '../records/units';
import { signatureOf } from '../telling/audit';
import { TECHNICIAN } from './staff';

export const daysAgo = (park: Park, days: number) => park.clock.now() - Math.round(days * DAY_MS);

/** Built-in prices: other parks in the process may have changed the table. */
const roubles = (priceKey: string) => basePrice(priceKey) / 100;

/** Registered that many days ago, with today's consents unless the card names others. */
export function seedRider(
  park: Park,
  phone: string,
  name: string,
  { since = 0, ...card }: { since?: number } & Partial<Rider['rider']> = {},
): Rider {
  const registered = newRider(phone, { name, consents: CURRENT_CONSENTS }, daysAgo(park, since));
  park.accounts.open(phone, { rider: { ...registered, ...card } });
  return park.accounts.rider(phone);
}

export interface RentStory extends Partial<Omit<NewRent, 'client'>> {
  /** Null for batteries rented on their own. */
  modelId: string | null;
  term: RentTerm;
  /** Days ago. */
  began: number;
  batteries?: BatteryAh[];
  unpaidRub?: number;
}

/** A running rent at the tariff, paid at its start, on units that are added for it. */
export function seedRent(park: Park, client: Client, story: RentStory): Rent {
  const branchId = story.branchId ?? DEFAULT_BRANCH_ID;
  return rentOn(park, client, story, (card) => addUnit(park, { ...card, branchId }));
}

/** A rent that was closed on its last day, on units that nobody else had then. */
export function seedPastRent(park: Park, client: Client, story: RentStory): Rent {
  const startsAt = daysAgo(park, story.began);
  const endsAt = rentEndByTerm(startsAt, story.term);
  const taken = new Set(
    park.rents
      .filter((rent) => rent.startsAt < endsAt && (rent.ended?.at ?? Infinity) > startsAt)
      .flatMap(({ items }) => items.map(({ unitId }) => unitId)),
  );
  const ended = { at: endsAt, state: 'CLOSED' } as const;
  return rentOn(park, client, { ended, ...story }, (card) => {
    const idle = park.units.find(
      ({ id, stockKey }) => stockKey === card.stockKey && !taken.has(id),
    );
    return idle ?? addUnit(park, { ...card, withdrawn: true });
  });
}

function rentOn(
  park: Park,
  client: Client,
  { modelId, term, began, batteries = [], unpaidRub = 0, ...more }: RentStory,
  unitFor: (card: UnitCard) => Unit,
): Rent {
  const bikeItem = (id: string) =>
    rentItem(unitFor(bikeCard(park, id)), roubles(rentPriceKey(id, term)));
  function batteryItem(ah: BatteryAh) {
    const series = (modelId && extraBatterySeries(lineOfModel(modelId), ah)) || (`${ah}` as const);
    return rentItem(unitFor(batteryCard(park, series)), roubles(batteryPriceKey(ah, term)));
  }

  const startsAt = daysAgo(park, began);
  const items = more.items ?? [
    ...(modelId ? [bikeItem(modelId)] : []),
    ...batteries.map(batteryItem),
  ];
  const sumRub = items.reduce((sum, item) => sum + item.sumRub, 0);
  const paidRub = sumRub - (more.discountRub ?? 0) - unpaidRub;
  return openRent(park, {
    client,
    startsAt,
    endsAt: rentEndByTerm(startsAt, term),
    items,
    payments: paidRub > 0 ? [{ at: startsAt, amountKopecks: paidRub * 100 }] : [],
    depositRub: modelId ? roubles(depositPriceKey(modelId)) : 0,
    ...more,
  });
}

/** The technician did the planned maintenance of the rent's bikes that many days ago. */
export function seedMaintenance(park: Park, rent: Rent, days: number, note: string | null = null) {
  const technician = park.accounts.staff(TECHNICIAN);
  const at = daysAgo(park, days);
  for (const bike of bikesOf(rent)) {
    bike.marks.push({ at, ...signatureOf(technician), note });
    const unit = unitById(park, bike.unitId);
    if (unit)
      park.clock.asOf(at, () => logRepair(park, technician, unit, maintenanceMarkText(note)));
  }
}
