import { remember, restore } from './cache/cache';
import type { OfflineKey } from './cache/offline-cache';
import type { OfflineCopy } from './loaded-store';
import { onRiderSignIn } from './session/on-session-change';

/** A store's copy in the device's cache; `isUsable` knows the shapes that earlier versions kept. */
export const offlineCopy = <Kept>(
  key: OfflineKey,
  isUsable: (data: unknown) => data is Kept,
): OfflineCopy<Kept> => ({
  keep: (data) => remember(key, data),
  offer: (take) => onRiderSignIn(() => void restore(key, isUsable, take)),
});
