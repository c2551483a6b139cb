/*
 * Stocks the park with branches, free bikes and batteries, and units that are in the workshop.
 * Units in repair get there by the same stage changes and log entries as real ones, made under a
 * clock set back by some days. The free stock is a step of its own, so that a test can compare it
 * with the whole cast.
 */
import type { WorkshopStage } from '@tavo/contract/schemas/workshop';
import { BATTERY_SERIES } from '@tavo/domain/bike-stock';
import type { Park } from '../park';
import { DEFAULT_BRANCH_ID } from '../records/branches';
import {
  addUnit,
  batteryCard,
  bikeCard,
  logRepair,
  setStage,
  type UnitCard,
} from '../records/units';
import { daysAgo } from './histories';
import { TECHNICIAN } from './staff';

export const NORTH_BRANCH_ID = '2';

/** Some of everything, except for the U2, which riders can wait for. */
const FREE_BIKES = {
  'w33-max-30': 4,
  'u3-pro-30': 3,
  'u3-pro-45': 2,
  'u5-45': 5,
  'u2-45': 0,
  'u2-pro-45': 2,
  'u9-52': 1,
};
const FREE_BATTERIES = { '30': 12, '45': 6, '45-u3pro': 2 };

/**
 * After the model, each row holds the last arguments of inWorkshop in their order, since it is
 * spread into that call.
 */
const BIKES_IN_WORKSHOP: [modelId: string, WorkshopStage, days: number, done: string][] = [
  ['u5-45', 'repair', 4, 'Разобрали мотор-колесо, ждём подшипники'],
  ['u2-45', 'repair', 2, 'Заменили контроллер'],
  ['w33-max-30', 'repair', 1, 'Выправили обод заднего колеса'],
  ['u3-pro-30', 'cosmetic', 6, 'Заменили колодки, прокачали тормоза'],
  ['u5-45', 'cosmetic', 3, 'Заменили ручку газа'],
];

/** The branches, and the units that are not out on rent. */
export function seedFleet(park: Park) {
  park.branches.push(
    { id: DEFAULT_BRANCH_ID, title: '«ТАВО» Центр' },
    { id: NORTH_BRANCH_ID, title: '«ТАВО» филиал Север' },
    { id: '3', title: '«ТАВО» филиал Академгородок' },
  );
  seedFreeUnits(park);
  for (const [modelId, ...stay] of BIKES_IN_WORKSHOP) {
    inWorkshop(park, bikeCard(park, modelId), ...stay);
  }
  inWorkshop(park, batteryCard(park, '45'), 'repair', 5, 'Перепаяли разъём зарядки');
  // Withdrawn, so it is there to be found in the staff's search without adding to the free bikes.
  addUnit(park, { kind: 'bike', title: 'аренда аа903', withdrawn: true });
}

export function seedFreeUnits(park: Park) {
  // The card is made anew for each unit, so no two share one.
  function stockUp(count: number, card: () => UnitCard) {
    for (let added = 0; added < count; added += 1) addUnit(park, card());
  }
  for (const [modelId, count] of Object.entries(FREE_BIKES)) {
    stockUp(count, () => bikeCard(park, modelId));
  }
  for (const series of BATTERY_SERIES) {
    stockUp(FREE_BATTERIES[series], () => batteryCard(park, series));
  }
}

function inWorkshop(park: Park, card: UnitCard, stage: WorkshopStage, days: number, done: string) {
  const unit = addUnit(park, card);
  // Each stay begins in repair, whatever stage it ends in. A cosmetic stay of 6 days is 3 days of
  // repair, then the log entry and the change of stage, both 3 days ago.
  park.clock.asOf(daysAgo(park, days), () => setStage(park, unit, 'repair'));
  park.clock.asOf(daysAgo(park, days / 2), () => {
    logRepair(park, park.accounts.staff(TECHNICIAN), unit, done);
    if (stage !== 'repair') setStage(park, unit, stage);
  });
}
