/*
 * Decides what the wallet shows for a payment method: cash gets the park's address and a link for
 * each of two map services, while card gets none of them.
 */
import { PARK_ADDRESS } from '@tavo/domain/park-location';
import { twoGisPlaceUrl, yandexPlaceUrl } from '../pickup/map-links';

export type PayMethod = 'card' | 'cash';

export const DEFAULT_PAY_METHOD: PayMethod = 'card';

export function payMethodView(method: PayMethod) {
  const showCash = method === 'cash';
  return {
    showCard: !showCash,
    showCash,
    address: showCash ? PARK_ADDRESS : '',
    yandexUrl: showCash ? yandexPlaceUrl() : '',
    twoGisUrl: showCash ? twoGisPlaceUrl() : '',
  };
}
