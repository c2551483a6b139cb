import { useEffect } from 'react';
import { useStore } from 'zustand';
import { request } from '@/core/http/request';
import { useLiveTick } from '@/core/live/ticks';
import { useRetry } from '@/core/use-retry';
import { createOrdersApi } from '../orders/orders-api';
import { createPrices } from './prices-store';

export const prices = createPrices({ fetch: createOrdersApi(request).prices });

/**
 * For whoever shows a sum from the domain's price table: loads the park's prices, and draws the
 * caller anew when they have changed. Null: there is no sum to show yet.
 */
export function usePrices() {
  const list = useStore(prices.store, (state) => state.list);
  const error = useStore(prices.store, (state) => state.error);
  // Nothing tells staff of new prices, but an order that comes in may have been booked at them.
  const tick = useLiveTick('order.created', 'order.updated');
  useEffect(() => void prices.load(), [tick]);
  useRetry(error, prices.retry);
  return list;
}

export const useArePricesKnown = () => useStore(prices.store, ({ list }) => list !== null);
