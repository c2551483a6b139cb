import type { AvailabilityResponse } from '@tavo/contract/schemas/orders';
import type { BikeLine } from '@tavo/domain/bikes';
import type { Park } from '../../park';

interface ShowroomChange {
  stock?: AvailabilityResponse;
  /** In kopecks, by price key. */
  prices?: Record<string, number>;
  hidden?: BikeLine[];
  shown?: BikeLine[];
}

export const catalogControls = (park: Park) => ({
  /** What the park has to offer from now on; nobody is told. */
  showroom({ stock = {}, prices = {}, hidden = [], shown = [] }: ShowroomChange) {
    Object.assign(park.showroom.stockLaidOver, stock);
    Object.assign(park.showroom.prices, prices);
    hidden.forEach((line) => park.showroom.setLine(line, true));
    shown.forEach((line) => park.showroom.setLine(line, false));
  },
});
