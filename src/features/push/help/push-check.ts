/*
 * Creates the app's one push check from the real API, session and park clock, and shares its store
 * with the screens.
 */
import { useStore } from 'zustand';
import { request } from '@/core/http/request';
import { parkNow } from '@/core/park-now';
import { session } from '@/core/session/session';
import { profile } from '@/features/account/profile/profile';
import { createPushApi } from '@/features/push/registration/push-api';
import { createPushCheck } from './push-check-store';

/** About the phone, not its user: it stays through sign-outs. */
const check = createPushCheck({ api: createPushApi(request), session, now: parkNow });
export const { store: pushCheck, runPushCheck, ackPush } = check;

// The profile store may change for other reasons, so only a different `pdn` version clears the
// check's complaint about consent.
profile.store.subscribe(({ me }, { me: before }) => {
  if (me?.consents.pdn.version !== before?.consents.pdn.version) check.forgetConsent();
});

export const usePushCheck = () => useStore(pushCheck);
