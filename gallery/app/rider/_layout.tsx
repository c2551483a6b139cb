/*
 * Shows the floating tab bar with icons and a numeric badge. One table drives the screens, and the
 * bar receives the navigator's props unchanged.
 */
import { Tabs } from 'expo-router/js-tabs';

import {
  BonusIcon,
  BookingIcon,
  FloatingTabBar,
  HomeIcon,
  ProfileIcon,
  WalletIcon,
} from '@/ui/kit';

/**
 * Each `name` must match a route in this folder. Only `rent` has a badge; the other tabs pass
 * undefined.
 */
const tabs = [
  { name: 'index', title: 'Главная', Icon: HomeIcon },
  { name: 'rent', title: 'Аренда', Icon: BookingIcon, badge: 2 },
  { name: 'bonuses', title: 'Бонусы', Icon: BonusIcon },
  { name: 'wallet', title: 'Кошелёк', Icon: WalletIcon },
  { name: 'profile', title: 'Профиль', Icon: ProfileIcon },
];

export default function RiderTabs() {
  return (
    <Tabs screenOptions={{ headerShown: false }} tabBar={(props) => <FloatingTabBar {...props} />}>
      {tabs.map(({ name, title, Icon, badge }) => (
        <Tabs.Screen
          key={name}
          name={name}
          options={{
            title,
            tabBarBadge: badge,
            // Colour and size come from whoever draws the bar, so the table holds bare icon
            // components.
            tabBarIcon: ({ color, size }) => <Icon color={color} size={size} />,
          }}
        />
      ))}
    </Tabs>
  );
}
