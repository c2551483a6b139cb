/*
 * Joins the sign-in routes with the seed that fills their list.
 */
import type { Area } from '../../area';
import { deviceRoutes } from './routes';
import { seedSignIns } from './seeds';

export const devices = { routes: [deviceRoutes], seed: seedSignIns } satisfies Area;
