/*
 * Builds the frame that the whole app lives in. Once start-up is over, `App` nests the gesture
 * root, the navigation theme, a crash boundary, the sheets and the root stack. A stopped version
 * or a lost call covers the screens, while toasts and the theme's transition lie above them. The
 * styles, the screen options and the navigation theme all come from one palette, so they change
 * together.
 */
import { NavigationBar } from 'expo-navigation-bar';
import { DarkTheme, DefaultTheme, Stack, type Theme, ThemeProvider } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import { setBackgroundColorAsync } from 'expo-system-ui';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { quietly } from '@/core/quietly';
import { useSession } from '@/core/session/session';
import { useIsStopped } from '@/core/updates/updates';
import { GestureRoot } from '@/platform/gestures/gesture-root';
import { KeyboardWatch } from '@/platform/keyboard/keyboard';
import { CrashBoundary, withCrashBoundary } from '@/ui/screens/crash-boundary';
import { Coverable } from '@/ui/sheets/coverable';
import { SheetHost } from '@/ui/sheets/sheet-host';
import { ToastHost } from '@/ui/sheets/toast-host';
import { themedStyles, useTheme } from '@/ui/theme/theme';
import { ThemeTransitionHost } from '@/ui/theme/theme-fade';
import { brand } from '@/ui/theme/tokens';
import { LostCall, useIsCallLost } from '../lost-call';
import { useStartUp } from '../start-up';
import { UpdateGate } from '../updates/update-gate';
import { UpdateOffer } from '../updates/update-offer';

export function RootLayout() {
  // `App` mounts only after start-up, so none of its hooks run before that.
  const isReady = useStartUp();
  return isReady ? <App /> : null;
}

function App() {
  const palette = useTheme();
  const { root, screens, navigation } = useStyles();
  const isStopped = useIsStopped();
  const isCallLost = useIsCallLost();
  const isSignedOut = useSession(({ status }) => status === 'signedOut');

  // React's styles don't reach the native root view behind them, so each new background is passed
  // on separately.
  useEffect(() => {
    void quietly(() => setBackgroundColorAsync(palette.bg));
  }, [palette.bg]);

  // A lost call goes before updates: it hides both the gate and the offer. `LostCall` stands
  // beside `Coverable` and not in it, or it would be covered with the screens.
  return (
    <GestureRoot style={root}>
      <KeyboardWatch />
      <ThemeProvider value={navigation}>
        <CrashBoundary>
          <Coverable isCovered={isStopped || isCallLost}>
            <SheetHost>
              <StatusBar style={palette.statusBar} />
              <NavigationBar style={palette.statusBar} />
              <Stack screenOptions={screens} screenLayout={withCrashBoundary} />
            </SheetHost>
          </Coverable>
          {isCallLost && <LostCall />}
        </CrashBoundary>
        {/* Above the sheets: an open one must hide neither a toast nor the end of this version. */}
        {!isCallLost && <UpdateGate />}
        {isSignedOut && !isCallLost && <UpdateOffer />}
        <ToastHost />
        <ThemeTransitionHost />
      </ThemeProvider>
    </GestureRoot>
  );
}

const useStyles = themedStyles((palette) => {
  const base = palette.mode === 'dark' ? DarkTheme : DefaultTheme;
  // The spread keeps the rest of the base theme, such as its `dark` flag, but `colors` is replaced
  // whole: a colour left out here would not fall back to the base.
  const navigation: Theme = {
    ...base,
    colors: {
      background: palette.bg,
      card: palette.bg,
      text: palette.text,
      border: 'transparent',
      primary: brand.accent,
      notification: brand.sos,
    },
  };
  // The same `bg` goes to the root view and to each screen's content, so a fade between screens
  // shows no foreign colour.
  return {
    ...StyleSheet.create({ root: { flex: 1, backgroundColor: palette.bg } }),
    screens: {
      headerShown: false,
      animation: 'fade',
      contentStyle: { backgroundColor: palette.bg },
    } as const,
    navigation,
  };
});
