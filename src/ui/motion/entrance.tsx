/*
 * Fades content in and lifts it to its place once, on mount, by driving one animated value from 0
 * to 1. Opacity is that value itself, and the vertical shift runs from `rise` to 0 with it. Under
 * reduced motion the value starts at 1, so the first frame already shows the final state.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';

import { isReducedMotion } from '@/platform/motion/reduced-motion';

import { move } from './basic-motion';

export interface EntranceProps {
  children: ReactNode;
  duration?: number;
  /** How far below its place the content starts. */
  rise?: number;
  fill?: boolean;
  /**
   * Called under reduced motion too, since the move still runs then, with a duration of 0.
   */
  onShown?: () => void;
}

/** Content that fades in when it is first shown. */
export function Entrance({
  children,
  duration = 280,
  rise = 14,
  fill = false,
  onShown,
}: EntranceProps) {
  const [shown] = useState(() => new Animated.Value(isReducedMotion() ? 1 : 0));
  // Built once per mount: a later change of `rise` has no effect.
  const [motion] = useState(() => ({
    opacity: shown,
    transform: [{ translateY: shown.interpolate({ inputRange: [0, 1], outputRange: [rise, 0] }) }],
  }));
  // eslint-disable-next-line react-hooks/exhaustive-deps
  useEffect(() => move(shown, 1, duration, onShown), []);
  return <Animated.View style={[fill && styles.fill, motion]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
