import {
  Accuracy,
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  getLastKnownPositionAsync,
  hasServicesEnabledAsync,
  requestForegroundPermissionsAsync,
} from 'expo-location';
import { parkNow } from '@/core/park-now';
import { createLocator } from './locator';

export const locator = createLocator({
  readPermission: getForegroundPermissionsAsync,
  requestPermission: requestForegroundPermissionsAsync,
  isSwitchedOn: hasServicesEnabledAsync,
  lastKnownPosition: () => getLastKnownPositionAsync(),
  // Left to itself, Android offers to improve the accuracy in a dialog, which pauses the app.
  currentPosition: () =>
    getCurrentPositionAsync({ accuracy: Accuracy.High, mayShowUserSettingsDialog: false }),
  ownPositions: async () => (await import('@/platform/positions/own-positions')).ownPositions,
  phoneNow: () => Date.now(),
  parkNow,
});

/** The phone's position, or why there is none. May ask for the permission; never fails. */
export const locateForSos = locator.locate;
