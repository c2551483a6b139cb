/*
 * Derives the app's status from the page's visibility, so it is 'active' or 'background' and never
 * 'inactive'.
 */
import type { AppStateSource, AppStatus } from './app-state.types';

const current = (): AppStatus => (document.visibilityState === 'visible' ? 'active' : 'background');

export const appState: AppStateSource = {
  current,
  subscribe(listener) {
    const onChange = () => listener(current());
    document.addEventListener('visibilitychange', onChange);
    // Removal needs the same function object that was added.
    return () => document.removeEventListener('visibilitychange', onChange);
  },
};
