import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { appState } from '@/platform/app-state/app-state';
import { networkStatus } from '../http/network-status';
import { probePark } from '../http/probe';
import { useDataTime } from './cache';
import type { OfflineKey } from './offline-cache';
import { offlineBannerLines, type OfflineBannerLines } from './offline-banner-text';

export const PROBE_EVERY_MS = 15_000;

/**
 * The words of the offline notice, with the age of the data that are shown; null while the server
 * answers. While it doesn't, asks it.
 */
export function useOfflineBanner(shown?: OfflineKey): OfflineBannerLines | null {
  const { store } = networkStatus;
  const online = useStore(store, (state) => state.online);
  const dataAt = useDataTime(shown);
  const [offlineSince, setOfflineSince] = useState(Date.now);

  useEffect(
    () =>
      store.subscribe((state, previous) => {
        if (previous.online && !state.online) setOfflineSince(Date.now());
      }),
    [store],
  );
  useEffect(() => (online ? undefined : keepProbing()), [online]);

  return online ? null : offlineBannerLines(dataAt, offlineSince);
}

function keepProbing(): () => void {
  const timer = setInterval(probePark, PROBE_EVERY_MS);
  const stopListening = appState.subscribe(probePark);
  return () => {
    clearInterval(timer);
    stopListening();
  };
}
