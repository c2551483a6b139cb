import { Easing, FadeInDown, ReduceMotion } from 'react-native-reanimated';
import type { FadeIn } from './fade-in.types';

// An animation in the style starts a frame late here: the content would flash up first.
export const fadeIn: FadeIn = (duration, rise) => ({
  entering: FadeInDown.duration(duration)
    .easing(Easing.out(Easing.ease))
    .withInitialValues({ transform: [{ translateY: rise }] })
    .reduceMotion(ReduceMotion.Never),
});
