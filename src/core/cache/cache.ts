import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { privateStorage } from '@/platform/storage/storage';
import { createOfflineCache, type OfflineKey } from './offline-cache';

export const offlineCache = createOfflineCache({ storage: privateStorage });

type Times = Partial<Record<OfflineKey, number>>;

/** When the park gave what the app holds now of each kind. */
const times = createStore<Times>(() => ({}));

export const useDataTime = (key: OfflineKey | undefined): number | null =>
  useStore(times, (known) => (key && known[key]) ?? null);

/** Keeps `data` for a start without a network; nobody waits for it. */
export function remember(key: OfflineKey, data: unknown) {
  times.setState({ [key]: Date.now() });
  void offlineCache.save(key, data);
}

/** Offers the kept data to `apply`, which answers whether it took it. */
export async function restore<T>(
  key: OfflineKey,
  validate: (data: unknown) => data is T,
  apply: (data: T) => boolean,
): Promise<void> {
  const entry = await offlineCache.read(key, validate);
  if (entry && apply(entry.data)) times.setState({ [key]: entry.savedAt });
}

export function forgetAll() {
  times.setState({}, true);
  void offlineCache.clear();
}
