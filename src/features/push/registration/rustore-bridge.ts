import { quietly } from '@/core/quietly';
import { recordOf } from '@/core/records';
import type { PushFacilities, RustoreEvent } from '@/platform/push/push.types';

/** From Android 13 on, the user has to allow notifications. */
export const PERMISSION_API = 33;

const NO_BACKGROUND_WORK = 'HostAppBackgroundWorkPermissionNotGranted';

export const nonEmptyText = (value: unknown) =>
  typeof value === 'string' && value !== '' ? value : null;

export type RustoreBridge = ReturnType<typeof createRustoreBridge>;

/** The main push channel. Every operation has an answer also in a build without the module. */
export function createRustoreBridge({
  rustorePush,
  android,
}: Pick<PushFacilities, 'rustorePush' | 'android'>) {
  const native = rustorePush?.module;
  let isEmitting = false;

  function startEmitter() {
    if (!native || isEmitting) return;
    native.offNativeErrorHandling();
    native.createPushEmitter();
    isEmitting = true;
  }

  async function checkAvailability() {
    startEmitter();
    return native?.checkPushAvailability();
  }

  function listen(event: RustoreEvent, listener: (payload: Record<string, unknown>) => void) {
    void quietly(startEmitter);
    return rustorePush?.listen(event, (payload) => listener(recordOf(payload))) ?? (() => {});
  }

  /** Null when pushes work; else RuStore's own words, or "module" or "unknown". */
  async function unavailableReason(): Promise<string | null> {
    if (!native) return 'module';
    const answer = await checkAvailability().catch((failure: unknown) =>
      failure instanceof Error ? failure.message : String(failure),
    );
    if (answer !== true) return nonEmptyText(answer) ?? 'unknown';
    const errors = await quietly(async () => JSON.stringify(await native.getLastErrors?.()));
    return errors?.includes(NO_BACKGROUND_WORK) ? NO_BACKGROUND_WORK : null;
  }

  const permission = (ask: () => Promise<boolean>) => async () =>
    android.apiLevel < PERMISSION_API || (await quietly(ask)) === true;

  return {
    androidApi: android.apiLevel,
    available: async () => (await quietly(checkAvailability)) === true,
    unavailableReason,
    token: async () => nonEmptyText(await quietly(() => native?.getToken())),

    /** The data of the notification that launched the app. */
    initialData: async () =>
      recordOf(await quietly(() => native?.getInitialNotification())).data ?? null,

    onToken: (listener: (token: string) => void) =>
      listen('ON_NEW_TOKEN', ({ token }) => {
        if (typeof token === 'string') listener(token);
      }),
    onOpened: (listener: (data: unknown) => void) =>
      listen('ON_OPENED', ({ data }) => listener(data)),
    onReceived: (listener: (data: unknown) => void) =>
      listen('ON_MESSAGE_RECEIVED', ({ data }) => listener(data)),

    notificationsGranted: permission(android.hasNotificationPermission),
    requestNotifications: permission(android.askNotificationPermission),

    // The chat notices that the module shows by itself. Only these pass its failures on.
    managedChatAvailable: () =>
      Boolean(native?.listManagedChatNotices && native.dismissManagedChatNotice),
    listManagedChatNotices: async () => (await native?.listManagedChatNotices?.()) ?? [],
    dismissManagedChatNotice: async (pid: string) => native?.dismissManagedChatNotice?.(pid),
  };
}
