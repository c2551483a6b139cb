/*
 * Keeps closed orders behind a button and lists them in a sheet, page by page. The orders and
 * hasMore come from the caller, while the loading state is read from the orders store. Pressing
 * for more asks the store, and the longer list then arrives through the props.
 */
import type { RiderOrder } from '@tavo/contract/schemas/orders';
import { memo, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { GhostButton, PanelButton } from '@/ui/controls/buttons';
import { AppSheet } from '@/ui/sheets/sheet';
import { showToast } from '@/ui/sheets/toast-store';
import { inkAlpha, themedStyles } from '@/ui/theme/theme';
import { radii } from '@/ui/theme/tokens';
import { riderOrderFailure } from '../order-failure';
import { orders, useOrders } from '../orders';
import { OrderHead } from './order-head';
import { OrderTimeline } from './order-timeline';

const { orderTimeline: texts } = ru;

/**
 * Needs nothing from the component, so it stays one function across renderings. The catch turns a
 * failed page into a toast; without it the rejection would go unhandled.
 */
const loadMore = () =>
  void orders.loadMore().catch((error: unknown) => showToast(riderOrderFailure(error), 'error'));

/** The button that opens the finished and cancelled orders, and their sheet. */
export function OrderHistory({ closed, hasMore }: { closed: RiderOrder[]; hasMore: boolean }) {
  const styles = useStyles();
  const [isOpen, setIsOpen] = useState(false);
  const loadingMore = useOrders((state) => state.loadingMore);
  // What keepPages returns becomes the cleanup of the effect, so it runs when the sheet closes or
  // the component goes away. While closed there is nothing to clean up.
  useEffect(() => (isOpen ? orders.keepPages() : undefined), [isOpen]);
  const close = () => setIsOpen(false);
  return (
    <>
      <GhostButton title={texts.history} onPress={() => setIsOpen(true)} />
      <AppSheet
        visible={isOpen}
        onClose={close}
        scroll
        title={texts.history}
        footer={<GhostButton title={texts.close} onPress={close} />}
      >
        <View style={styles.list}>
          {closed.map((order) => (
            <ClosedOrder key={order.id} order={order} />
          ))}
          {hasMore && <PanelButton title={texts.more} busy={loadingMore} onPress={loadMore} />}
        </View>
      </AppSheet>
    </>
  );
}

/**
 * Memoised because the list is rendered again whenever loadingMore flips; a card whose order is
 * still the same object is skipped.
 */
const ClosedOrder = memo(function ClosedOrder({ order }: { order: RiderOrder }) {
  return (
    <View style={useStyles().card}>
      <OrderHead order={order} />
      <OrderTimeline order={order} />
    </View>
  );
});

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    list: { gap: 12 },
    card: { gap: 14, padding: 16, borderRadius: radii.l, backgroundColor: inkAlpha(palette, 0.05) },
  }),
);
