import { useStore } from 'zustand';
import { request } from '@/core/http/request';
import { resetOnNewSignIn } from '@/core/session/on-session-change';
import { session } from '@/core/session/session';
import { appState } from '@/platform/app-state/app-state';
import { locator } from './locate';
import { createSosApi } from './sos-api';
import { createSos, type SosState } from './sos-store';
import { unanswered } from './unanswered';

export const sos = createSos({
  api: createSosApi(request),
  authorized: session.authorized,
  locate: locator.locateUnasked,
  now: () => Date.now(),
  schedule(run, ms) {
    const timer = setTimeout(run, ms);
    return () => clearTimeout(timer);
  },
  onLeaveForeground: (run) =>
    appState.subscribe((status) => {
      if (status !== 'active') run();
    }),
  unanswered,
});

resetOnNewSignIn(sos.reset, sos.loseSignIn);

export const useSos = <T>(selector: (state: SosState) => T): T => useStore(sos.store, selector);
