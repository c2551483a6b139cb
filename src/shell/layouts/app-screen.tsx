import type { ReactElement } from 'react';
import { OnTabs } from '@/ui/navigation/unfinished';
import { CrashBoundary } from '@/ui/screens/crash-boundary';
import { StaffRouteAccess } from './staff-route-access';

interface AppScreenProps {
  route: { name: string; params?: object };
  children: ReactElement;
}

const isTabs = (name: string) => name === '(tabs)' || name === '(staff)';

const isStaffScreen = (name: string) => name.startsWith('staff-') || name === 'support-faq-edit';

/** Wraps each screen of the signed-in stack. The staff tabs guard themselves. */
export function renderAppScreen({ route, children }: AppScreenProps) {
  const screen = <CrashBoundary key={recordOf(route)}>{children}</CrashBoundary>;
  if (isTabs(route.name)) return <OnTabs value>{screen}</OnTabs>;
  return isStaffScreen(route.name) ? <StaffRouteAccess>{screen}</StaffRouteAccess> : screen;
}

/**
 * Which record the path names. A screen starts anew for each: what it still shows or has typed in
 * belongs to the one before.
 */
function recordOf({ name, params = {} }: AppScreenProps['route']): string | undefined {
  const parameter = /\[(\w+)\]/.exec(name)?.[1];
  if (parameter === undefined) return undefined;
  return String((params as Record<string, unknown>)[parameter]);
}
