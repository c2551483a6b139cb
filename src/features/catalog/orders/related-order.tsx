/*
 * Supplies what `RelatedRecordSheet` needs to find and show one rider order: a title, a way to
 * fetch pages and a component for the details. The sheet searches through `fetchPage` and hands
 * the order it finds to `OrderDetails`.
 */
import type { RiderOrder } from '@tavo/contract/schemas/orders';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { AppText } from '@/ui/display/text';
import { OrderHead } from './components/order-head';
import { OrderTimeline } from './components/order-timeline';
import { SEARCH_PAGE_SIZE } from './find-own-record';
import { riderOrderView } from './order-views';
import { fetchOwnOrders } from './orders';
import type { RelatedKind } from './related-record-sheet';

export const relatedOrder: RelatedKind<RiderOrder> = {
  title: ru.notifications.orderCard,
  // These pages come straight from the API and leave the orders listed in the store as they are.
  fetchPage: (cursor) => fetchOwnOrders(cursor, SEARCH_PAGE_SIZE),
  Details: OrderDetails,
};

function OrderDetails({ record: order }: { record: RiderOrder }) {
  const { when, total } = riderOrderView(order);
  return (
    <View style={styles.details}>
      <OrderHead order={order} />
      <View>
        <AppText>{`${ru.orders226.rowWhen}: ${when}`}</AppText>
        <AppText>{`${ru.orders226.rowTotal}: ${total}`}</AppText>
      </View>
      <OrderTimeline order={order} />
    </View>
  );
}

const styles = StyleSheet.create({ details: { gap: 14 } });
