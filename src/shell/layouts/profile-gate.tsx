import { Redirect } from 'expo-router';
import type { ReactNode } from 'react';
import { messageFor } from '@/core/messages';
import { useSession } from '@/core/session/session';
import { useSignOut } from '@/core/session/use-sign-out';
import { staffHome } from '@/core/staff-tabs';
import { profile, useProfile } from '@/features/account/profile/profile';
import { BackToPanel } from '@/features/staff/frame/back-to-panel';
import { noCardTarget } from '@/features/staff/panel/staff-viewer';
import { ru } from '@/i18n';
import { GhostButton } from '@/ui/controls/buttons';
import { RetryScreen } from '@/ui/screens/retry-screen';
import { LoadingScreen } from '@/ui/screens/screens';

/** Staff who look at the app as a rider need no profile, so they never register. */
function useMustRegister(): boolean {
  const staffRole = useSession((state) => state.staffRole);
  const isNew = useProfile(({ status }) => status === 'notRegistered');
  return isNew && noCardTarget(staffRole) === 'register';
}

/** For a screen that stands by itself, and is of no use to a newcomer. */
export function RegistrationGate({ children }: { children: ReactNode }) {
  return useMustRegister() ? <Redirect href="/register" /> : children;
}

export interface ProfileGateProps {
  children: ReactNode;
  /** Stands above the failure of the profile's load. */
  header?: ReactNode;
}

/** Lets in only a rider whose profile is there; sends everybody else where they belong. */
export function ProfileGate({ children, header }: ProfileGateProps) {
  const role = useSession((state) => state.role);
  const status = useProfile((state) => state.status);
  const error = useProfile((state) => state.error);
  const mustRegister = useMustRegister();
  const { isLeaving, signOut } = useSignOut();

  if (role !== 'rider') return <Redirect href={role === null ? '/' : staffHome(role)} />;
  if (status === 'ready') return children;
  if (status === 'idle' || status === 'loading') return <LoadingScreen />;
  if (mustRegister) return <Redirect href="/register" />;
  return (
    <>
      <RetryScreen
        header={header}
        title={ru.profile.loadFailed}
        hint={status === 'error' ? messageFor(error) : ru.staff7.noCard}
        onRetry={() => void profile.load()}
      >
        <GhostButton title={ru.home.signOut} onPress={signOut} busy={isLeaving} />
      </RetryScreen>
      <BackToPanel />
    </>
  );
}
