import type { Area } from '../../area';
import { waitsOf, withdrawWait } from './records';
import { riderWaitlistRoutes } from './rider-routes';
import { seedWaits } from './seeds';
import { staffWaitlistRoutes } from './staff-routes';

export const waitlist = {
  routes: [riderWaitlistRoutes, staffWaitlistRoutes],
  seed: seedWaits,
  forget: (park, { id }) => waitsOf(park, id).forEach((wait) => withdrawWait(park, wait)),
} satisfies Area;
