import {
  Accuracy,
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  getLastKnownPositionAsync,
  hasServicesEnabledAsync,
  requestForegroundPermissionsAsync,
} from 'expo-location';
import { createLocator, STILL_HERE } from './locator';

export const locator = createLocator({
  readPermission: getForegroundPermissionsAsync,
  requestPermission: requestForegroundPermissionsAsync,
  isSwitchedOn: hasServicesEnabledAsync,
  lastKnownPosition: () => getLastKnownPositionAsync(STILL_HERE),
  // Left to itself, Android offers to improve the accuracy in a dialog, which pauses the app.
  currentPosition: () =>
    getCurrentPositionAsync({ accuracy: Accuracy.High, mayShowUserSettingsDialog: false }),
  ownPositions: async () => (await import('@/platform/positions/own-positions')).ownPositions,
});

/** The phone's position, or why there is none. May ask for the permission; never fails. */
export const locateForSos = locator.locate;
