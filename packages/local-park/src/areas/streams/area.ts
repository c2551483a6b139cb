/*
 * Joins the stream routes and the stream controls into one area.
 */
import type { Area } from '../../area';
import { streamControls } from './controls';
import { streamRoutes } from './routes';

export const streams = { routes: [streamRoutes], controls: streamControls } satisfies Area;
