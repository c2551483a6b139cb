/*
 * Narrows React Native's app states to the three of AppStatus, both when asked and at each change.
 */
import { AppState } from 'react-native';
import type { AppStateSource, AppStatus } from './app-state.types';

/**
 * Any other state, such as iOS's 'unknown', counts as background.
 */
const statusOf = (state: string): AppStatus =>
  state === 'active' || state === 'inactive' ? state : 'background';

export const appState: AppStateSource = {
  current: () => statusOf(AppState.currentState),
  subscribe(listener) {
    const subscription = AppState.addEventListener('change', (state) => listener(statusOf(state)));
    return () => subscription.remove();
  },
};
