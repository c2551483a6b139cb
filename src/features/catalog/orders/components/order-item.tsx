import type { RiderOrder } from '@tavo/contract/schemas/orders';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { Card } from '@/ui/display/cards';
import { InfoTable, StatusBadge } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { riderOrderView } from '../order-views';

/** The card of one open order. */
export function OrderItem({ order }: { order: RiderOrder }) {
  const { title, status, when, total } = riderOrderView(order);
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <AppText variant="cardTitle">{title}</AppText>
        <StatusBadge tone={order.status === 'new' ? 'gold' : 'accent'}>{status}</StatusBadge>
      </View>
      <InfoTable
        style={styles.table}
        rows={[
          { label: ru.orders226.rowWhen, value: when },
          { label: ru.orders226.rowTotal, value: total, strong: true },
        ]}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 16 },
  head: { gap: 10 },
  // Leaves a pickup time in one piece on a small phone.
  table: { paddingHorizontal: 12 },
});
