import type { Area } from '../../area';
import { waitlistRoutes } from './routes';

export const waitlist = { routes: [waitlistRoutes] } satisfies Area;
