/*
 * Joins the rider's wallet routes with the controls that move money and rents.
 */
import type { Area } from '../../area';
import { walletControls } from './controls';
import { walletRoutes } from './routes';

export const wallet = { routes: [walletRoutes], controls: walletControls } satisfies Area;
