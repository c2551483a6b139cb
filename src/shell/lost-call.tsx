import { useSession } from '@/core/session/session';
import { useHasUnanswered } from '@/features/workshop/sos/unanswered';
import { lateScreen } from './late-screen';

/** A call for help has no answer yet, and nobody is signed in to ask for it. */
export function useIsCallLost(): boolean {
  const isSignedOut = useSession(({ status }) => status === 'signedOut' || status === 'offline');
  return useHasUnanswered() && isSignedOut;
}

export const LostCall = lateScreen(async () => ({
  default: (await import('@/features/workshop/sos/lost-call')).LostCall,
}));
