/*
 * Picks the first screen from the state of the session. `launchStep` turns the status and any
 * unfinished sign-in into one step, and `Index` either redirects, waits or offers a retry. A retry
 * runs `session.bootstrap()`, and the new status then leads through the same switch again.
 */
import { type Href, Redirect } from 'expo-router';
import { type ReactNode, useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { takeResumePath, useResumeReady } from '@/core/resume/resume';
import { session, useSession } from '@/core/session/session';
import { staffHome } from '@/core/staff-tabs';
import { ru } from '@/i18n/first';
import { RetryScreen } from '@/ui/screens/retry-screen';
import { themedStyles, useTheme } from '@/ui/theme/theme';
import { launchStep } from './launch-step';

/** Most starts are over by then, and a spinner that only flashes looks like a fault. */
const SPINNER_DELAY_MS = 400;

/** The first route: sends everybody to the screen where they belong. */
export function Index() {
  const status = useSession((state) => state.status);
  const role = useSession((state) => state.role);
  // Null without a flow. A flow with no `call` gives 'code', so a signed-out start goes back to
  // /code and not to /welcome.
  const pendingKind = useSession(({ flow }) => flow && (flow.call ? 'call' : 'code'));
  const isResumeReady = useResumeReady();

  switch (launchStep(status, pendingKind)) {
    case 'wait':
      return <WaitingScreen />;
    case 'signedIn': {
      // Must stay above `takeResumePath`: a redirect leaves this route, so going too early would
      // settle on the home screen before the path to resume is known.
      if (!isResumeReady || role === null) return <EmptyScreen />;
      const home = role === 'rider' ? '/home' : staffHome(role);
      // With nothing to resume, a rider lands on /home and staff on the home of their role.
      const path = takeResumePath(role, Date.now()) ?? home;
      // The catalog is no tab: without the tabs beneath it, Back would leave the app.
      return <Redirect href={path as Href} withAnchor={path === '/catalog'} />;
    }
    case 'code':
      return <Redirect href="/code" />;
    case 'call':
      return <Redirect href="/call" />;
    case 'welcome':
      return <Redirect href="/welcome" />;
    case 'offline':
      return (
        <RetryScreen
          title={ru.common.appName}
          hint={ru.errors.network}
          onRetry={() => void session.bootstrap()}
        />
      );
  }
}

/**
 * Keeps the theme's background on screen while there is nothing else to show.
 */
function EmptyScreen({ children }: { children?: ReactNode }) {
  return <View style={useStyles().root}>{children}</View>;
}

function WaitingScreen() {
  const { accentInk } = useTheme();
  const [isLong, setIsLong] = useState(false);

  // A start that ends within 400 ms unmounts this screen, and clearing the timer means the spinner
  // never shows.
  useEffect(() => {
    const timer = setTimeout(() => setIsLong(true), SPINNER_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);

  return (
    <EmptyScreen>{isLong && <ActivityIndicator size="large" color={accentInk} />}</EmptyScreen>
  );
}

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    root: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: palette.bg,
    },
  }),
);
