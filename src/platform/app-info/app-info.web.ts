/*
 * Answers from constants in the config; the installer is async only to fit AppInfo.
 */
import { WEB_BUILD_NUMBER, WEB_INSTALLER } from '@/config';
import type { AppInfo } from './app-info.types';

export const appInfo: AppInfo = {
  buildNumber: () => WEB_BUILD_NUMBER,
  installer: async () => WEB_INSTALLER,
};
