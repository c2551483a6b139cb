import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';

import { fadeIn } from '@/platform/fade-in';
import { isReducedMotion } from '@/platform/reduced-motion';

export interface EntranceProps {
  children: ReactNode;
  duration?: number;
  /** How far below its place the content starts. */
  rise?: number;
  fill?: boolean;
}

/** Content that fades in when it is first shown. */
export function Entrance({ children, duration = 280, rise = 14, fill = false }: EntranceProps) {
  const [motion] = useState(() => (isReducedMotion() ? {} : fadeIn(duration, rise)));
  return (
    <Animated.View entering={motion.entering} style={[fill && styles.fill, motion.style]}>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
