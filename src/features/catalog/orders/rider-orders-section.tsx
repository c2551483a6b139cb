import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { SectionLabel } from '@/ui/display/labels';
import { OrderItem } from './components/order-item';
import { openOrders } from './order-views';
import { useOrders } from './orders';

/** The rider's bookings that wait for their bike. */
export function RiderOrdersSection() {
  const open = openOrders(useOrders((state) => state.orders));
  if (open.length === 0) return null;
  return (
    <View>
      <SectionLabel style={styles.label}>{ru.orders226.sectionTitle}</SectionLabel>
      <View style={styles.cards}>
        {open.map((order) => (
          <OrderItem key={order.id} order={order} />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ label: { marginTop: 0 }, cards: { gap: 12 } });
