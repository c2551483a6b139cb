/*
 * Builds the one workshop store of the app when the module loads: the HTTP client feeds the API,
 * and the API and the session's `authorized` feed the store. Components read it through the
 * selector hook, while the paged fetch goes straight to the API.
 */
import { useStore } from 'zustand';
import { request } from '@/core/http/request';
import { resetOnSessionChange } from '@/core/session/on-session-change';
import { session } from '@/core/session/session';
import { createWorkshopApi } from './visits-api';
import { createWorkshop, type RiderWorkshopState } from './visits-store';

const api = createWorkshopApi(request);

export const workshop = createWorkshop({ api, authorized: session.authorized });

// `reset` is handed over detached from `workshop`, so it must not depend on `this`.
resetOnSessionChange(workshop.reset);

export function useWorkshop<T>(selector: (state: RiderWorkshopState) => T): T {
  // The component renders again when the selected value changes, so a narrow selector saves
  // renders.
  return useStore(workshop.store, selector);
}

/** A page of the rider's tickets that the store doesn't keep. */
export const fetchOwnTickets = (cursor: string | undefined, limit: number) =>
  session.authorized((token) => api.mine(token, cursor, limit));
