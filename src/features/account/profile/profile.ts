/*
 * Creates the app's shared profile store and ties it to its surroundings. Profiles from the server
 * go into the offline cache, a rider's sign-in restores the kept one, sign-out clears the state,
 * and a reconnect or a return to the app asks for a renewal. The listeners are registered on
 * import, and screens read the state through the hook below.
 */
import {
  CURRENT_ADS_EDITION,
  CURRENT_OFFER_EDITION,
  CURRENT_PDN_EDITION,
} from '@tavo/domain/consents';
import { useStore } from 'zustand';
import { offlineCache, remember, restore } from '@/core/cache/cache';
import { networkStatus } from '@/core/http/network-status';
import { request } from '@/core/http/request';
import { onRiderSignIn, resetOnSignOut } from '@/core/session/on-session-change';
import { session } from '@/core/session/session';
import { startStopwatch } from '@/core/stopwatch';
import { appState } from '@/platform/app-state/app-state';
import { isCachedMe } from './cached-profile';
import { createProfileApi } from './profile-api';
import { createProfile, type ProfileState } from './profile-store';
import { refreshOnResume } from './refresh-on-resume';

/** The editions that a rider accepts today. */
export const CONSENT_VERSIONS = {
  pdn: CURRENT_PDN_EDITION,
  offer: CURRENT_OFFER_EDITION,
  ads: CURRENT_ADS_EDITION,
} as const;

export const profileApi = createProfileApi(request);

export const profile = createProfile({
  api: profileApi,
  authorized: session.authorized,
  // Runs for profiles from the server but not for a restored one, since `hydrate` bypasses it; the
  // cache is therefore not rewritten with its own copy.
  onFresh(me) {
    void offlineCache.setOwner(me.riderCode);
    remember('profile', me);
  },
});

// `hydrate` refuses the kept profile when a faster answer has already brought one or said that the
// rider is not registered.
onRiderSignIn(() => void restore('profile', isCachedMe, profile.hydrate));
resetOnSignOut(profile.reset);
// An error means there is no profile to show, so a full load runs and shows its progress; a ready
// profile is renewed without leaving the screen. Other states are left alone.
networkStatus.onReconnect(() => {
  const { status } = profile.store.getState();
  if (status === 'error') void profile.load();
  if (status === 'ready') void profile.refresh();
});

/**
 * Infinity lets the first return to the app pass any gap.
 */
let sinceRenewal = () => Infinity;

export function refreshProfileOnResume() {
  const { role } = session.store.getState();
  if (!refreshOnResume(appState.current(), role, sinceRenewal())) return;
  // The gap counts from the attempt and not from its answer, so quick returns don't pile up
  // requests while one is under way.
  sinceRenewal = startStopwatch();
  void profile.refresh();
}

export function useProfile<T>(selector: (state: ProfileState) => T): T {
  return useStore(profile.store, selector);
}

/**
 * Spreading `false` adds nothing, so without the tick the patch carries only the `pdn` edition.
 */
export const acceptConsentUpdate = (withAds: boolean) =>
  profile.update({
    pdnVersion: CONSENT_VERSIONS.pdn,
    ...(withAds && { consentAds: true, adsVersion: CONSENT_VERSIONS.ads }),
  });

export const setGooglePush = (googlePush: boolean) => profile.update({ googlePush });

/**
 * The deletion needs the session's authorization, so sign-out comes second. If the deletion fails,
 * the error goes to the caller and the rider stays signed in.
 */
export async function deleteAccount(): Promise<void> {
  await profile.deleteAccount();
  await session.signOut();
}
