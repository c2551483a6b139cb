/*
 * Puts Expo's notifications behind the app's own smaller interface. Notifications that were
 * received, tapped or still lie in the tray all pass through `shown`, which keeps only their
 * identifier and data. Subscriptions pass through `removal` and become plain functions that end
 * them. A push token can be asked for with `deviceToken` or heard of through `onToken`.
 */
import { requireNativeModule } from 'expo';
import * as Notifications from 'expo-notifications';
import type { NotificationCentre, ShownNotification } from './push.types';

/**
 * Types only the one operation that is called on the native module directly.
 */
interface PushTokenManager {
  getDevicePushTokenAsync(): Promise<string>;
}

const shown = ({ request }: Notifications.Notification): ShownNotification => ({
  identifier: request.identifier,
  data: request.content.data,
});

/**
 * Calls `remove` on its subscription; handed over bare, the method would lose its `this`.
 */
const removal = (subscription: { remove(): void }) => () => subscription.remove();

export const notificationCentre: NotificationCentre = {
  // Without a handler Expo shows nothing while the app is in front. The handler holds for the
  // whole app, and a later one replaces it.
  presentInForeground: () =>
    Notifications.setNotificationHandler({
      handleNotification: async () => ({
        shouldShowBanner: true,
        shouldShowList: true,
        shouldPlaySound: true,
        shouldSetBadge: false,
      }),
    }),

  // Android settles the importance when the channel is created: a later call with the same id can
  // rename it, but not raise it.
  setChannel: (id, name) =>
    Notifications.setNotificationChannelAsync(id, {
      name,
      importance: Notifications.AndroidImportance.HIGH,
    }),

  // The library's own call keeps a failure for the life of the process: after one start without
  // a network, every retry would fail too.
  deviceToken: () =>
    requireNativeModule<PushTokenManager>('ExpoPushTokenManager').getDevicePushTokenAsync(),

  unregister: () => Notifications.unregisterForNotificationsAsync(),

  // Listeners get the bare token, without the type that the library sends along.
  onToken: (listener) => removal(Notifications.addPushTokenListener(({ data }) => listener(data))),

  onReceived: (listener) =>
    removal(Notifications.addNotificationReceivedListener((received) => listener(shown(received)))),

  onTapped: (listener) =>
    removal(
      Notifications.addNotificationResponseReceivedListener(({ notification }) =>
        listener(shown(notification)),
      ),
    ),

  // Finds a tap that came before any listener, such as the one that started the app. It stays
  // until `clearLastTapped`, so a caller that doesn't clear it meets the same tap again.
  lastTapped() {
    const response = Notifications.getLastNotificationResponse();
    return response ? shown(response.notification) : null;
  },

  clearLastTapped: () => Notifications.clearLastNotificationResponse(),
  presented: async () => (await Notifications.getPresentedNotificationsAsync()).map(shown),
  dismiss: (identifier) => Notifications.dismissNotificationAsync(identifier),
  dismissAll: () => Notifications.dismissAllNotificationsAsync(),
};
