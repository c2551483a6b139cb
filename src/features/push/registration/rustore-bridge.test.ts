/*
 * Checks which reason the bridge gives when RuStore doesn't deliver, with each row replacing
 * single functions of a working module.
 */
import { expect, it } from 'vitest';
import { browserFacilities } from '@/platform/push/browser-facilities';
import type { RustoreModule } from '@/platform/push/push.types';
import { createRustoreBridge } from './rustore-bridge';

const NO_BACKGROUND = 'HostAppBackgroundWorkPermissionNotGranted';
const fails = (reason: unknown) => () => Promise.reject(reason);

// A `getLastErrors` that is absent or fails counts as no error and gives null. A known error is
// found inside a longer text, while an empty message or a plain false becomes `unknown`.
it.each<[Partial<RustoreModule>, string | null]>([
  [{}, null],
  [{ getLastErrors: fails('no list') }, null],
  [{ getLastErrors: async () => [`Error: ${NO_BACKGROUND}`] }, NO_BACKGROUND],
  [{ checkPushAvailability: fails(new Error('HostAppNotInstalled')) }, 'HostAppNotInstalled'],
  [{ checkPushAvailability: fails(new Error('')) }, 'unknown'],
  [{ checkPushAvailability: async () => false }, 'unknown'],
])('tells why RuStore does not deliver: %#', async (native, reason) => {
  const rustoreModule: RustoreModule = {
    offNativeErrorHandling() {},
    createPushEmitter() {},
    checkPushAvailability: async () => true,
    getToken: fails('unused'),
    getInitialNotification: fails('unused'),
    ...native,
  };
  const rustorePush = { module: rustoreModule, listen: () => () => {} };
  const bridge = createRustoreBridge({ ...browserFacilities, rustorePush });
  expect(await bridge.unavailableReason()).toBe(reason);
});
