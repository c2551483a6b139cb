import type { Area } from '../../area';
import { staffTicketRoutes } from './routes';

export const tickets = { routes: [staffTicketRoutes] } satisfies Area;
