import { router, usePathname } from 'expo-router';
import { useEffect } from 'react';
import { sos } from './sos';
import { closeSosConfirm } from './sos-confirm-store';

/** A rider who has left the SOS screen must not wait for help that nobody was asked for. */
export function SosFailureWatch() {
  const isOnSosScreen = usePathname() === '/sos';
  useEffect(() => {
    if (isOnSosScreen) return undefined;
    return sos.store.subscribe(({ phase }, previous) => {
      if (phase !== 'failed' || previous.phase === 'failed') return;
      closeSosConfirm();
      router.push('/sos');
    });
  }, [isOnSosScreen]);
  return null;
}
