import { usePathname } from 'expo-router';
import { useEffect } from 'react';
import { useSession } from '@/core/session/session';
import { openScreen } from '@/ui/navigation/open-screen';
import { lastCall } from './last-call';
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
      // What he is sure to expect is no news.
      const isNews = phase === 'failed' || (phase === 'sent' && previous.phase !== 'sending');
      if (phase === previous.phase || !isNews || lastCall.store.getState().call?.isRead) return;
      closeSosConfirm();
      openScreen('/sos');
    });
  }, [isOnSosScreen]);
  useEffect(() => {
    if (isRider) void sos.resume();
  }, [isRider]);
  return null;
}
