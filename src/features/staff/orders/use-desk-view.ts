import { router, useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { type OrderFilter, orderFilterOf } from './order-filters';

export type DeskView = 'orders' | 'waiting';

/**
 * What the orders tab shows. The tab stays mounted and notices a link only by a change of the
 * route, so the route's `status` never names anything but the filter on screen.
 */
export function useDeskView() {
  const { status } = useLocalSearchParams<{ status?: string }>();
  const [followed, setFollowed] = useState(status);
  const [filter, setFilter] = useState(orderFilterOf(status));
  const [view, setView] = useState<DeskView>('orders');

  if (status !== followed) {
    setFollowed(status);
    if (status !== undefined) {
      setFilter(orderFilterOf(status));
      setView('orders');
    }
  }

  return {
    filter,
    view,
    chooseFilter: (key: OrderFilter['key']) => router.setParams({ status: key }),
    chooseView(next: DeskView) {
      setView(next);
      router.setParams({ status: next === 'orders' ? filter.key : undefined });
    },
  };
}
