/*
 * Gathers the push routes, their seed and their controls into one area.
 */
import type { Area } from '../../area';
import { pushControls } from './controls';
import { pushRoutes } from './routes';
import { seedPushes } from './seeds';

export const pushes = {
  routes: [pushRoutes],
  seed: seedPushes,
  controls: pushControls,
} satisfies Area;
