/*
 * Registers the staff routes for fines, their seed and the recurring reminder.
 */
import type { Area } from '../../area';
import { remindOfFines } from './reminders';
import { seedFines } from './seeds';
import { staffFineRoutes } from './staff-routes';

export const fines = {
  routes: [staffFineRoutes],
  seed: seedFines,
  dueWork: remindOfFines,
} satisfies Area;
