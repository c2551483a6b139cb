import { useEffect, useState } from 'react';
import { AccessibilityInfo, Animated, Image, StyleSheet } from 'react-native';
import { useStore } from 'zustand';

import { screenSnapshot } from '@/platform/screen-snapshot/screen-snapshot';

import { move } from '../motion/basic-motion';
import { createThemeFade } from './create-theme-fade';
import { setThemeMode, useThemeStore } from './theme';
import { motion } from './tokens';

const fade = createThemeFade({
  mode: () => useThemeStore.getState().mode,
  setMode: setThemeMode,
  isMotionReduced: () => AccessibilityInfo.isReduceMotionEnabled(),
  snapshot: screenSnapshot,
});

const { applyPending, clearOverlay } = fade;

export const { switchTheme } = fade;

/** Mounted once, above everything else. */
export function ThemeTransitionHost() {
  const uri = useStore(fade.overlay, (state) => state.uri);
  return uri === null ? null : <FadingPicture key={uri} uri={uri} />;
}

function FadingPicture({ uri }: { uri: string }) {
  const [opacity] = useState(() => new Animated.Value(1));

  useEffect(
    () => () => {
      applyPending();
      clearOverlay(uri);
    },
    [uri],
  );

  function fadeOut(): void {
    applyPending();
    // A slow phone takes a while to draw the new look: the picture stays whole until it has.
    requestAnimationFrame(() => {
      // Also when the animation was cut short: a frozen picture must not stay over the app.
      move(opacity, 0, motion.theme, () => clearOverlay(uri));
    });
  }

  return (
    <Animated.View
      style={[StyleSheet.absoluteFill, styles.untouchable, { opacity }]}
      aria-hidden
      importantForAccessibility="no-hide-descendants"
    >
      <Image
        source={{ uri }}
        style={StyleSheet.absoluteFill}
        fadeDuration={0}
        onLoad={fadeOut}
        onError={fadeOut}
      />
    </Animated.View>
  );
}

const styles = StyleSheet.create({ untouchable: { pointerEvents: 'none' } });
