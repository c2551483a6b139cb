/*
 * Opens the system pages where a user can let pushes through, by way of the Android bridge handed
 * to the factory. The app's own pages need its package name first, while RuStore's and Xiaomi's go
 * by fixed names.
 */
import { android as thisPhone } from '@/platform/push/android';
import type { AndroidSystem } from '@/platform/push/push.types';

export const RUSTORE_PACKAGE = 'ru.vk.store';

/** The pages of Android's settings on which pushes depend. Each settles when the user is back. */
export function createPhoneSettings(android: AndroidSystem) {
  // Stops before an intent is built with an empty package name.
  function ownPackage(): string {
    const name = android.ownPackage();
    if (!name) throw new Error('no_package');
    return name;
  }

  const openDetails = (name: string) =>
    android.startActivity('android.settings.APPLICATION_DETAILS_SETTINGS', {
      data: `package:${name}`,
    });

  function phoneMaker(): string {
    const { manufacturer = '', brand = '' } = android.maker();
    return `${manufacturer} ${brand}`.trim();
  }

  return {
    phoneMaker,
    isXiaomiPhone: () => /xiaomi|redmi|poco/i.test(phoneMaker()),

    async openNotificationSettings() {
      const name = ownPackage();
      const extra = { 'android.provider.extra.APP_PACKAGE': name };
      // If the notification page can't be opened, the app's details page is tried; a failure there
      // reaches the caller.
      return android
        .startActivity('android.settings.APP_NOTIFICATION_SETTINGS', { extra })
        .catch(() => openDetails(name));
    },

    // `async` turns a throw from `ownPackage` into a rejection, so callers handle one kind of
    // failure.
    openAppSettings: async () => openDetails(ownPackage()),
    openRuStoreSettings: () => openDetails(RUSTORE_PACKAGE),

    openXiaomiAutostart: () =>
      android.startActivity('android.intent.action.MAIN', {
        packageName: 'com.miui.securitycenter',
        className: 'com.miui.permcenter.autostart.AutoStartManagementActivity',
      }),
  };
}

export const phoneSettings = createPhoneSettings(thisPhone);
