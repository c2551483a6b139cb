/*
 * Connects the devices model to the session, the HTTP calls, push registration and the device
 * events. Each `context` gets its own model, which loads on mount, reloads on events and is reset
 * on cleanup, so that whatever a running request still brings is dropped.
 */
import { useEffect, useMemo } from 'react';
import { useStore } from 'zustand';
import { subscribeDeviceEvents } from '@/core/live/device-bus';
import { parkNow } from '@/core/park-now';
import { session } from '@/core/session/session';
import type { AuthContext } from '@/core/session/session-state';
import { forceCurrentPushRegistration } from '@/features/push/registration/push';
import { devicesApi, updateCurrentDeviceMetadata } from './device-metadata';
import { createDevicesModel, type DevicesDependencies } from './devices-store';

function createDevicesDependencies(context: AuthContext): DevicesDependencies {
  const isCurrentSession = () => session.isAuthContextCurrent(context);
  // A token that took a while to come may be the next user's.
  const call = <T>(send: (accessToken: string) => Promise<T>) =>
    session.authorized(async (token) => {
      // Thrown before `send`, so nothing goes out under the wrong token. The model drops this
      // failure, because its own session check no longer holds either.
      if (!isCurrentSession()) throw new Error('Device session context changed');
      return send(token);
    });

  return {
    isCurrentSession,
    api: {
      async load(cursor) {
        // Awaited so that the list is requested after this device has described itself. A failed
        // report does not stop the load, and a next page skips the step.
        if (cursor === null) await updateCurrentDeviceMetadata();
        return call((token) => devicesApi.load(token, cursor));
      },
      revoke: (id) => call((token) => devicesApi.revoke(token, id)),
      revokeOthers: () => call(devicesApi.revokeOthers),
    },
    signOut: session.signOut,
    registerPushAgain: forceCurrentPushRegistration,
    now: parkNow,
  };
}

/** The sign-ins of the account that `context` is signed in to, kept fresh while they are shown. */
export function useDevices(context: AuthContext) {
  const model = useMemo(() => createDevicesModel(createDevicesDependencies(context)), [context]);
  useEffect(() => {
    void model.load();
    const stopEvents = subscribeDeviceEvents(model.reload);
    return () => {
      stopEvents();
      model.reset();
    };
  }, [model]);
  return { model, state: useStore(model.store) };
}
