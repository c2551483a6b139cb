/*
 * Creates the app's single payments store and ties it to the session and the profile. Importing
 * the module sets up both links: signing out resets the store, and every profile change is passed
 * to followProfile.
 */
import { useStore } from 'zustand';
import { offlineCopy } from '@/core/offline-copy';
import { resetOnSignOut } from '@/core/session/on-session-change';
import { session } from '@/core/session/session';
import { profile, profileApi } from '@/features/account/profile/profile';
import { createPayments, isCachedPayments, type PaymentsState } from './payments-store';

export const payments = createPayments({
  fetch: profileApi.payments,
  authorized: session.authorized,
  copy: offlineCopy('payments', isCachedPayments),
});

resetOnSignOut(payments.reset);
profile.store.subscribe(({ me }, previous) => payments.followProfile(previous.me, me));

/**
 * The component renders again only when the selected value changes by identity, so a selector
 * should not build a new object on each call.
 */
export function usePayments<T>(selector: (state: PaymentsState) => T): T {
  return useStore(payments.store, selector);
}
