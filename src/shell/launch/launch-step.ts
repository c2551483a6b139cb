import type { SessionStatus } from '@/core/session/session-state';

export type LaunchStep = 'wait' | 'signedIn' | 'code' | 'call' | 'welcome' | 'offline';

/** Where the app goes first; `pendingKind` is the sign-in step that the user left the app for. */
export function launchStep(status: SessionStatus, pendingKind: 'code' | 'call' | null): LaunchStep {
  switch (status) {
    case 'loading':
      return 'wait';
    case 'signedIn':
      return 'signedIn';
    case 'signedOut':
      return pendingKind ?? 'welcome';
    case 'offline':
      return 'offline';
  }
}
