/*
 * Shows an open order with its time, total, timeline and the actions it allows. What may be done
 * is decided by riderOrderButtons from the order and the park's phone; this card draws the
 * matching buttons and passes presses to the caller, which does the work.
 */
import type { RiderOrder } from '@tavo/contract/schemas/orders';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { DangerButton, GhostButton } from '@/ui/controls/buttons';
import { Card } from '@/ui/display/cards';
import { InfoTable } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { riderOrderButtons, riderOrderView } from '../order-views';
import { OrderHead } from './order-head';
import { OrderTimeline } from './order-timeline';

/**
 * busy disables moving, changing and cancelling, which alter the order. Calling the park alters
 * nothing here and stays possible.
 */
interface OrderItemProps {
  order: RiderOrder;
  parkPhone: string | null;
  busy: boolean;
  onMove: () => void;
  onChange: () => void;
  onCancel: () => void;
  onCall: () => void;
}

/** The card of one open order. */
export function OrderItem({
  order,
  parkPhone,
  busy,
  onMove,
  onChange,
  onCancel,
  onCall,
}: OrderItemProps) {
  const { orders226: texts } = ru;
  const { when, total } = riderOrderView(order);
  // The phone is part of the decision, since the flags also cover the call button. A flag that is
  // not set leaves its button out altogether, whereas busy keeps it visible but disabled, so the
  // card does not jump during a request.
  const allowed = riderOrderButtons(order, parkPhone);
  return (
    <Card style={styles.card}>
      <OrderHead order={order} />
      <InfoTable
        style={styles.table}
        rows={[
          { label: texts.rowWhen, value: when },
          { label: texts.rowTotal, value: total, strong: true },
        ]}
      />
      {allowed.confirmedHint && <AppText variant="hint">{texts.confirmedHint}</AppText>}
      <OrderTimeline order={order} />
      <View style={styles.buttons}>
        {allowed.move && <GhostButton title={texts.move} disabled={busy} onPress={onMove} />}
        {allowed.change && <GhostButton title={texts.change} disabled={busy} onPress={onChange} />}
        {allowed.call && <GhostButton title={texts.callPark} onPress={onCall} />}
        {allowed.cancel && <DangerButton title={texts.cancel} disabled={busy} onPress={onCancel} />}
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 16 },
  // Leaves a pickup time in one piece on a small phone.
  table: { paddingHorizontal: 12 },
  buttons: { gap: 8 },
});
