import { usePathname } from 'expo-router';
import { useEffect } from 'react';
import { session, useSession } from '@/core/session/session';
import { openScreen } from '@/ui/navigation/open-screen';
import { sos } from './sos';
import { closeSosConfirm } from './sos-confirm-store';

/**
 * A rider who has left the SOS screen must not wait for help that nobody was asked for; nor one
 * whose app has ended meanwhile.
 */
export function SosFailureWatch() {
  const isRider = useSession(({ role }) => role === 'rider');
  const isOnSosScreen = usePathname() === '/sos';
  useEffect(() => {
    if (isOnSosScreen) return undefined;
    return sos.store.subscribe(({ phase }, previous) => {
      // Else the page stands over the welcome screen.
      if (session.store.getState().status !== 'signedIn') return;
      const isResumed = phase === 'sent' && previous.phase !== 'sending';
      if (phase === previous.phase || (phase !== 'failed' && !isResumed)) return;
      closeSosConfirm();
      openScreen('/sos');
    });
  }, [isOnSosScreen]);
  useEffect(() => {
    if (isRider) void sos.resume();
  }, [isRider]);
  return null;
}
