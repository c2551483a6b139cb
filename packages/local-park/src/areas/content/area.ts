import type { Area } from '../../area';
import { contentControls } from './controls';
import { contentRoutes, lookRoutes, mediaRoutes } from './routes';
import { seedPublications } from './seeds';

export const content = {
  routes: [contentRoutes, lookRoutes, mediaRoutes],
  seed: seedPublications,
  controls: contentControls,
} satisfies Area;
