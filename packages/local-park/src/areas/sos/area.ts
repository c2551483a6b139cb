/*
 * Ties together the SOS routes for riders and staff, the sample calls and the cleanup after an
 * account into one area.
 */
import type { Area } from '../../area';
import { forgetCalls } from './records';
import { riderRoutes } from './rider-routes';
import { seedCalls } from './seeds';
import { staffRoutes } from './staff-routes';

export const sos = {
  routes: [riderRoutes, staffRoutes],
  seed: seedCalls,
  forget: forgetCalls,
} satisfies Area;
