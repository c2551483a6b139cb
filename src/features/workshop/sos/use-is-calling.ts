import { usePathname } from 'expo-router';
import { useSos } from './sos';
import { useSosConfirm } from './sos-confirm-store';

/**
 * From the rider's press on SOS until he has closed the call's page; and whenever he is in the chat
 * after that press, where staff may be asking him where he is.
 */
export function useIsCalling(): boolean {
  const path = usePathname();
  const hasCalled = useSos(({ phase }) => phase !== 'idle');
  return useIsPlacingCall() || path === '/sos' || (path === '/chat' && hasCalled);
}

/** From his press until the park has the call. */
export function useIsPlacingCall(): boolean {
  const isAsked = useSosConfirm(({ visible }) => visible);
  const phase = useSos((state) => state.phase);
  const isOnPage = usePathname() === '/sos';
  const isUnderWay = phase === 'counting' || phase === 'sending';
  return isAsked || isUnderWay || (isOnPage && phase !== 'sent');
}
