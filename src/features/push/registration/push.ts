/*
 * Builds one push registry and hands it to the opener, the permission prompt and the registrar, so
 * that all three work from the same state. The opener's functions go out to the app and also into
 * the registrar, which calls them for taps and launches. The prompt lends its `plan` to the
 * registrar, while its answers and its store reach the UI as functions and hooks. Loading the
 * module also ties the registrar to the sign-out, but `listen` and `start` are left to whoever
 * uses `registrar`.
 */
import { useSyncExternalStore } from 'react';
import { useStore } from 'zustand';
import { networkStatus } from '@/core/http/network-status';
import { request } from '@/core/http/request';
import { session } from '@/core/session/session';
import { ackPush } from '@/features/push/help/push-check';
import { appState } from '@/platform/app-state/app-state';
import { backgroundTasks } from '@/platform/push/background-tasks';
import { notificationCentre } from '@/platform/push/notification-centre';
import { secureStore } from '@/platform/storage/secure-store';
import { defaultStorage } from '@/platform/storage/storage';
import { openInstead, openScreen } from '@/ui/navigation/open-screen';
import { createFcmBridge } from './fcm-bridge';
import { createLaunchMemory } from './launch-push';
import { createPermissionPrompt } from './permission-prompt';
import { createPushApi } from './push-api';
import { pushNative } from './push-native';
import { createPushOpener } from './push-opener';
import { createPushRegistry } from './push-registry';
import { enablePushWake } from './push-wake';
import { createRegistrar } from './registrar';

const registry = createPushRegistry();

export const { openFromPush, openFromLaunch, openFromLink } = createPushOpener({
  registry,
  claimLaunch: createLaunchMemory(defaultStorage),
  ackPush,
  openScreen,
  openInstead,
  // Reads the session at each call, so a role from an earlier sign-in is not kept.
  role() {
    const { status, role } = session.store.getState();
    return status === 'signedIn' ? role : null;
  },
});

const pushPrompt = createPermissionPrompt({
  registry,
  rustore: pushNative,
  storage: defaultStorage,
  openHelp: () => openScreen('/push-help'),
});

export const registrar = createRegistrar({
  api: createPushApi(request),
  session,
  registry,
  rustore: pushNative,
  fcm: createFcmBridge(notificationCentre, secureStore),
  appState,
  onReconnect: networkStatus.onReconnect,
  enablePushWake: () => enablePushWake(backgroundTasks),
  planPermissionPrompt: pushPrompt.plan,
  openFromPush,
  openFromLaunch,
  ackPush,
});

// Beside the registrar, so it stands before any token is sent, however late this module runs.
session.onBeforeSignOut(registrar.beforeSignOut);

/**
 * Rejects when a send fails, unlike the background loops, and resolves without sending when there
 * is no registration.
 */
export const forceCurrentPushRegistration = registrar.forceCurrent;
/**
 * Does nothing while there is no registration to restart.
 */
export const refreshGoogleChannel = registrar.restartFcm;
export const useGoogleChannel = () => useSyncExternalStore(registry.onFcmChange, registry.fcmOn);

export const { answer: answerPushPrompt, answerHint: answerPushHint } = pushPrompt;
export const usePushPrompt = () => useStore(pushPrompt.store, ({ visible }) => visible);
export const usePushHint = () => useStore(pushPrompt.store, ({ hint }) => hint);
