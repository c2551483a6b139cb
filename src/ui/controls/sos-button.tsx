/*
 * A round SOS button with a ring that pulses outwards behind it. The ring is mounted just while
 * the screen has focus, motion isn't reduced and the button isn't muted; unmounting it is what
 * ends the pulse. Its animation runs one progress value from 0 to 1 again and again, and sosRing
 * turns that into opacity and scale.
 */
import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, {
  Easing,
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';

import { useReducedMotion } from '@/platform/motion/reduced-motion';

import { brand, fonts, motion } from '../theme/tokens';
import { PressableScale } from './pressable-scale';
import { sosRing } from './sos-ring';

export interface SosButtonProps {
  onPress: () => void;
  label: string;
  /** Looks disabled, yet answers a tap: the app then says why no call can be made. */
  muted?: boolean;
}

export function SosButton({ onPress, label, muted = false }: SosButtonProps) {
  const isReduced = useReducedMotion();
  // Screens below others stay alive: their rings would keep the phone drawing for nobody.
  const isSeen = useIsFocused();
  return (
    <View>
      {isSeen && !isReduced && !muted && <PulseRing />}
      <PressableScale
        onPress={onPress}
        scaleTo={0.94}
        haptic={!muted}
        accessibilityLabel={label}
        style={[styles.circle, muted && styles.muted]}
      >
        <Text maxFontSizeMultiplier={1} style={styles.text}>
          SOS
        </Text>
      </PressableScale>
    </View>
  );
}

function PulseRing() {
  const progress = useSharedValue(0);
  useEffect(() => {
    // The system's setting for reduced motion is overridden here and in withRepeat, as SosButton
    // already decides by it whether the ring exists at all.
    const period = {
      duration: motion.sosPulse,
      easing: Easing.out(Easing.quad),
      reduceMotion: ReduceMotion.Never,
    };
    // Repeats without end (-1) and doesn't reverse (false): each period jumps back from 1 to 0.
    // The jump can't be seen, because the ring has faded out by then.
    progress.set(withRepeat(withTiming(1, period), -1, false, undefined, ReduceMotion.Never));
  }, [progress]);
  const ring = useAnimatedStyle(() => sosRing(progress.get()));
  return <Animated.View style={[styles.ring, ring]} />;
}

/**
 * Ring and circle share size and place, so the ring starts hidden under the button. It ignores
 * touches, even when grown to 1.65 times its size.
 */
const styles = StyleSheet.create({
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 46,
    height: 46,
    borderRadius: 23,
    backgroundColor: brand.sos,
  },
  muted: { opacity: 0.45 },
  text: { ...fonts.bold, fontSize: 13.5, letterSpacing: 0.4, color: brand.onSos },
  ring: {
    position: 'absolute',
    width: 46,
    height: 46,
    borderRadius: 23,
    backgroundColor: 'rgba(255,69,58,0.55)',
    pointerEvents: 'none',
  },
});
