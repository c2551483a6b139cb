/*
 * Joins the rider's profile routes and the profile controls into one area.
 */
import type { Area } from '../../area';
import { meControls } from './controls';
import { meRoutes } from './routes';

export const me = { routes: [meRoutes], controls: meControls } satisfies Area;
