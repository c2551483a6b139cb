/*
 * Puts the rent tab together from the profile, the orders, the prices and the current time.
 * `rentTab` boils these down to one of three kinds, and `kind` decides which card is shown and
 * whether another bike is offered. Orders and prices are loaded when the screen gets focus, and
 * the result reaches the view through their hooks. The `focusOrder` route parameter alone decides
 * whether the sheet of a related order is open.
 */
import { MINUTE_MS } from '@tavo/domain/park-time';
import { router, useLocalSearchParams } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useNow } from '@/core/use-now';
import { useProfile } from '@/features/account/profile/profile';
import { MoreBike } from '@/features/catalog/orders/more-bike';
import { pickBikeBlockedHint } from '@/features/catalog/orders/order-views';
import { orders, useAreOrdersKnown, useOrders } from '@/features/catalog/orders/orders';
import { relatedOrder } from '@/features/catalog/orders/related-order';
import { RelatedRecordSheet } from '@/features/catalog/orders/related-record-sheet';
import { RiderOrdersSection } from '@/features/catalog/orders/rider-orders-section';
import { prices, usePrices } from '@/features/catalog/prices/prices';
import { WorkshopSection } from '@/features/workshop/visits/visits-section';
import { ru } from '@/i18n';
import { AppText } from '@/ui/display/text';
import { openScreen } from '@/ui/navigation/open-screen';
import { useOnFocus } from '@/ui/navigation/use-on-focus';
import { BelowTheFold } from '@/ui/screens/below-the-fold';
import { AppScreen } from '@/ui/screens/screens';
import { ClientHeader } from '../header/client-header';
import { KnownRent } from './components/known-rent';
import { NoRentCard, UnknownRentCard } from './components/notice-cards';
import { rentTab } from './rent-tab-view';

const openCatalog = () => openScreen('/catalog');

export function RentTab() {
  const { focusOrder } = useLocalSearchParams<{ focusOrder?: string }>();
  const me = useProfile((state) => state.me);
  // The selector returns the hint and not the list of orders; null means that nothing keeps the
  // rider from picking a bike.
  const blockedHint = useOrders((state) => pickBikeBlockedHint(state.orders));
  const areOrdersKnown = useAreOrdersKnown();
  // Passed on to `rentTab`, so the extension can tell prices that haven't come yet from a bike
  // that has none.
  const arePricesKnown = usePrices() !== null;
  // Read once per render, so all texts of the view are counted from the same moment.
  const now = useNow(MINUTE_MS);
  useOnFocus(orders.load);
  useOnFocus(prices.load);
  // Has to stay below the hooks: React needs the same hooks in the same order on each render, also
  // while there is no profile.
  if (!me) return null;

  const tab = rentTab(me, now, arePricesKnown);
  // Closing the sheet clears the route parameter, which makes `id` null; an empty parameter counts
  // as null too. The invitation to pick a bike waits until the orders are known, so it doesn't
  // flash up before an order that blocks picking arrives. With a known rent, the same hint goes to
  // `MoreBike` instead.
  return (
    <AppScreen tabBar header={<ClientHeader />}>
      <RelatedRecordSheet
        kind={relatedOrder}
        id={focusOrder || null}
        onClose={() => router.setParams({ focusOrder: undefined })}
      />
      <View style={styles.content}>
        <AppText variant="title" style={styles.title}>
          {ru.rent.tabTitle}
        </AppText>
        {tab.kind === 'none' && areOrdersKnown && blockedHint === null && (
          <NoRentCard onPickBike={openCatalog} />
        )}
        <RiderOrdersSection showBlockedPick={tab.kind === 'none'} />
        {tab.kind === 'unknown' && <UnknownRentCard />}
        {tab.kind === 'known' && <KnownRent tab={tab} verified={me.verified} />}
        <BelowTheFold>
          {tab.kind === 'known' && <MoreBike onPick={openCatalog} blockedHint={blockedHint} />}
          <WorkshopSection />
        </BelowTheFold>
      </View>
    </AppScreen>
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: 16, gap: 12 },
  title: { marginBottom: 6 },
});
