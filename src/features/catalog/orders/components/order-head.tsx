/*
 * Heads an order with its title and a badge for its status. Both texts come from riderOrderView;
 * only the colour of the badge is decided here, from the raw status.
 */
import type { RiderOrder } from '@tavo/contract/schemas/orders';
import { StyleSheet, View } from 'react-native';
import { type BadgeTone, StatusBadge } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { riderOrderView } from '../order-views';

/**
 * The Record type demands a tone for each known status. The accent fallback at the badge is for a
 * value outside the type at run time.
 */
const TONES: Record<RiderOrder['status'], BadgeTone> = {
  new: 'gold',
  in_progress: 'accent',
  done: 'accent',
  cancelled: 'muted',
};

export function OrderHead({ order }: { order: RiderOrder }) {
  const { title, status } = riderOrderView(order);
  return (
    <View style={styles.head}>
      <AppText variant="cardTitle" style={styles.title}>
        {title}
      </AppText>
      <StatusBadge tone={TONES[order.status] ?? 'accent'}>{status}</StatusBadge>
    </View>
  );
}

const styles = StyleSheet.create({ head: { gap: 8 }, title: { fontSize: 17 } });
