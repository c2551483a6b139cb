/*
 * Joins the routes and seeding of parts into one area.
 */
import type { Area } from '../../area';
import { partRoutes } from './routes';
import { seedParts } from './seeds';

export const parts = { routes: [partRoutes], seed: seedParts } satisfies Area;
