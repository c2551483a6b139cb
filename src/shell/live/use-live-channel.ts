import type { Role } from '@tavo/contract/schemas/auth';
import { useEffect } from 'react';
import { API_URL } from '@/config';
import { networkStatus } from '@/core/http/network-status';
import { EVENT_PATHS } from '@/core/live/events';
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
  onEvent: dispatch,
});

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
    });
  }, [path, role, signIn]);
}
