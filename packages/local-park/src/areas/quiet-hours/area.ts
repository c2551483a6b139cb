/*
 * Offers the quiet-hours routes as an area, with no seed.
 */
import type { Area } from '../../area';
import { quietHoursRoutes } from './routes';

export const quietHours = { routes: [quietHoursRoutes] } satisfies Area;
