import type { Area } from '../../area';
import { forgetCalls } from './records';
import { sosRoutes } from './routes';

export const sos = { routes: [sosRoutes], forget: forgetCalls } satisfies Area;
