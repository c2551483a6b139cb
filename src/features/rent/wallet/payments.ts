import { useStore } from 'zustand';
import { offlineCopy } from '@/core/offline-copy';
import { resetOnSignOut } from '@/core/session/on-session-change';
import { session } from '@/core/session/session';
import { profile, profileApi } from '@/features/account/profile/profile';
import { appState } from '@/platform/app-state/app-state';
import {
  createPayments,
  isCachedPayments,
  type PaymentsState,
  refreshOnResume,
} from './payments-store';

// The signed-in layout imports this module for its subscriptions: they can't wait for the wallet.

export const payments = createPayments({
  fetch: profileApi.payments,
  authorized: session.authorized,
  copy: offlineCopy('payments', isCachedPayments),
});

resetOnSignOut(payments.reset);
profile.store.subscribe(({ me }, previous) => payments.followProfile(previous.me, me));

let resumedAt = 0;
appState.subscribe((status) => {
  if (!refreshOnResume(status, session.store.getState().role, resumedAt, Date.now())) return;
  resumedAt = Date.now();
  void profile.refresh();
});

export function usePayments<T>(selector: (state: PaymentsState) => T): T {
  return useStore(payments.store, selector);
}
