import { session } from './session';
import type { SessionState } from './session-state';

/**
 * Forgets a feature's data whenever it may belong to somebody else: nobody is signed in, or the
 * user acts in another role. `reset` may run several times in a row.
 */
export function resetOnSessionChange(reset: () => void) {
  session.store.subscribe((state, previous) => {
    if (state.status === 'signedOut' || state.role !== previous.role) reset();
  });
}

/** For data that stays while staff look at the app in another role. */
export function resetOnSignOut(reset: () => void) {
  session.store.subscribe((state, previous) => {
    if (state.status === 'signedOut' && previous.status !== 'signedOut') reset();
  });
}

/**
 * For data that belongs to one sign-in: also forgotten when another takes its place without a
 * sign-out between them. What was loaded for nobody stays while nobody is signed in. `onLoss` runs
 * instead when the sign-in ends though the user has not asked for it.
 */
export function resetOnNewSignIn(reset: () => void, onLoss = reset) {
  let context = session.captureAuthContext();
  session.store.subscribe((state, previous) => {
    const current = session.captureAuthContext();
    const hasLeft = state.status === 'signedOut' && previous.status !== 'signedOut';
    // A sign-out of his own leaves the context first, and the status when the park has answered.
    if (hasLeft && context !== null) onLoss();
    else if (hasLeft || state.role !== previous.role || current !== context) reset();
    context = current;
  });
}

/** Runs once for each sign-in of a rider, also for one that this module loads too late to see. */
export function onRiderSignIn(run: () => void) {
  let hasRun = false;
  function follow({ status, role }: SessionState) {
    if (status === 'signedOut') hasRun = false;
    if (status !== 'signedIn' || role !== 'rider' || hasRun) return;
    hasRun = true;
    run();
  }
  session.store.subscribe(follow);
  follow(session.store.getState());
}
