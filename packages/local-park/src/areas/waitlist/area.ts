/*
 * Ties the waitlist together for the park: rider and staff routes, seeds, due work, and forgetting
 * a rider.
 */
import type { Area } from '../../area';
import { tellWhoWaited } from './arrivals';
import { endWait, waitsOf } from './records';
import { riderWaitlistRoutes } from './rider-routes';
import { seedWaits } from './seeds';
import { staffWaitlistRoutes } from './staff-routes';

export const waitlist = {
  routes: [riderWaitlistRoutes, staffWaitlistRoutes],
  seed: seedWaits,
  dueWork: tellWhoWaited,
  // Ends the rider's open waits and leaves the records in the list.
  forget: (park, { id }) => waitsOf(park, id).forEach((wait) => endWait(park, wait)),
} satisfies Area;
