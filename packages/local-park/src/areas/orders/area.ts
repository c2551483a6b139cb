import type { Area } from '../../area';
import { riderOrderRoutes } from './rider-routes';
import { seedBookings } from './seeds';
import { staffOrderRoutes } from './staff-routes';

export const orders = {
  routes: [riderOrderRoutes, staffOrderRoutes],
  seed: seedBookings,
} satisfies Area;
