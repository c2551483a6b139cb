import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';

import { isReducedMotion } from '@/platform/reduced-motion';

export interface EntranceProps {
  children: ReactNode;
  duration?: number;
  /** How far below its place the content starts. */
  rise?: number;
  fill?: boolean;
}

/**
 * Content that fades in when it is first shown. A style does it: after an `entering` animation of
 * one's own a browser pins the content to the place and size it had then.
 */
export function Entrance({ children, duration = 280, rise = 14, fill = false }: EntranceProps) {
  const [entrance] = useState(() => !isReducedMotion() && fadeIn(duration, rise));
  return <Animated.View style={[fill && styles.fill, entrance]}>{children}</Animated.View>;
}

const fadeIn = (duration: number, rise: number) => ({
  animationName: {
    from: { opacity: 0, transform: [{ translateY: rise }] },
    to: { opacity: 1, transform: [{ translateY: 0 }] },
  },
  animationDuration: duration,
  animationTimingFunction: 'ease-out' as const,
});

const styles = StyleSheet.create({ fill: { flex: 1 } });
