/*
 * Registers the staff feed. Its seed counts overdue maintenance and units in the workshop, so the
 * areas listed in seedAfter must fill their records first.
 */
import type { Area } from '../../area';
import { maintenance } from '../maintenance/area';
import { sos } from '../sos/area';
import { tickets } from '../tickets/area';
import { workshop } from '../workshop/area';
import { sumUpMorning } from './morning';
import { feedRoutes } from './routes';
import { seedFeed } from './seeds';

export const feed = {
  routes: [feedRoutes],
  seed: seedFeed,
  seedAfter: [maintenance, sos, tickets, workshop],
  dueWork: sumUpMorning,
} satisfies Area;
