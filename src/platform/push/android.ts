/*
 * Gathers from several libraries what pushes need of Android itself: its version, the notification
 * permission, system screens, the app's package and the phone's maker. It keeps no state, and
 * apart from the version, each value is asked for anew.
 */
import Constants from 'expo-constants';
import { startActivityAsync } from 'expo-intent-launcher';
import { PermissionsAndroid, Platform } from 'react-native';
import DeviceInfo from 'react-native-device-info';
import type { AndroidSystem } from './push.types';

const POST_NOTIFICATIONS = 'android.permission.POST_NOTIFICATIONS';

/**
 * `Platform.Version` is a number on Android but text on iOS, where the level therefore becomes 0.
 */
export const android: AndroidSystem = {
  apiLevel: typeof Platform.Version === 'number' ? Platform.Version : 0,
  hasNotificationPermission: () => PermissionsAndroid.check(POST_NOTIFICATIONS),
  // The system answers with a word, not a boolean: a plain refusal and a lasting one both become
  // false.
  askNotificationPermission: async () =>
    (await PermissionsAndroid.request(POST_NOTIFICATIONS)) === PermissionsAndroid.RESULTS.GRANTED,
  startActivity: (action, params) => startActivityAsync(action, params),
  ownPackage: () => Constants.expoConfig?.android?.package,
  maker: () => ({ manufacturer: DeviceInfo.getManufacturerSync(), brand: DeviceInfo.getBrand() }),
};
