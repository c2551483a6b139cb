/*
 * Gathers the workshop's routes, its seeds, and the timer reminders that run as due work.
 */
import type { Area } from '../../area';
import { floorRoutes } from './floor-routes';
import { intakeRoutes } from './intake-routes';
import { noteRoutes } from './note-routes';
import { remindOfTimers } from './reminders';
import { seedWorkshop } from './seeds';

export const workshop = {
  routes: [floorRoutes, intakeRoutes, noteRoutes],
  seed: seedWorkshop,
  dueWork: remindOfTimers,
} satisfies Area;
