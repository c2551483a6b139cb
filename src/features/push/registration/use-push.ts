import { useEffect } from 'react';
import { useAuthContext, useSession } from '@/core/session/session';
import { useProfile } from '@/features/account/profile/profile';
import { registrar } from './push';

/** Keeps this phone registered for the pushes of whoever is signed in. */
export function usePush() {
  const isSignedIn = useSession(({ status }) => status === 'signedIn');
  const authContext = useAuthContext();
  // What the server's switch for the second channel depends on.
  const hasProfile = useProfile(({ me }) => me !== null);
  const consent = useProfile(({ me }) => me?.consents.pdn.version);
  const googlePush = useProfile(({ me }) => me?.googlePush);

  useEffect(() => (authContext === null ? undefined : registrar.start(authContext)), [authContext]);
  useEffect(() => registrar.restartFcm(), [authContext, hasProfile, consent, googlePush]);
  useEffect(() => (isSignedIn ? registrar.listen() : undefined), [isSignedIn]);
}
