/*
 * Creates the one clients store that the app shares, wires it to the staff API and the session,
 * and empties it whenever the session changes.
 */
import { useStore } from 'zustand';
import { resetOnSessionChange } from '@/core/session/on-session-change';
import { session } from '@/core/session/session';
import { staffApi } from '../api/staff-call';
import { type ClientsState, createClients } from './clients-store';

export const clients = createClients({ fetch: staffApi.clients, authorized: session.authorized });

resetOnSessionChange(clients.reset);

export function useClients<T>(selector: (state: ClientsState) => T): T {
  return useStore(clients.store, selector);
}
