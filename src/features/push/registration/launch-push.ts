import { quietly } from '@/core/quietly';
import type { KeyValueStore } from '@/platform/storage/storage.types';
import { pidOf } from './push-data';

const LAST_KEY = 'tavo.push.launchedBy.v1';

/**
 * Opens the push whose tap started the app. Android gives an activity that it has to create anew
 * the intent of its first start, so the last such push is remembered on the device.
 */
export function createLaunchOpener(storage: KeyValueStore, openFromPush: (data: unknown) => void) {
  return async function openFromLaunch(data: unknown): Promise<void> {
    const pid = pidOf(data);
    if (pid !== null) {
      if ((await quietly(() => storage.getItem(LAST_KEY))) === pid) return;
      await quietly(() => storage.setItem(LAST_KEY, pid));
    }
    openFromPush(data);
  };
}
