/*
 * Joins the blacklist routes and rider deletion into one area.
 */
import type { Area } from '../../area';
import { blacklistRoutes, deletionRoutes } from './routes';

export const blacklist = { routes: [blacklistRoutes, deletionRoutes] } satisfies Area;
