import { privateStorage } from '@/platform/storage/storage';
import { networkStatus } from '../http/network-status';
import { createOfflineCache, type OfflineKey } from './offline-cache';

export const offlineCache = createOfflineCache({ storage: privateStorage });

/** Keeps `data` for a start without a network; nobody waits for it. */
export function remember(key: OfflineKey, data: unknown) {
  void offlineCache.save(key, data);
}

/** Offers the kept data to `apply`, which answers whether it took it. */
export async function restore<T>(
  key: OfflineKey,
  validate: (data: unknown) => data is T,
  apply: (data: T) => boolean,
): Promise<void> {
  const entry = await offlineCache.read(key, validate);
  if (entry && apply(entry.data)) networkStatus.noteCachedAt(entry.savedAt);
}
