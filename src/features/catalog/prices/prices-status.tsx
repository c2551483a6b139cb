import { useStore } from 'zustand';
import { ru } from '@/i18n';
import { ListStatus } from '@/ui/screens/list-status';
import { prices } from './prices';

/** Stands where a sum would, until the park has told its prices. */
export function PricesStatus() {
  const load = useStore(prices.store);
  return (
    <ListStatus
      load={load}
      rows={null}
      emptyText=""
      failureText={ru.orders.pricesFailed}
      onRetry={prices.load}
    />
  );
}
