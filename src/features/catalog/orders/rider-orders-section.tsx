/*
 * Splits the listed orders into open ones, each a row with its actions, and closed ones, which go
 * to the history. Until the store is `ready`, a card with the load status and a retry stands in
 * for the section. The rows don't change orders themselves: each action opens `editing` with a
 * kind and the order, and the single `OrderEditSheet` at the end works from that same object. Its
 * `busy` flag is shared, so it reaches all open rows at once.
 */
import { telLink } from '@tavo/domain/phones';
import { StyleSheet, View } from 'react-native';
import { quietly } from '@/core/quietly';
import { useParkPhone } from '@/features/content/publications/content';
import { ru } from '@/i18n';
import { openLink } from '@/platform/links/links';
import { PrimaryButton } from '@/ui/controls/buttons';
import { Card } from '@/ui/display/cards';
import { SectionLabel } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { ListStatus } from '@/ui/screens/list-status';
import { OrderEditSheet } from './components/order-edit-sheet';
import { OrderHistory } from './components/order-history';
import { OrderItem } from './components/order-item';
import { closedRiderOrders, openOrders, pickBikeBlockedHint } from './order-views';
import { orders, useAreOrdersKnown, useOrders } from './orders';
import { useOrderEditing } from './use-order-editing';

interface RiderOrdersSectionProps {
  /** Says why no bike can be booked, where the screen would offer one. */
  showBlockedPick?: boolean;
}

/** The rider's bookings: the open ones with what can be done to them, and the earlier ones. */
export function RiderOrdersSection({ showBlockedPick = false }: RiderOrdersSectionProps) {
  const areKnown = useAreOrdersKnown();
  // Takes the stored array as it is and splits it during render. A selector that built a new array
  // on each call would look like a change to the store hook every time.
  const all = useOrders((state) => state.orders);
  // Reduced to a boolean, so that moving from one cursor to the next is no change here.
  const hasMore = useOrders((state) => state.nextCursor !== null);
  const parkPhone = useParkPhone();
  const editing = useOrderEditing();

  const open = openOrders(all);
  const closed = closedRiderOrders(all);
  // Null both when the screen didn't ask for the hint and when nothing blocks a booking.
  const blockedHint = showBlockedPick ? pickBikeBlockedHint(all) : null;
  // The early returns stay below the hooks, since React needs the same hooks in the same order on
  // every render. This one comes first because an empty list means nothing before a load has
  // succeeded.
  if (!areKnown) return <FirstLoad />;
  // With a cursor left there may be older orders even if none are listed, so the section stays and
  // shows the history.
  if (all.length === 0 && !hasMore) return null;

  function callPark() {
    // Without a known park number the tap does nothing.
    if (parkPhone !== null) void quietly(() => openLink(telLink(parkPhone)));
  }

  return (
    <View style={styles.section}>
      {open.length > 0 && (
        <SectionLabel style={styles.label}>{ru.orders226.sectionTitle}</SectionLabel>
      )}
      {open.map((order) => (
        <OrderItem
          key={order.id}
          order={order}
          parkPhone={parkPhone}
          busy={editing.busy}
          onMove={() => editing.open({ kind: 'move', order, draft: null })}
          onChange={() => editing.open({ kind: 'change', order, changes: {} })}
          onCancel={() => editing.open({ kind: 'cancel', order })}
          onCall={callPark}
        />
      ))}
      {(closed.length > 0 || hasMore) && <OrderHistory closed={closed} hasMore={hasMore} />}
      {blockedHint !== null && (
        <>
          <PrimaryButton title={ru.rent.pickBike} disabled />
          <AppText variant="hint" style={styles.hint}>
            {blockedHint}
          </AppText>
        </>
      )}
      <OrderEditSheet editing={editing} />
    </View>
  );
}

/**
 * Status and error are selected one by one: a selector returning both in a fresh object would give
 * a different value on each call.
 */
function FirstLoad() {
  const status = useOrders((state) => state.status);
  const error = useOrders((state) => state.error);
  return (
    <Card>
      <AppText variant="eyebrow">{ru.orders226.sectionTitle}</AppText>
      <ListStatus load={{ status, error }} rows={null} emptyText="" onRetry={orders.load} />
    </Card>
  );
}

const styles = StyleSheet.create({
  section: { gap: 12 },
  label: { marginTop: 6, marginBottom: 0 },
  hint: { textAlign: 'center' },
});
