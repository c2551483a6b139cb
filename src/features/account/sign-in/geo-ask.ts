/*
 * Decides whether the location question is due: a flag in memory answers for the rest of the run,
 * a stored one for later starts, and only past both is the permission read.
 */
import type { KeyValueStore } from '@/platform/storage/storage.types';

export const GEO_ASK_DELAY_MS = 700;

const ASKED_KEY = 'tavo.geoAskedOnce';

export interface GeoPermission {
  status: 'granted' | 'denied' | 'undetermined';
  canAskAgain: boolean;
}

export interface GeoAskDependencies {
  storage: Pick<KeyValueStore, 'getItem' | 'setItem'>;
  readPermission(): Promise<GeoPermission>;
}

export const shouldAskGeo = (settled: boolean, permission: GeoPermission | null): boolean =>
  !settled && permission?.status === 'undetermined' && permission.canAskAgain;

/** Finds out whether to ask about the location: once for each installation. */
export function createGeoAsk({ storage, readPermission }: GeoAskDependencies) {
  let checked = false;

  return async function geoAskPending(): Promise<boolean> {
    if (checked) return false;
    // Set before the first await, so a second call made meanwhile gets false.
    checked = true;
    try {
      if ((await storage.getItem(ASKED_KEY)) !== null) return false;
      // Unread, it leaves the question to the next start.
      const permission = await readPermission();
      // Written whatever the permission says, so a status already granted or denied also uses up
      // the question.
      await storage.setItem(ASKED_KEY, '1');
      return shouldAskGeo(false, permission);
    } catch {
      return false;
    }
  };
}
