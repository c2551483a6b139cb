/*
 * Hosts the sign-in screens in a fading stack without headers, and redirects to the home screen as
 * soon as the session is signed in.
 */
import { Redirect, Stack } from 'expo-router';
import { useSession } from '@/core/session/session';
import { withCrashBoundary } from '@/ui/screens/crash-boundary';

export function AuthLayout() {
  const isSignedIn = useSession(({ status }) => status === 'signedIn');
  if (isSignedIn) return <Redirect href="/home" />;
  return (
    <Stack
      screenOptions={{ headerShown: false, animation: 'fade' }}
      screenLayout={withCrashBoundary}
    />
  );
}
