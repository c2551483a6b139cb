import { useStore } from 'zustand';
import { VERSION_URL } from '@/config';
import { appInfo } from '@/platform/app-info/app-info';
import { appState } from '@/platform/app-state/app-state';
import { createUpdates, type UpdateState } from './create-updates';

const updates = createUpdates({ versionUrl: VERSION_URL, appInfo, appState });

export const { buildCode, installerPackage, checkForUpdate, startUpdateChecks, dismissUpdate } =
  updates;

export function useUpdate<T>(selector: (state: UpdateState) => T): T {
  return useStore(updates.store, selector);
}

/** This version no longer works with the park. */
export const useIsStopped = () => useUpdate(({ decision }) => decision.kind === 'required');
