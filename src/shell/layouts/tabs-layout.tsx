/*
 * Draws the rider's tabs behind `ProfileGate`, with the overlays on top. `RiderTabs` is a
 * component of its own so that its hooks run only once the gate lets it in. The tabs fill a blur
 * target, and its ref goes to each overlay, which can then blur what lies beneath it.
 */
import { BlurTargetView } from 'expo-blur';
import { Tabs } from 'expo-router/js-tabs';
import { useRef } from 'react';
import { StyleSheet, type View } from 'react-native';
import { useRetry } from '@/core/use-retry';
import { orders, useOrders } from '@/features/catalog/orders/orders';
import { useSosConfirm } from '@/features/workshop/sos/sos-confirm-store';
import { ru } from '@/i18n';
import { FloatingTabBar } from '@/ui/navigation/tab-bar';
import {
  BonusIcon,
  BookingIcon,
  HomeIcon,
  ProfileIcon,
  WalletIcon,
} from '@/ui/navigation/tab-icons';
import { withCrashBoundary } from '@/ui/screens/crash-boundary';
import { Coverable } from '@/ui/sheets/coverable';
import { useTheme } from '@/ui/theme/theme';
import { riderOverlays } from '../overlays';
import { ProfileGate } from './profile-gate';

/**
 * Each `name` must match a route beside this layout; the other fields go to the tab as its
 * options.
 */
const TABS = [
  { name: 'home', title: ru.tabs.home, tabBarIcon: HomeIcon },
  { name: 'rent', title: ru.tabs.booking, tabBarIcon: BookingIcon },
  { name: 'bonuses', title: ru.tabs.bonuses, tabBarIcon: BonusIcon },
  { name: 'wallet', title: ru.tabs.wallet, tabBarIcon: WalletIcon },
  { name: 'profile', title: ru.tabs.profile, tabBarIcon: ProfileIcon },
];

export function TabsLayout() {
  return (
    <ProfileGate>
      <RiderTabs />
    </ProfileGate>
  );
}

function RiderTabs() {
  const { bg } = useTheme();
  const tabs = useRef<View>(null);
  const ordersError = useOrders((state) => state.error);
  // Stands here and not in one tab, so a failed load of the orders is retried whichever tab is
  // open.
  useRetry(ordersError, orders.retry);
  // While the SOS confirmation is up, the tabs count as covered; the overlays lie outside
  // `Coverable` and do not.
  const isCovered = useSosConfirm((state) => state.visible);
  // `service` is a tab without a button: the null `href` keeps it off the bar, yet its route still
  // opens within the tabs.
  return (
    <>
      <Coverable isCovered={isCovered}>
        <BlurTargetView ref={tabs} style={styles.fill}>
          <Tabs
            backBehavior="history"
            screenOptions={{ headerShown: false, sceneStyle: { backgroundColor: bg } }}
            screenLayout={withCrashBoundary}
            tabBar={(props) => <FloatingTabBar {...props} />}
          >
            {TABS.map(({ name, ...options }) => (
              <Tabs.Screen key={name} name={name} options={options} />
            ))}
            <Tabs.Screen name="service" options={{ title: ru.tabs.workshop, href: null }} />
          </Tabs>
        </BlurTargetView>
      </Coverable>
      {riderOverlays.map((Overlay, index) => (
        <Overlay key={index} blurTarget={tabs} />
      ))}
    </>
  );
}

/**
 * Without `flex: 1` the blur target would not stretch to the screen, and the tabs inside it would
 * have no height to fill.
 */
const styles = StyleSheet.create({ fill: { flex: 1 } });
