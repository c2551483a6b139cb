import type { Area } from '../../area';
import { catalogControls } from './controls';
import { catalogRoutes } from './routes';

export const catalog = { routes: [catalogRoutes], controls: catalogControls } satisfies Area;
