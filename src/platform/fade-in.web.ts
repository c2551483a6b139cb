import type { FadeIn } from './fade-in.types';

// After an `entering` animation a browser pins the content to the place and size it had then.
export const fadeIn: FadeIn = (duration, rise) => ({
  style: {
    animationName: {
      from: { opacity: 0, transform: [{ translateY: rise }] },
      to: { opacity: 1, transform: [{ translateY: 0 }] },
    },
    animationDuration: duration,
    animationTimingFunction: 'ease-out',
  },
});
