import { Redirect, Stack } from 'expo-router';
import { useEffect } from 'react';
import { useResumeKeeper } from '@/core/resume/use-resume-keeper';
import { useSession } from '@/core/session/session';
import { useRetry } from '@/core/use-retry';
import { profile, useProfile } from '@/features/account/profile/profile';
import { useDeviceMetadata } from '@/features/push/devices/device-metadata';
import { usePush } from '@/features/push/registration/use-push';
import { useWebPush } from '@/features/push/registration/web-push';
import { followStack } from '@/ui/navigation/open-screen';
import { CrashBoundary } from '@/ui/screens/crash-boundary';
import { LoadingScreen } from '@/ui/screens/screens';
import { useLiveChannel } from '../live/use-live-channel';
import { appOverlays } from '../overlays';
import { renderAppScreen } from './app-screen';

/** The tabs lie beneath a screen that a link opens, so that Back leads home and not out of the app. */
export const unstable_settings = { anchor: '(tabs)' };

const optionsOf = ({ route }: { route: { name: string } }) =>
  ({ headerShown: false, animation: route.name === 'story' ? 'fade' : 'default' }) as const;

/** An overlay that can't be drawn must not cover the screens, SOS among them. */
const NoNotice = () => null;

export function AppLayout() {
  const status = useSession((state) => state.status);
  const role = useSession((state) => state.role);
  const profileError = useProfile((state) => state.error);

  // Each follows the session by itself; their work starts in this order.
  useLiveChannel();
  useResumeKeeper(status === 'signedIn' ? role : null);
  usePush();
  useWebPush();
  useDeviceMetadata();

  // Not only the tabs need it: a rider who comes back to the catalog follows the park's events too.
  useEffect(() => {
    if (role === 'rider') void profile.load();
  }, [role]);
  useRetry(profileError, profile.retry);

  if (status === 'loading') return <LoadingScreen />;
  if (status !== 'signedIn') return <Redirect href="/" />;
  return (
    <>
      <Stack
        screenOptions={optionsOf}
        screenLayout={renderAppScreen}
        screenListeners={followStack}
      />
      {appOverlays.map((Overlay, index) => (
        <CrashBoundary key={index} Notice={NoNotice}>
          <Overlay />
        </CrashBoundary>
      ))}
    </>
  );
}
