import type { Area } from '../../area';
import { contentControls } from './controls';
import { publications } from './records';
import { contentRoutes, lookRoutes, mediaRoutes } from './routes';
import { seedPublications } from './seeds';

export const content = {
  routes: [contentRoutes, lookRoutes, mediaRoutes],
  seed: seedPublications,
  controls: contentControls,
  forget(park, { id }) {
    for (const { viewedBy, clickedBy } of publications(park)) {
      viewedBy.delete(id);
      clickedBy.delete(id);
    }
  },
} satisfies Area;
