import { usePathname } from 'expo-router';
import { useSos } from './sos';
import { useSosConfirm } from './sos-confirm-store';

/** From the rider's press on SOS until he has closed the call's page. */
export function useIsCalling(): boolean {
  const isOnPage = usePathname() === '/sos';
  return useIsPlacingCall() || isOnPage;
}

/** From his press until the park has the call. */
export function useIsPlacingCall(): boolean {
  const isAsked = useSosConfirm(({ visible }) => visible);
  const phase = useSos((state) => state.phase);
  const isOnPage = usePathname() === '/sos';
  const isUnderWay = phase === 'counting' || phase === 'sending';
  return isAsked || isUnderWay || (isOnPage && phase !== 'sent');
}
