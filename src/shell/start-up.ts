import * as SplashScreen from 'expo-splash-screen';
import { useEffect, useState } from 'react';
import { parkClock } from '@/core/park-now';
import { quietly } from '@/core/quietly';
import { loadResume } from '@/core/resume/resume';
import { session } from '@/core/session/session';
import { startUpdateChecks } from '@/core/updates/updates';
import { lastCall } from '@/features/workshop/sos/last-call';
import { useFontFiles } from '@/platform/fonts/font-files';
// Asks the system now, so that the first screen already knows whether to move.
import '@/platform/motion/reduced-motion';
import { fontFaces } from '@/ui/theme/font-faces';
import { restoreThemeMode } from '@/ui/theme/theme';

void quietly(SplashScreen.preventAutoHideAsync);

/** Starts the app once. Answers whether it can be seen: that waits for its look alone. */
export function useStartUp(): boolean {
  const [hasTheme, setHasTheme] = useState(false);
  const hasFonts = useFontFiles(fontFaces);
  const isReady = hasTheme && hasFonts;

  useEffect(() => {
    void restoreThemeMode().finally(() => setHasTheme(true));
    // How old the last call for help is, only the park's clock can tell.
    void parkClock.restore().then(lastCall.load);
    void session.bootstrap().finally(session.repeatLogouts);
    void loadResume();
    startUpdateChecks();
  }, []);

  useEffect(() => {
    if (isReady) void quietly(SplashScreen.hideAsync);
  }, [isReady]);

  return isReady;
}
