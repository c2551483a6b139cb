/*
 * Re-renders a component when the app becomes active or stops being so; 'inactive' counts as not
 * in the foreground.
 */
import { useSyncExternalStore } from 'react';
import { appState } from './app-state';

const isInForeground = () => appState.current() === 'active';

export function useForeground(): boolean {
  // Both functions keep their identity between renders, so React doesn't subscribe anew each time.
  return useSyncExternalStore(appState.subscribe, isInForeground);
}
