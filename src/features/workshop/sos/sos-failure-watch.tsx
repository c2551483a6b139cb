import { usePathname } from 'expo-router';
import { useEffect } from 'react';
import { useSession } from '@/core/session/session';
import { openScreen } from '@/ui/navigation/open-screen';
import { lastCall } from './last-call';
import { sos } from './sos';
import { closeSosConfirm } from './sos-confirm-store';
import type { SosState } from './sos-store';

/**
 * A rider who has left the SOS screen must not wait for help that nobody was asked for; nor one
 * whose app has ended meanwhile.
 */
export function SosFailureWatch() {
  const isRider = useSession(({ role }) => role === 'rider');
  const isOnSosScreen = usePathname() === '/sos';
  // Android may have had no window to tell it in.
  useEffect(() => tellOutcome(sos.store.getState()), []);
  useEffect(() => {
    if (isOnSosScreen) return undefined;
    return sos.store.subscribe((state, previous) => {
      // What he is sure to expect is no news.
      const isExpected = state.phase === 'sent' && previous.phase === 'sending';
      if (state.phase !== previous.phase && !isExpected) tellOutcome(state);
    });
  }, [isOnSosScreen]);
  useEffect(() => {
    if (isRider) void sos.resume();
  }, [isRider]);
  return null;
}

/** Comes over whatever is open, unless he has closed the page that said so. */
function tellOutcome({ phase }: SosState) {
  const isOver = phase === 'failed' || phase === 'sent';
  if (!isOver || lastCall.store.getState().call?.isRead) return;
  closeSosConfirm();
  openScreen('/sos');
}
