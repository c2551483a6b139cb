import { usePathname } from 'expo-router';
import { useSos } from './sos';
import { useSosConfirm } from './sos-confirm-store';

/** From the rider's press on SOS until he has closed the call's page. */
export function useIsCalling(): boolean {
  const isAsked = useSosConfirm(({ visible }) => visible);
  const isUnderWay = useSos(({ phase }) => phase === 'counting' || phase === 'sending');
  const isOnPage = usePathname() === '/sos';
  return isAsked || isUnderWay || isOnPage;
}
