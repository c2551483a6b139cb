/*
 * Joins the routes and the seed of the reply templates into one area.
 */
import type { Area } from '../../area';
import { templateRoutes } from './routes';
import { seedTemplates } from './seeds';

export const templates = { routes: [templateRoutes], seed: seedTemplates } satisfies Area;
