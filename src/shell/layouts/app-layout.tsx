import { Redirect, Stack } from 'expo-router';
import { useResumeKeeper } from '@/core/resume/use-resume-keeper';
import { useSession } from '@/core/session/session';
import { LoadingScreen } from '@/ui/kit';
import { useLiveChannel } from '../live/use-live-channel';
import { appOverlays } from '../overlays';
import { renderAppScreen } from './app-screen';

export function AppLayout() {
  const status = useSession((state) => state.status);
  const role = useSession((state) => state.role);

  // Each follows the session by itself; their work starts in this order.
  useLiveChannel();
  useResumeKeeper(status === 'signedIn' ? role : null);

  if (status === 'loading') return <LoadingScreen />;
  if (status !== 'signedIn') return <Redirect href="/" />;
  return (
    <>
      <Stack screenOptions={{ headerShown: false }} screenLayout={renderAppScreen} />
      {appOverlays.map((Overlay, index) => (
        <Overlay key={index} />
      ))}
    </>
  );
}
