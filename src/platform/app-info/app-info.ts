/*
 * Asks react-native-device-info anew at every call and keeps nothing.
 */
import DeviceInfo from 'react-native-device-info';
import type { AppInfo } from './app-info.types';

export const appInfo: AppInfo = {
  buildNumber: () => DeviceInfo.getBuildNumber(),
  installer: () => DeviceInfo.getInstallerPackageName(),
};
