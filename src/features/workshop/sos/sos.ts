/*
 * Wires the app's one SOS store to its real surroundings: the HTTP client, the session, the
 * locator, the park's clock, timers and the foreground state. The store gets them all as
 * arguments, and components read its state through the hook at the bottom.
 */
import { useStore } from 'zustand';
import { request } from '@/core/http/request';
import { parkNow } from '@/core/park-now';
import { resetOnNewSignIn } from '@/core/session/on-session-change';
import { session } from '@/core/session/session';
import { appState } from '@/platform/app-state/app-state';
import { locator } from './locate';
import { lastCall } from './last-call';
import { createSosApi } from './sos-api';
import { createSos, type SosState } from './sos-store';

export const sos = createSos({
  api: createSosApi(request),
  authorized: session.authorized,
  locate: locator.locateUnasked,
  now: parkNow,
  // Hands back a cancel function, so the store needs no timer id.
  schedule(run, ms) {
    const timer = setTimeout(run, ms);
    return () => clearTimeout(timer);
  },
  onLeaveForeground: (run) =>
    appState.subscribe((status) => {
      // Every status but 'active' counts as leaving the foreground.
      if (status !== 'active') run();
    }),
  lastCall,
});

resetOnNewSignIn(sos.reset, sos.loseSignIn);

export const useSos = <T>(selector: (state: SosState) => T): T => useStore(sos.store, selector);
