/*
 * Gathers the content area's routes, seed, test controls and clock-driven work into one object for
 * the park, and removes a forgotten account's traces from the publications.
 */
import type { Area } from '../../area';
import { contentControls } from './controls';
import { lookRoutes } from './look-routes';
import { followClock } from './publishing';
import { publications } from './records';
import { contentRoutes, mediaRoutes } from './routes';
import { seedPublications } from './seeds';
import { staffContentRoutes } from './staff-routes';

export const content = {
  routes: [contentRoutes, staffContentRoutes, lookRoutes, mediaRoutes],
  seed: seedPublications,
  controls: contentControls,
  dueWork: followClock,
  // Both sets go by account id, so each publication must be visited.
  forget(park, { id }) {
    for (const { viewedBy, clickedBy } of publications(park)) {
      viewedBy.delete(id);
      clickedBy.delete(id);
    }
  },
} satisfies Area;
