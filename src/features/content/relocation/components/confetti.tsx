/*
 * Drops 18 coloured pieces over the parent's area once and then takes them away. Confetti decides
 * whether there is anything to draw, and Fall runs one animation from 0 to 1 that all the pieces
 * share, then reports its end so that the layer unmounts. With reduced motion nothing is drawn.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { hasNativeDriver } from '@/platform/motion/native-driver';
import { useReducedMotion } from '@/platform/motion/reduced-motion';
import { useTheme } from '@/ui/theme/theme';

const PIECES = 18;
const FALL_MS = 2200;
const FALL_TO = 480;

/** Falls once, when it is mounted. */
export function Confetti() {
  const isReduced = useReducedMotion();
  const [isOver, setIsOver] = useState(isReduced);
  // Setting state while rendering makes React render again at once, and the !isOver check keeps
  // that from looping. It also ends a running fall when reduced motion is switched on; switching
  // it off again doesn't start a new one.
  if (isReduced && !isOver) setIsOver(true);
  return isOver ? null : <Fall onEnd={setIsOver} />;
}

function Fall({ onEnd }: { onEnd: (isOver: true) => void }) {
  const { accentInk, gold, success } = useTheme();
  const [run] = useState(() => new Animated.Value(0));

  useEffect(() => {
    const fall = Animated.timing(run, {
      toValue: 1,
      duration: FALL_MS,
      easing: Easing.linear,
      useNativeDriver: hasNativeDriver,
    });
    // stop() calls this back too, with finished false, so only a fall that ran to its end is
    // reported.
    fall.start(({ finished }) => finished && onEnd(true));
    return () => fall.stop();
  }, [run, onEnd]);

  // Fades in over the first 5% of the run (110 of 2200 ms) and out over the last 20%.
  const opacity = run.interpolate({ inputRange: [0, 0.05, 0.8, 1], outputRange: [0, 1, 1, 0] });
  // Four starting heights, from -24 for i = 0 to -72 for i = 3, and one common end: the higher a
  // piece starts, the faster it falls, so the rows don't move as one.
  const heightOf = (i: number) =>
    run.interpolate({ inputRange: [0, 1], outputRange: [-24 - (i % 4) * 16, FALL_TO] });
  return (
    <View aria-hidden testID="confetti" style={styles.layer}>
      {Array.from({ length: PIECES }, (_, i) => (
        <Animated.View
          key={i}
          style={[
            styles.piece,
            {
              left: `${(i * 29) % 100}%`,
              backgroundColor: [accentInk, gold, success][i % 3],
              opacity,
              transform: [{ translateY: heightOf(i) }, { rotate: `${i * 31}deg` }],
            },
          ]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
  piece: { position: 'absolute', top: 0, width: 8, height: 12, borderRadius: 2 },
});
