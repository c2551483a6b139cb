import {
  Accuracy,
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  getLastKnownPositionAsync,
  hasServicesEnabledAsync,
  requestForegroundPermissionsAsync,
} from 'expo-location';
import { createLocator } from './locator';

export const locator = createLocator({
  readPermission: getForegroundPermissionsAsync,
  requestPermission: requestForegroundPermissionsAsync,
  isSwitchedOn: hasServicesEnabledAsync,
  lastKnownPosition: () => getLastKnownPositionAsync({ maxAge: 120_000, requiredAccuracy: 200 }),
  // Left to itself, Android offers to improve the accuracy in a dialog, which pauses the app.
  currentPosition: () =>
    getCurrentPositionAsync({ accuracy: Accuracy.High, mayShowUserSettingsDialog: false }),
});

/** The phone's position, or why there is none. May ask for the permission; never fails. */
export const locateForSos = locator.locate;
