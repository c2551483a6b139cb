/*
 * Offers notifications as an area whose seeds are to run after those of content and orders.
 */
import type { Area } from '../../area';
import { content } from '../content/area';
import { orders } from '../orders/area';
import { notificationRoutes } from './routes';
import { seedNotifications } from './seeds';

export const notifications = {
  routes: [notificationRoutes],
  seed: seedNotifications,
  seedAfter: [content, orders],
} satisfies Area;
