/*
 * Shows the orders desk: a switch between orders and the waitlist, a filter by status, and the
 * list of cards. The chosen filter is both the key of the load and the status it asks for. The
 * list's reload is handed to the card actions, so a step is followed by fresh data, and the sheets
 * stand beside the list and share those actions.
 */
import type { StaffOrder } from '@tavo/contract/schemas/orders';
import { useCallback, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLiveTick } from '@/core/live/ticks';
import { useLoadOf } from '@/core/use-load';
import { ru } from '@/i18n';
import { Segmented } from '@/ui/controls/segmented';
import type { ListRow } from '@/ui/screens/list';
import { ListStatus } from '@/ui/screens/list-status';
import { StaffListScreen } from '../frame/staff-frame';
import { useStaffBackExit } from '../frame/use-staff-back-exit';
import { OrderCard } from './components/order-card';
import { OrderSheets } from './components/order-sheets';
import { StaffWaitlist } from './components/staff-waitlist';
import { emptyText, ORDER_FILTERS } from './order-filters';
import { fetchOrders } from './orders-calls';
import { useDeskView } from './use-desk-view';
import { useOrderActions } from './use-order-actions';

interface OrderRow extends ListRow {
  order: StaffOrder;
}

/**
 * The keys are the values of `DeskView`, as the control passes them on to `chooseView`.
 */
const VIEWS = [
  { key: 'orders', label: ru.ordersPanel.title },
  { key: 'waiting', label: ru.staffWaitlist.segment },
] as const;

/**
 * Leaves out the entry with a null status. A choice travels through the route as its key, and the
 * key `all` equals no status, so it would open the new orders.
 */
const OFFERED_FILTERS = ORDER_FILTERS.filter(({ status }) => status !== null);

export function OrdersTab() {
  useStaffBackExit('orders');
  const { filter, view, chooseFilter, chooseView } = useDeskView();
  const tick = useLiveTick('order.created', 'order.updated');
  // The cursor is null, so the load asks for the start of the list.
  const list = useLoadOf(filter.key, () => fetchOrders(filter.status, null), tick);
  const { actions, sheet } = useOrderActions(list.reload);

  // With the waitlist in view the order rows are withheld and the list is empty, while the header
  // draws the waitlist. The load itself does not depend on the view.
  const orders = view === 'orders' ? list.data?.items : undefined;
  const rows = useMemo(() => orders?.map(rowOf) ?? [], [orders]);
  // Depends on `actions` alone, and opening a sheet does not change them, so the renderer stays
  // the same when a sheet opens or closes.
  const renderRow = useCallback(
    ({ order }: OrderRow) => <OrderCard order={order} actions={actions} />,
    [actions],
  );

  const header = (
    <View style={styles.header}>
      <Segmented options={VIEWS} value={view} onChange={chooseView} />
      {view === 'waiting' ? (
        <StaffWaitlist />
      ) : (
        <>
          <Segmented options={OFFERED_FILTERS} value={filter.key} onChange={chooseFilter} />
          <ListStatus
            load={list}
            rows={rows}
            emptyText={emptyText(filter.status)}
            failureText={ru.staffOrderCard.loadFailed}
          />
        </>
      )}
    </View>
  );

  return (
    <>
      <StaffListScreen
        title={ru.ordersPanel.title}
        header={header}
        filter={`${view} ${filter.key}`}
        rows={rows}
        renderRow={renderRow}
        gap={14}
      />
      <OrderSheets sheet={sheet} actions={actions} />
    </>
  );
}

const rowOf = (order: StaffOrder): OrderRow => ({ key: order.id, type: 'order', order });

const styles = StyleSheet.create({ header: { gap: 10, marginBottom: 14 } });
