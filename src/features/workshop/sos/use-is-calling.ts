import { usePathname } from 'expo-router';
import { useSos } from './sos';
import { useSosConfirm } from './sos-confirm-store';
import { isCallOpen } from './sos-store';

/**
 * From the rider's press on SOS until he has closed the call's page; also in the chat while the call
 * is open: there he answers staff who ask where he is.
 */
export function useIsCalling(): boolean {
  const path = usePathname();
  const hasOpenCall = useSos(isCallOpen);
  return useIsPlacingCall() || path === '/sos' || (path === '/chat' && hasOpenCall);
}

/** From his press until the park has the call. */
export function useIsPlacingCall(): boolean {
  const isAsked = useSosConfirm(({ visible }) => visible);
  const phase = useSos((state) => state.phase);
  const isOnPage = usePathname() === '/sos';
  const isUnderWay = phase === 'counting' || phase === 'sending';
  return isAsked || isUnderWay || (isOnPage && phase !== 'sent');
}
