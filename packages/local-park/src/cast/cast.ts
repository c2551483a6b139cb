import type { Park } from '../park';
import { seedOtherRiders } from './other-riders';
import { seedRentingRider } from './renting-rider';
import { seedShowroom } from './showroom';
import { seedStaff } from './staff';

/** The people and bikes that all areas share, counted from the park's clock. */
export function seedCast(park: Park) {
  seedShowroom(park);
  seedStaff(park);
  seedRentingRider(park);
  seedOtherRiders(park);
}
