/*
 * Root of the gallery's routes. It shows the loading screen until the fonts are loaded and the
 * stored theme mode is restored, whichever comes last, and only then mounts the stack. The toast
 * and theme transition hosts sit beside the sheet host, outside the stack, so they stay mounted
 * while routes change.
 */
import { useFonts } from 'expo-font';
import { Stack } from 'expo-router';
import { useEffect, useState } from 'react';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

import { LoadingScreen, ToastHost } from '@/ui/kit';
import { SheetHost } from '@/ui/sheets/sheet-host';
import { fontFaces } from '@/ui/theme/font-faces';
import { restoreThemeMode } from '@/ui/theme/theme';
import { ThemeTransitionHost } from '@/ui/theme/theme-fade';

export default function GalleryLayout() {
  const [fontsReady] = useFonts(fontFaces);
  const [themeReady, setThemeReady] = useState(false);
  // The empty dependency list runs the restore once for a mount; `themeReady` never goes back to
  // false.
  useEffect(() => {
    void restoreThemeMode().then(() => setThemeReady(true));
  }, []);
  if (!fontsReady || !themeReady) return <LoadingScreen />;
  return (
    <GestureHandlerRootView>
      <SheetHost>
        <Stack screenOptions={{ headerShown: false }} />
      </SheetHost>
      <ToastHost />
      <ThemeTransitionHost />
    </GestureHandlerRootView>
  );
}
