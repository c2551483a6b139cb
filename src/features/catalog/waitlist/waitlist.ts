/*
 * Sets up the app's one waitlist with the real API and session, and offers the hook and the staff
 * requests built on them. The staff requests bypass the store: their results go straight to the
 * caller.
 */
import type { WaitlistModelId } from '@tavo/contract/schemas/waitlist';
import { useStore } from 'zustand';
import { request } from '@/core/http/request';
import { resetOnSessionChange } from '@/core/session/on-session-change';
import { session } from '@/core/session/session';
import { createWaitlistApi } from './waitlist-api';
import { createWaitlist } from './waitlist-store';

export const waitlistApi = createWaitlistApi(request);

export const waitlist = createWaitlist({ api: waitlistApi, authorized: session.authorized });

resetOnSessionChange(waitlist.reset);

/**
 * The selector gives a boolean, so a component is redrawn when its own line changes, not whenever
 * the list does.
 */
export function useWaiting(line: WaitlistModelId): boolean {
  return useStore(waitlist.store, ({ items }) => items.some(({ modelId }) => modelId === line));
}

/** For staff: how many riders wait for each line. */
export const fetchWaitlistOverview = () => session.authorized(waitlistApi.overview);

export const fetchWaitingClients = (line: WaitlistModelId, cursor: string | null) =>
  session.authorized((token) => waitlistApi.clients(token, line, cursor));
