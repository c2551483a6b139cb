import type { Role } from '@tavo/contract/schemas/auth';
import { useEffect } from 'react';
import { API_URL } from '@/config';
import { networkStatus } from '@/core/http/network-status';
import { probePark } from '@/core/http/probe';
import { EVENT_PATHS, READY_EVENT } from '@/core/live/events';
import { createLiveChannel } from '@/core/live/live-channel';
import { openRnSource } from '@/core/live/rn-source';
import { resetLiveTicks } from '@/core/live/ticks';
import { resetOnSignOut } from '@/core/session/on-session-change';
import { session, useAuthContext, useSession } from '@/core/session/session';
import { profile, useProfile } from '@/features/account/profile/profile';
import { appState } from '@/platform/app-state/app-state';
import { type Audience, createDispatch } from './create-dispatch';
import { followForeground } from './follow-foreground';
import { liveHandlers, RETURN_EVENT } from './handlers';

const dispatch = createDispatch(liveHandlers, audience);

const live = createLiveChannel({
  baseUrl: API_URL,
  open: openRnSource,
  authorized: session.authorized,
  onEvent(type, id) {
    if (type === READY_EVENT) networkStatus.reportOk();
    dispatch(type, id);
  },
  // While the app is offline the notice asks, and each answer opens a new stream: one more question
  // whenever that fails would go round and round.
  onLost: () => isOnline() && probePark(),
});

const isOnline = () => networkStatus.store.getState().online;

/** Without a network the loads would only fail. */
function catchUp() {
  if (isOnline()) dispatch(READY_EVENT);
}

resetOnSignOut(resetLiveTicks);
networkStatus.onReconnect(live.reopen);

function audience(): Audience {
  if (session.store.getState().role !== 'rider') return 'staff';
  return profile.store.getState().me ? 'rider' : null;
}

function streamOf(role: Role | null, hasProfile: boolean): string | null {
  if (role === null) return null;
  if (role !== 'rider') return EVENT_PATHS.staff;
  return hasProfile ? EVENT_PATHS.rider : EVENT_PATHS.account;
}

/** Keeps the event stream of whoever is signed in; the signed-in layout runs it. */
export function useLiveChannel() {
  const role = useSession((state) => state.role);
  const signIn = useAuthContext();
  const hasProfile = useProfile((state) => state.status === 'ready');
  const path = signIn === null ? null : streamOf(role, hasProfile);

  useEffect(() => {
    if (path === null) return undefined;
    return followForeground(path, {
      appState,
      channel: live,
      onReturn: () => dispatch(RETURN_EVENT),
      onMissed: catchUp,
    });
  }, [path, role, signIn]);
}
