import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { appState } from '@/platform/app-state/app-state';
import { networkStatus } from '../http/network-status';
import { request } from '../http/request';
import { quietly } from '../quietly';
import { offlineBannerLines, type OfflineBannerLines } from './offline-banner-text';

export const PROBE_EVERY_MS = 15_000;

/** The words of the offline notice, null while the server answers. While it doesn't, asks it. */
export function useOfflineBanner(withTime: boolean): OfflineBannerLines | null {
  const { store } = networkStatus;
  const online = useStore(store, (state) => state.online);
  const dataAt = useStore(store, (state) => (withTime && !state.online ? state.dataAt : null));
  const [offlineSince, setOfflineSince] = useState(Date.now);

  useEffect(
    () =>
      store.subscribe((state, previous) => {
        if (previous.online && !state.online) setOfflineSince(Date.now());
      }),
    [store],
  );
  useEffect(() => (online ? undefined : probeServer()), [online]);

  return online ? null : offlineBannerLines(dataAt, offlineSince);
}

/** The answer itself brings the network status back. */
function probeServer(): () => void {
  const probe = () => {
    if (appState.current() === 'active') void quietly(() => request('/health'));
  };
  const timer = setInterval(probe, PROBE_EVERY_MS);
  const stopListening = appState.subscribe(probe);
  return () => {
    clearInterval(timer);
    stopListening();
  };
}
