/*
 * Shows the same floating tab bar with its `labels` option on and no icons.
 */
import { Tabs } from 'expo-router/js-tabs';

import { FloatingTabBar } from '@/ui/kit';

/**
 * A badge may be text as well as a number: '99+' is passed on as written, with no capping here.
 */
const tabs = [
  { name: 'index', title: 'Сводка' },
  { name: 'orders', title: 'Заявки', badge: '99+' },
  { name: 'clients', title: 'Клиенты' },
  { name: 'workshop', title: 'Мастерская', badge: 3 },
  { name: 'more', title: 'Ещё' },
];

export default function StaffTabs() {
  return (
    <Tabs
      screenOptions={{ headerShown: false }}
      tabBar={(props) => <FloatingTabBar {...props} labels />}
    >
      {tabs.map(({ name, title, badge }) => (
        <Tabs.Screen key={name} name={name} options={{ title, tabBarBadge: badge }} />
      ))}
    </Tabs>
  );
}
