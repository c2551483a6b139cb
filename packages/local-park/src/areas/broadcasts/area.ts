/*
 * Wires up broadcasts: routes, seeds, and the due work that sends scheduled ones.
 */
import type { Area } from '../../area';
import { sendDueBroadcasts } from './records';
import { broadcastRoutes } from './routes';
import { seedBroadcasts } from './seeds';

export const broadcasts = {
  routes: [broadcastRoutes],
  seed: seedBroadcasts,
  dueWork: sendDueBroadcasts,
} satisfies Area;
