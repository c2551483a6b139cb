import { useStore } from 'zustand';
import { remember, restore } from '@/core/cache/cache';
import { onRiderSignIn, resetOnSignOut } from '@/core/session/on-session-change';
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
});

resetOnSignOut(payments.reset);
profile.store.subscribe(({ me }, previous) => payments.followProfile(previous.me, me));

let resumedAt = 0;
appState.subscribe((status) => {
  if (!refreshOnResume(status, session.store.getState().role, resumedAt, Date.now())) return;
  resumedAt = Date.now();
  void profile.refresh();
});

payments.store.subscribe(({ status, items }, previous) => {
  if (status === 'ready' && items !== previous.items) remember('payments', items);
});
onRiderSignIn(() => void restore('payments', isCachedPayments, payments.hydrate));

export function usePayments<T>(selector: (state: PaymentsState) => T): T {
  return useStore(payments.store, selector);
}
