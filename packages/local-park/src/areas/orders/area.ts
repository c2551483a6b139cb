import type { Area } from '../../area';
import { seedDesk } from './desk-seeds';
import { riderOrderRoutes } from './rider-routes';
import { seedBookings } from './seeds';
import { staffOrderRoutes } from './staff-routes';

export const orders = {
  routes: [riderOrderRoutes, staffOrderRoutes],
  seed(park) {
    seedBookings(park);
    seedDesk(park);
  },
} satisfies Area;
