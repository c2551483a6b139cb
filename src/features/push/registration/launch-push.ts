import { quietly } from '@/core/quietly';
import type { KeyValueStore } from '@/platform/storage/storage.types';
import { claimOpen } from './push-registry';

const KEY = 'tavo.push.launchedBy.v1';

/**
 * Tells whether a push may open its screen now that its tap or its link has started the app. Android
 * gives an activity that it has to create anew the intent of its first start, so the device
 * remembers the last such pushes.
 */
export function createLaunchMemory(storage: KeyValueStore) {
  return async function claimLaunch(pid: string | null): Promise<boolean> {
    const kept = await quietly(() => storage.getItem(KEY));
    const { mayOpen, opened } = claimOpen(kept?.split(',') ?? [], pid);
    if (pid !== null && mayOpen) await quietly(() => storage.setItem(KEY, opened.join()));
    return mayOpen;
  };
}
