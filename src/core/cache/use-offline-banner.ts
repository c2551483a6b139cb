import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { appState } from '@/platform/app-state/app-state';
import { networkStatus } from '../http/network-status';
import { probePark } from '../http/probe';
import { useSettled } from '../use-settled';
import { useDataTime } from './cache';
import type { OfflineKey } from './offline-cache';
import { offlineBannerLines, type OfflineBannerLines, oldDataLines } from './offline-banner-text';

export const PROBE_EVERY_MS = 15_000;

const SETTLED_MS = 1000;

export interface ShownData {
  /** What the screen shows of what the device keeps. */
  shown?: OfflineKey;
  /** Its loads fail, also if the park answers others. */
  isOld?: boolean;
}

/** Whether the server answers, for what must not flicker where some calls fail and others don't. */
export const useOnline = (): boolean =>
  useSettled(
    useStore(networkStatus.store, (state) => state.online),
    SETTLED_MS,
  );

/**
 * The words of the offline notice, with the age of the data that are shown; null while the server
 * answers, unless those are old all the same. While it doesn't answer, asks it.
 */
export function useOfflineBanner({ shown, isOld = false }: ShownData): OfflineBannerLines | null {
  const isReached = useStore(networkStatus.store, (state) => state.online);
  const online = useOnline();
  const dataAt = useDataTime(shown);
  const isUp = !online || isOld;
  const [upSince, setUpSince] = useState(Date.now);

  useEffect(() => {
    if (isUp) setUpSince(Date.now());
  }, [isUp]);
  useEffect(() => (isReached ? undefined : keepProbing()), [isReached]);

  if (!online) return offlineBannerLines(dataAt, upSince);
  return isOld && dataAt !== null ? oldDataLines(dataAt, upSince) : null;
}

function keepProbing(): () => void {
  probePark();
  const timer = setInterval(probePark, PROBE_EVERY_MS);
  const stopListening = appState.subscribe(probePark);
  return () => {
    clearInterval(timer);
    stopListening();
  };
}
