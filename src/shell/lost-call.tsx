import { useSession } from '@/core/session/session';
import { useLastCall } from '@/features/workshop/sos/last-call';
import { lateScreen } from './late-screen';

/** The rider hasn't read how his call for help went, and no screen of his own can tell him. */
export function useIsCallLost(): boolean {
  const isUnread = useLastCall(({ call }) => call !== null && !call.isRead);
  const isOverdue = useLastCall((state) => state.isOverdue);
  const status = useSession((state) => state.status);
  return isUnread && (status === 'loading' ? isOverdue : status !== 'signedIn');
}

export const LostCall = lateScreen(async () => ({
  default: (await import('@/features/workshop/sos/lost-call')).LostCall,
}));
