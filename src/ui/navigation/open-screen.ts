import { type Href, router } from 'expo-router';

import { RIDER_TABS } from '@/core/rider-tabs';
import { staffTabsFor } from '@/core/staff-tabs';

import { hasUnfinishedWork } from './unfinished';

const TABS: readonly string[] = [
  ...RIDER_TABS,
  ...staffTabsFor('technician'),
  ...staffTabsFor('owner'),
].map((name) => `/${name}`);

const isTab = (href: Href) => TABS.includes(typeof href === 'string' ? href : href.pathname);

/**
 * Opens a screen from wherever the user is. A tab is shown among the tabs that lie beneath, and
 * the screens above them close; only over unfinished work does it come anew.
 */
export function openScreen(href: Href): void {
  if (isTab(href) && router.canDismiss() && !hasUnfinishedWork()) showTab(href);
  else router.push(href);
}

/** The same from a screen that only leads on: it closes in any case. */
export function openInstead(href: Href): void {
  if (isTab(href) && !hasUnfinishedWork()) showTab(href);
  else router.replace(href);
}

function showTab(href: Href) {
  // At a start the tabs aren't drawn yet: the anchor keeps home as the way back.
  router.dismissTo(href, { withAnchor: true });
}
