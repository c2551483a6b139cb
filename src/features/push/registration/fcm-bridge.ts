import { quietly } from '@/core/quietly';
import { ru } from '@/i18n';
import type { NotificationCentre } from '@/platform/push/push.types';
import type { KeyValueStore } from '@/platform/storage/storage.types';
import { nonEmptyText } from './rustore-bridge';

/** app.config.ts names it too, for pushes that arrive while the app is closed. */
export const FCM_CHANNEL_ID = 'tavo';

/** Kept so that the token can be removed from the server also after a restart. */
const TOKEN_KEY = 'tavo.push.fcmToken';

export type FcmBridge = ReturnType<typeof createFcmBridge>;

/** The second push channel, through Firebase. No operation fails. */
export function createFcmBridge(centre: NotificationCentre, secureStore: KeyValueStore) {
  return {
    async token(): Promise<string | null> {
      const token = await quietly(async () => {
        await centre.setChannel(FCM_CHANNEL_ID, ru.push208.channelName);
        return nonEmptyText(await centre.deviceToken());
      });
      if (token !== null) await quietly(() => secureStore.setItem(TOKEN_KEY, token));
      return token;
    },

    storedToken: () => quietly(() => secureStore.getItem(TOKEN_KEY)),

    async forget(): Promise<void> {
      await quietly(centre.unregister);
      await quietly(() => secureStore.removeItem(TOKEN_KEY));
    },

    onToken: (listener: (token: string) => void) =>
      centre.onToken((value) => {
        const token = nonEmptyText(value);
        if (token !== null) listener(token);
      }),

    onReceived: (listener: (data: unknown) => void) =>
      centre.onReceived(({ data }) => listener(data ?? null)),

    // Both clear the last tap, so only the first to see it handles it.
    onOpened: (listener: (data: unknown) => void) =>
      centre.onTapped(({ data }) => {
        centre.clearLastTapped();
        listener(data ?? null);
      }),

    initialData(): unknown {
      const tapped = centre.lastTapped();
      if (tapped) centre.clearLastTapped();
      return tapped?.data ?? null;
    },
  };
}
