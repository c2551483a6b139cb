import { batteryStockKey } from '@tavo/domain/bike-stock';
import type { Park } from '../park';

/** Some of everything, except for the U2, which riders can wait for. */
export function seedShowroom({ showroom }: Park) {
  const free: Record<string, number> = {
    'w33-max-30': 4,
    'u3-pro-30': 3,
    'u3-pro-45': 2,
    'u5-45': 5,
    'u2-45': 0,
    'u2-pro-45': 2,
    'u9-52': 1,
    [batteryStockKey('30')]: 12,
    [batteryStockKey('45')]: 6,
    [batteryStockKey('45-u3pro')]: 2,
  };
  for (const [key, count] of Object.entries(free)) {
    showroom.stock[key] = { kind: 'count', free: count };
  }
}
