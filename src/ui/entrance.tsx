import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { Keyframe } from 'react-native-reanimated';

import { nativeOnly, reduceMotion } from './motion';

export interface EntranceProps {
  children: ReactNode;
  duration?: number;
  /** How far below its place the content starts. */
  rise?: number;
  fill?: boolean;
}

/** Content that fades in when it is first shown. */
export function Entrance({ children, duration = 280, rise = 14, fill = false }: EntranceProps) {
  const [entering] = useState(() =>
    new Keyframe({
      from: { opacity: 0, transform: [{ translateY: rise }] },
      to: { opacity: 1, transform: [{ translateY: 0 }] },
    })
      .duration(duration)
      .reduceMotion(reduceMotion()),
  );
  return (
    <Animated.View entering={nativeOnly(entering)} style={fill && styles.fill}>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
