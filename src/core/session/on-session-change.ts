import { session } from './session';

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

/** Runs once for each sign-in of a rider, a start with a kept sign-in included. */
export function onRiderSignIn(run: () => void) {
  let hasRun = false;
  session.store.subscribe(({ status, role }) => {
    if (status === 'signedOut') hasRun = false;
    if (status !== 'signedIn' || role !== 'rider' || hasRun) return;
    hasRun = true;
    run();
  });
}
