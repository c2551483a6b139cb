/*
 * Creates the app's one session when the module loads, joins it to the real server, storage and
 * clock, and offers it to screens as hooks and plain functions. The refresh token and the owed
 * logouts go to the secure store, the last roles and the login code step to private storage. Its
 * listeners stay for as long as the app runs.
 */
import { useStore } from 'zustand';
import { appState } from '@/platform/app-state/app-state';
import { notificationCentre } from '@/platform/push/notification-centre';
import { secureStore } from '@/platform/storage/secure-store';
import { privateStorage } from '@/platform/storage/storage';
import { forgetAll } from '../cache/cache';
import { networkStatus } from '../http/network-status';
import { request } from '../http/request';
import { parkNow } from '../park-now';
import { quietly } from '../quietly';
import { createAuthApi } from './auth-api';
import type { CallInHandlers } from './call-in-poll';
import { createSession } from './create-session';
import type { SessionState } from './session-state';
import { createRoleStorage, createStoredText } from './session-storage';

export const authApi = createAuthApi(request);

export const session = createSession({
  api: authApi,
  storage: createStoredText(secureStore, 'tavo.refreshToken'),
  roles: createRoleStorage(privateStorage, 'tavo.lastRoles'),
  pending: createStoredText(privateStorage, 'tavo.loginCodeStep'),
  owed: createStoredText(secureStore, 'tavo.owedLogouts'),
  now: parkNow,
});

// Acts only on the step into `signedOut`, not on later changes there. A start that finds no token
// goes from `loading` to `signedOut` and so clears the cache too.
session.store.subscribe((state, previous) => {
  if (state.status !== 'signedOut' || previous.status === 'signedOut') return;
  forgetAll();
  void quietly(notificationCentre.dismissAll);
});
networkStatus.onReconnect(session.repeatLogouts);

/**
 * The component renders again when the selected value changes; a selector that builds a new object
 * each time would count as a change each time.
 */
export function useSession<T>(selector: (state: SessionState) => T): T {
  return useStore(session.store, selector);
}

/** Null while nobody is signed in; 0 is a sign-in like any other. */
export const useAuthContext = () => useSession(session.captureAuthContext);

export const requestLoginCode = (phone: string, attempt?: number) =>
  session.requestLoginCode(phone, attempt);

export const startCallIn = (phone: string, attempt?: number) => session.startCallIn(phone, attempt);

/** Checks the call every few seconds, and at once when the user comes back from calling. */
export const pollCallIn = (checkId: string, handlers: CallInHandlers) =>
  session.pollCallIn(checkId, handlers, (check) =>
    appState.subscribe((status) => {
      // Leaving the app also reports a status, and that must not set off a check.
      if (status === 'active') check();
    }),
  );
