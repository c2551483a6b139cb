/*
 * Registers the summary routes as an area with no seeds or controls of its own.
 */
import type { Area } from '../../area';
import { summaryRoutes } from './routes';

export const summary = { routes: [summaryRoutes] } satisfies Area;
