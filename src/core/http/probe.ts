import { appState } from '@/platform/app-state/app-state';
import { quietly } from '../quietly';
import { request } from './request';

/** Asks whether the park can be reached, if anybody looks. `networkStatus` hears the answer. */
export function probePark(): void {
  if (appState.current() === 'active') void quietly(() => request('/health'));
}
