import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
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

const stop = createStore(() => ({ isPutOff: false }));

/** For a call for help: 112 must stay within reach. */
export const putOffStop = (isPutOff: boolean) => stop.setState({ isPutOff });

/** This version no longer works with the park, and nothing else of it may be used. */
export function useIsStopped(): boolean {
  const isRequired = useUpdate(({ decision }) => decision.kind === 'required');
  return !useStore(stop, ({ isPutOff }) => isPutOff) && isRequired;
}
