import { quietly } from '../quietly';
import { useAction } from '../use-action';
import { session } from './session';

/** For each button that signs out: the park may take seconds to hear of it. */
export function useSignOut() {
  const { busy, run } = useAction();
  return { isLeaving: busy, signOut: () => void run(() => quietly(session.signOut)) };
}
