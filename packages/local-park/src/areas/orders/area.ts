/*
 * Joins the order routes of riders and staff, the order seeds and the clean-up for a removed
 * account into one area.
 */
import type { Area } from '../../area';
import { seedDesk } from './desk-seeds';
import { forgetOrders } from './forget';
import { riderOrderRoutes } from './rider-routes';
import { seedBookings } from './seeds';
import { staffOrderRoutes } from './staff-routes';

export const orders = {
  routes: [riderOrderRoutes, staffOrderRoutes],
  seed(park) {
    seedBookings(park);
    seedDesk(park);
  },
  forget: forgetOrders,
} satisfies Area;
