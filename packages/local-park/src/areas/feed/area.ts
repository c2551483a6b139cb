import type { Area } from '../../area';
import { feedRoutes } from './routes';
import { seedFeed } from './seeds';

export const feed = { routes: [feedRoutes], seed: seedFeed } satisfies Area;
