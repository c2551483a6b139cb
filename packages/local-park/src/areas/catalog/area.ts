/*
 * Wires up the catalog's routes and controls and seeds one price.
 */
import { rentPriceKey } from '@tavo/domain/tariffs';
import type { Area } from '../../area';
import { catalogControls } from './controls';
import { priceRoutes } from './price-routes';
import { catalogRoutes } from './routes';

export const catalog = {
  routes: [catalogRoutes, priceRoutes],
  seed({ showroom }) {
    // In kopecks, so 16 900 ₽ a month, laid over the base price.
    showroom.prices[rentPriceKey('u2-45', 'month')] = 1_690_000;
  },
  controls: catalogControls,
} satisfies Area;
