/*
 * Builds one session from parts that share a single core, which holds the store, the tokens and
 * the generation that tells one sign-in from the next. The parts are created in order of need:
 * tokens use the closing phase, and the start uses both the tokens and the login steps. What is
 * returned combines their functions with the auth context and the roles.
 */
import { quietly } from '../quietly';
import { createClosing } from './closing';
import { createLoginSteps } from './login-steps';
import { createOwedLogouts } from './owed-logouts';
import { createSessionCore, type SessionDependencies } from './session-core';
import type { AuthContext, SessionRoles } from './session-state';
import { createSignOut } from './sign-out';
import { createBootstrap } from './start-up';
import { createTokens } from './tokens';

export type Session = ReturnType<typeof createSession>;

/** Knows whether, and as whom, the user is signed in, and gives every call its token. */
export function createSession(dependencies: SessionDependencies) {
  const { api, roles, pending } = dependencies;
  // Reads core lazily, because core is created on the next line and itself needs owed.includes.
  // Calling this function before then would throw.
  const owed = createOwedLogouts(api, dependencies.owed, () => core.closing !== null);
  const core = createSessionCore(dependencies, owed.includes);
  const { store } = core;

  const closing = createClosing(core, api, owed);
  const { refreshNow, accessToken, authorized } = createTokens(core, api, closing);
  // Taken out of the login steps because it serves the start alone and isn't part of the session.
  const { restorePending, ...loginSteps } = createLoginSteps(core, api, pending);

  /** Null while nobody is signed in, and while a sign-in or a sign-out is under way. */
  function captureAuthContext(): AuthContext | null {
    const isSettled = core.closing === null && !core.accepting;
    return store.getState().status === 'signedIn' && isSettled ? core.generation : null;
  }

  function isAuthContextCurrent(context: AuthContext | null): boolean {
    return context !== null && context === captureAuthContext();
  }

  function setRoles(
    role: SessionRoles['role'],
    staffRole: SessionRoles['staffRole'],
    staffTitle: SessionRoles['staffTitle'],
  ) {
    if (store.getState().status !== 'signedIn') return;
    const { generation } = core;
    const next = { role, staffRole, staffTitle };
    store.setState(next);
    void quietly(() =>
      core.writeStorage(async () => {
        // Checked when the write's turn comes, not when it is queued: a sign-out or a new sign-in
        // meanwhile would otherwise leave the roles of the former user on the device.
        if (core.generation === generation) await roles?.save(next);
      }),
    );
  }

  return {
    store,
    captureAuthContext,
    isAuthContextCurrent,
    bootstrap: createBootstrap(core, { refreshNow, restorePending, roles }),
    /** Tells the park of the sign-outs that it hasn't answered. */
    repeatLogouts: owed.repeat,
    accessToken,
    authorized,
    setRoles,
    ...createSignOut(core, closing, owed),
    ...loginSteps,
  };
}
