/*
 * Starts the panel's load for staff and shows their screens only when its status is 'ready'. Until
 * then they see a loading screen, or a retry after an error.
 */
import { Redirect } from 'expo-router';
import { type ReactNode, useEffect } from 'react';
import { messageFor } from '@/core/messages';
import { useSession } from '@/core/session/session';
import { useRetry } from '@/core/use-retry';
import { panel, usePanel } from '@/features/staff/panel/panel';
import { ru } from '@/i18n';
import { RetryScreen } from '@/ui/screens/retry-screen';
import { LoadingScreen } from '@/ui/screens/screens';

/** Lets staff in once the server has said what they may do. */
export function StaffRouteAccess({ children }: { children: ReactNode }) {
  const role = useSession((state) => state.role);
  const status = usePanel((state) => state.status);
  const error = usePanel((state) => state.error);

  useEffect(() => {
    const isStaff = role !== null && role !== 'rider';
    // Several of these gates can be mounted at once, so the store is asked afresh: another's load
    // may have moved it on from 'idle' since this render.
    if (isStaff && panel.store.getState().status === 'idle') void panel.load();
  }, [role, status]);

  useRetry(error, panel.retry);

  // Comes before the checks of the status, because nothing here loads the panel for a rider, who
  // could wait forever.
  if (role === 'rider') return <Redirect href="/home" />;
  if (status === 'error') {
    return (
      <RetryScreen
        title={ru.common.appName}
        hint={messageFor(error)}
        onRetry={() => void panel.load()}
      />
    );
  }
  if (status !== 'ready') return <LoadingScreen />;
  return children;
}
