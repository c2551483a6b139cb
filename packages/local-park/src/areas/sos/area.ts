import type { Area } from '../../area';
import { sosRoutes } from './routes';

export const sos = { routes: [sosRoutes] } satisfies Area;
