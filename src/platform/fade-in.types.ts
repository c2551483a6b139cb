import type { ComponentProps } from 'react';
import type Animated from 'react-native-reanimated';

/** What an animated view needs to fade in when it is first shown, rising to its place. */
export type FadeIn = (
  duration: number,
  rise: number,
) => Pick<ComponentProps<typeof Animated.View>, 'entering' | 'style'>;
