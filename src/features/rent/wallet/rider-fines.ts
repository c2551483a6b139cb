/*
 * Creates the app's single store of rider fines and the hook that reads it. A session change
 * resets it, so one session's fines don't stay for the next.
 */
import { useStore } from 'zustand';
import { resetOnSessionChange } from '@/core/session/on-session-change';
import { session } from '@/core/session/session';
import { workshopApi } from '@/features/workshop/floor/floor';
import { createRiderFines, type RiderFinesState } from './rider-fines-store';

export const riderFines = createRiderFines({
  fetch: workshopApi.riderFines,
  authorized: session.authorized,
});

resetOnSessionChange(riderFines.reset);

export function useRiderFines<T>(selector: (state: RiderFinesState) => T): T {
  return useStore(riderFines.store, selector);
}
