import type { Href } from 'expo-router';

import { recordOf } from '@/core/records';
import { RIDER_TABS } from '@/core/rider-tabs';
import { staffTabsFor } from '@/core/staff-tabs';

/** A screen of the signed-in stack, or the tabs as a whole. */
export interface ScreenRoute {
  key: string;
  name: string;
  params?: object;
}

const RIDER: readonly string[] = RIDER_TABS;
const STAFF: readonly string[] = [...staffTabsFor('technician'), ...staffTabsFor('owner')];

export const isTab = (href: Href) => tabsOf(nameOf(href)) !== null;

/**
 * Which record the path names. A screen starts anew for each: what it still shows or has typed in
 * belongs to the one before.
 */
export function recordIdOf({ name, params }: Omit<ScreenRoute, 'key'>): string | undefined {
  const parameter = /\[(\w+)\]/.exec(name)?.[1];
  return parameter === undefined ? undefined : String(recordOf(params)[parameter]);
}

/** Whether the route shows what the address leads to; for a tab, whether it has that tab. */
export function isShownBy(route: ScreenRoute, href: Href): boolean {
  const name = nameOf(href);
  const tabs = tabsOf(name);
  if (tabs !== null) return route.name === tabs;
  if (route.name !== name) return false;
  const wanted = { name, params: typeof href === 'string' ? {} : href.params };
  // What else goes with a record, such as its title, only saves the screen a wait.
  return recordIdOf(wanted) === undefined
    ? paramsText(wanted) === paramsText(route)
    : recordIdOf(wanted) === recordIdOf(route);
}

const nameOf = (href: Href) => (typeof href === 'string' ? href : href.pathname).slice(1);

function tabsOf(name: string) {
  if (RIDER.includes(name)) return '(tabs)';
  return STAFF.includes(name) ? '(staff)' : null;
}

const paramsText = ({ params = {} }: Omit<ScreenRoute, 'key'>) =>
  Object.entries(params)
    .flatMap(([key, value]) => (value === undefined ? [] : [`${key}=${String(value)}`]))
    .sort()
    .join('&');
