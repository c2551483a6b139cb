/*
 * Offers the net profit and deposits routes as one area.
 */
import type { Area } from '../../area';
import { moneyRoutes } from './routes';

export const money = { routes: [moneyRoutes] } satisfies Area;
