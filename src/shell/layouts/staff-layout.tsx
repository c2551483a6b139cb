/*
 * Draws the tabs of the staff's part of the app. `StaffRouteAccess` holds them back until the
 * panel is ready; then the role decides which tabs show, and the counts from `useStaffNews` become
 * their badges.
 */
import type { Role } from '@tavo/contract/schemas/auth';
import { Tabs } from 'expo-router/js-tabs';
import { staffTabsFor } from '@/core/staff-tabs';
import { badgeOf } from '@/features/staff/panel/badge-text';
import { usePanel } from '@/features/staff/panel/panel';
import { ru } from '@/i18n';
import { FloatingTabBar } from '@/ui/navigation/tab-bar';
import { withCrashBoundary } from '@/ui/screens/crash-boundary';
import { LoadingScreen } from '@/ui/screens/screens';
import { useTheme } from '@/ui/theme/theme';
import { type StaffNews, useStaffNews } from './staff-news';
import { StaffRouteAccess } from './staff-route-access';

interface StaffTabOptions {
  name: string;
  title?: string;
  /**
   * Which count the badge shows; a tab without it has no badge.
   */
  news?: keyof StaffNews;
}

/**
 * Names all the tabs for each role, and the hidden ones are dealt with below. The badge of
 * `workshop` counts tickets. Only the title of `more` depends on the role: a technician finds
 * statistics there.
 */
const tabsOf = (role: Role): readonly StaffTabOptions[] => [
  { name: 'orders', title: ru.staffShell.tabOrders, news: 'orders' },
  { name: 'sos-calls', title: ru.staffShell.tabSos, news: 'sos' },
  { name: 'tickets' },
  { name: 'workshop', title: ru.staff.tabWorkshop, news: 'tickets' },
  { name: 'parts', title: ru.parts224.tab },
  { name: 'clients', title: ru.staff.tabClients },
  { name: 'more', title: role === 'technician' ? ru.workshop220.tabStats : ru.staff.tabMore },
];

/**
 * Guards its tabs itself. Wrapped from outside, they would mount together with their screen, and
 * the router tells the browser's address only of navigators that mount later.
 */
export function StaffLayout() {
  return (
    <StaffRouteAccess>
      <StaffTabs />
    </StaffRouteAccess>
  );
}

function StaffTabs() {
  const { bg } = useTheme();
  // The role comes from the panel's answer, not from the session, and is undefined while `me` is
  // null.
  const role = usePanel((state) => state.me?.role);
  const news = useStaffNews();

  if (role === undefined) return <LoadingScreen />;

  // The order matters: the first name is the tab that opens. A tab not in this list still gets its
  // `Tabs.Screen`, with a null `href`, because the router would otherwise add a button for its
  // route by itself.
  const shown: readonly string[] = staffTabsFor(role);
  return (
    <Tabs
      initialRouteName={shown[0]}
      backBehavior="history"
      screenOptions={{ headerShown: false, sceneStyle: { backgroundColor: bg } }}
      screenLayout={withCrashBoundary}
      tabBar={(props) => <FloatingTabBar {...props} labels />}
    >
      {tabsOf(role).map(({ name, title, news: kind }) => (
        <Tabs.Screen
          key={name}
          name={name}
          options={{
            title,
            tabBarBadge: kind && badgeOf(news[kind]),
            ...(!shown.includes(name) && { href: null }),
          }}
        />
      ))}
    </Tabs>
  );
}
