import { Easing, type EasingFunctionFactory, ReduceMotion } from 'react-native-reanimated';

import { isReducedMotion } from '@/platform/motion/reduced-motion';

/** The slide of thumbs, knobs and the tab bar's drop. */
export const slideEasing = Easing.bezier(0.2, 0.8, 0.2, 1);

/** The animation facility reads the system's wish for less motion only once, at launch. */
export function reduceMotion(): ReduceMotion {
  return isReducedMotion() ? ReduceMotion.Always : ReduceMotion.Never;
}

export function timing(duration: number, easing?: EasingFunctionFactory) {
  return { duration, reduceMotion: reduceMotion(), ...(easing && { easing }) };
}

/** Marks an entrance animation made for the phone. */
export function nativeOnly<T>(value: T): T {
  return value;
}
