import type { Park } from '../park';
import { seedCrowd } from './crowd';
import { seedFleet } from './fleet';
import { seedKnownRiders } from './known-riders';
import { seedStaff } from './staff';

/** The people and bikes that all areas share, counted from the park's clock. */
export function seedCast(park: Park) {
  seedStaff(park);
  seedFleet(park);
  seedKnownRiders(park);
  seedCrowd(park);
}
