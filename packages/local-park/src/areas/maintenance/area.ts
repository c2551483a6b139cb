/*
 * Joins the maintenance routes and their two seeded cases into one area.
 */
import type { Area } from '../../area';
import { maintenanceRoutes } from './routes';
import { seedMaintenanceCases } from './seeds';

export const maintenance = {
  routes: [maintenanceRoutes],
  seed: seedMaintenanceCases,
} satisfies Area;
