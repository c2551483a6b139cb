import { BlurTargetView } from 'expo-blur';
import { Redirect } from 'expo-router';
import { Tabs } from 'expo-router/js-tabs';
import { useRef } from 'react';
import { StyleSheet, type View } from 'react-native';
import { messageFor } from '@/core/messages';
import { useSession } from '@/core/session/session';
import { staffHome } from '@/core/staff-tabs';
import { profile, useProfile } from '@/features/account/profile/profile';
import { BackToPanel } from '@/features/staff/panel/back-to-panel';
import { noCardTarget } from '@/features/staff/panel/staff-viewer';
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
import { RetryScreen } from '@/ui/screens/retry-screen';
import { LoadingScreen } from '@/ui/screens/screens';
import { Coverable } from '@/ui/sheets/coverable';
import { useTheme } from '@/ui/theme/theme';
import { riderOverlays } from '../overlays';

const TABS = [
  { name: 'home', title: ru.tabs.home, tabBarIcon: HomeIcon },
  { name: 'rent', title: ru.tabs.booking, tabBarIcon: BookingIcon },
  { name: 'bonuses', title: ru.tabs.bonuses, tabBarIcon: BonusIcon },
  { name: 'wallet', title: ru.tabs.wallet, tabBarIcon: WalletIcon },
  { name: 'profile', title: ru.tabs.profile, tabBarIcon: ProfileIcon },
];

export function TabsLayout() {
  const role = useSession((state) => state.role);
  const staffRole = useSession((state) => state.staffRole);
  const status = useProfile((state) => state.status);
  const error = useProfile((state) => state.error);

  if (role !== 'rider') return <Redirect href={role === null ? '/' : staffHome(role)} />;
  switch (status) {
    case 'idle':
    case 'loading':
      return <LoadingScreen />;
    case 'notRegistered':
      if (noCardTarget(staffRole) === 'register') return <Redirect href="/register" />;
      return <ProfileRetry hint={ru.staff7.noCard} />;
    case 'error':
      return <ProfileRetry hint={messageFor(error)} />;
    case 'ready':
      return <RiderTabs />;
  }
}

function ProfileRetry({ hint }: { hint: string }) {
  return (
    <>
      <RetryScreen title={ru.profile.loadFailed} hint={hint} onRetry={() => void profile.load()} />
      <BackToPanel />
    </>
  );
}

function RiderTabs() {
  const { bg } = useTheme();
  const tabs = useRef<View>(null);
  const isCovered = useSosConfirm((state) => state.visible);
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

const styles = StyleSheet.create({ fill: { flex: 1 } });
