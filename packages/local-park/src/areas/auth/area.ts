/*
 * Joins the sign-in routes, the panel routes and the sign-in controls into one area.
 */
import type { Area } from '../../area';
import { authControls } from './controls';
import { panelRoutes } from './panel-routes';
import { authRoutes } from './routes';

export const auth = { routes: [authRoutes, panelRoutes], controls: authControls } satisfies Area;
