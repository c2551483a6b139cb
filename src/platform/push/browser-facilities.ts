/*
 * Supplies every push facility where there is no phone, as one object that the web modules take
 * apart. Operations that need a phone reject, subscriptions stay silent, and a few plain questions
 * get an empty answer. The choice of object is made once, on import, so a global one must be in
 * place before that.
 */
import type { PushFacilities } from './push.types';

const nothing = () => {};
/**
 * Gives back a function as a real subscription does, so callers can stop listening without a
 * special case.
 */
const neverCalls = () => nothing;
/**
 * Rejects instead of throwing, so the failure arrives where callers of a promise expect it.
 */
const refuse = () => Promise.reject(new Error('a browser has no such facility'));

const absent: PushFacilities = {
  android: {
    apiLevel: 0,
    hasNotificationPermission: refuse,
    askNotificationPermission: refuse,
    startActivity: refuse,
    ownPackage: () => undefined,
    maker: () => ({}),
  },
  notificationCentre: {
    presentInForeground: nothing,
    setChannel: refuse,
    deviceToken: refuse,
    unregister: refuse,
    onToken: neverCalls,
    onReceived: neverCalls,
    onTapped: neverCalls,
    lastTapped: () => null,
    clearLastTapped: nothing,
    presented: async () => [],
    dismiss: refuse,
    dismissAll: refuse,
  },
  rustorePush: null,
  backgroundTasks: {
    define: nothing,
    // A caller that asks this first can stay clear of the two below, which reject.
    isAvailable: async () => false,
    isRegistered: refuse,
    register: refuse,
  },
};

/** A browser has none of them, unless a journey has put a phone's in this place. */
export const browserFacilities = (globalThis as { tavoPhone?: PushFacilities }).tavoPhone ?? absent;
