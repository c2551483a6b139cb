/*
 * Gives the screens of the signed-in stack their common wrappers, then chooses a gate by the
 * route's name. The gate goes outermost, so a screen that it turns away is never mounted.
 */
import type { ReactElement } from 'react';
import { recordIdOf, type ScreenRoute } from '@/ui/navigation/screen-address';
import { StackScreen } from '@/ui/navigation/stack-screen';
import { ScreenKey } from '@/ui/navigation/unfinished';
import { CrashBoundary } from '@/ui/screens/crash-boundary';
import { RegistrationGate } from './profile-gate';
import { StaffRouteAccess } from './staff-route-access';

const FOR_REGISTERED = ['catalog', 'chat'];
/**
 * The FAQ editor lacks the `staff-` prefix, so it has to be named here.
 */
const isStaffScreen = (name: string) => name.startsWith('staff-') || name === 'support-faq-edit';

/** Wraps each screen of the signed-in stack. The staff tabs guard themselves. */
export function renderAppScreen({
  route,
  children,
}: {
  route: ScreenRoute;
  children: ReactElement;
}) {
  // The boundary's key is the record's id: another record on the same route mounts the content
  // afresh, without the old one's state or crash.
  const screen = (
    <ScreenKey value={route.key}>
      <StackScreen>
        <CrashBoundary key={recordIdOf(route)}>{children}</CrashBoundary>
      </StackScreen>
    </ScreenKey>
  );
  if (FOR_REGISTERED.includes(route.name)) return <RegistrationGate>{screen}</RegistrationGate>;
  return isStaffScreen(route.name) ? <StaffRouteAccess>{screen}</StaffRouteAccess> : screen;
}
