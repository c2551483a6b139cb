import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';

import { move } from '../motion/basic-motion';

const FADE_MS = 150;

/**
 * Stands around a sheet and its backdrop, and takes both out of sight without closing them. It
 * outlives the sheet's screen, and so does its state.
 */
export function createSheetFrame() {
  const away = createStore(() => false);

  function Frame({ children }: { children?: ReactNode }) {
    const isAway = useStore(away);
    const [opacity] = useState(() => new Animated.Value(isAway ? 0 : 1));
    useEffect(() => move(opacity, isAway ? 0 : 1, FADE_MS), [isAway, opacity]);
    // An unseen view would still take touches.
    const translateY = opacity.interpolate({
      inputRange: [0, 0.01, 1],
      outputRange: [10_000, 0, 0],
    });
    return (
      <Animated.View
        aria-hidden={isAway}
        style={[StyleSheet.absoluteFill, styles.frame, { opacity, transform: [{ translateY }] }]}
      >
        {children}
      </Animated.View>
    );
  }

  return { Frame, setAway: (isAway: boolean) => away.setState(isAway, true) };
}

const styles = StyleSheet.create({ frame: { pointerEvents: 'box-none' } });
