import { Animated, Easing } from 'react-native';

import { hasNativeDriver } from '@/platform/motion/native-driver';
import { isReducedMotion } from '@/platform/motion/reduced-motion';

const easing = Easing.out(Easing.ease);

/**
 * Moves by React Native's own means. Whatever the first screen needs does: the animation library
 * takes its time to load.
 */
export function move(
  value: Animated.Value,
  toValue: number,
  duration: number,
  onEnd?: () => void,
): void {
  Animated.timing(value, {
    toValue,
    duration: isReducedMotion() ? 0 : duration,
    easing,
    useNativeDriver: hasNativeDriver,
  }).start(onEnd);
}
