/*
 * Joins the unit routes and the unit controls into one area.
 */
import type { Area } from '../../area';
import { unitControls } from './controls';
import { unitRoutes } from './routes';

export const units = { routes: [unitRoutes], controls: unitControls } satisfies Area;
